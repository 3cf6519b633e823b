/*
 * Draws a room's messages as an upright list in which day labels, system lines and bubbles are
 * rows of one kind of data. Messages come in newest first; `buildChatTimelineItems` turns them
 * round and puts the labels in, and `TimelineItem` picks the component for each row. Nearing the
 * top asks for older messages, and `historyStatus` decides what the header shows meanwhile. The
 * list holds no state of its own: pages, status and the report handler belong to the parent.
 */
import type { LegendListRef } from '@legendapp/list/react-native';
import { memo, type Ref, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { SizableText } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { ChatMessage } from '@/domain/records/chat';
import { MessageList } from '@/platform/keyboard/MessageList';
import { getDateLocaleForAppLanguage } from '@/ui/dates/dateLocale';
import { useTimedText } from '@/ui/dates/useTimedText';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import type { HistoryStatus } from '../messages/useMessageHistory';
import { getSystemMessageText } from './getSystemMessageText';
import { MessageBubble } from './MessageBubble';
import { buildChatTimelineItems, type ChatTimelineItem, getChatDateLabel } from './timelineItems';

interface ChatTimelineProps {
  /** Newest first. */
  messages: readonly ChatMessage[];
  /**
   * While it is undefined, a message with a sender counts as somebody else's.
   */
  currentUserId: string | undefined;
  hasOlderMessages: boolean;
  historyStatus: HistoryStatus;
  /**
   * Called when the reader nears the top, and by the retry button after a failure.
   */
  onLoadOlder: () => void;
  /** Offered on the messages of others. */
  onReport: (message: ChatMessage) => void;
  ref?: Ref<LegendListRef>;
}

const getKey = ({ key }: ChatTimelineItem) => key;

/**
 * Recycled rows are reused within one type, so rows of unlike build need different names. An
 * attachment's kind goes before the message's type: a photocard gives 'photocard', plain words
 * give 'text'.
 */
function getItemType(item: ChatTimelineItem) {
  return item.type === 'date' ? 'date' : (item.message.attachment?.kind ?? item.message.type);
}

/**
 * Opens at the newest message, follows new ones while the reader is at the bottom, and stands still when older ones
 * arrive. It is an upright list, not a mirrored one: wheel, text selection and reading order stay natural.
 */
export const ChatTimeline = memo(function ChatTimeline({
  messages,
  currentUserId,
  hasOlderMessages,
  historyStatus,
  onLoadOlder,
  onReport,
  ref,
}: ChatTimelineProps) {
  const { t } = useAppTranslation();
  // The flag matters even when the messages stay the same: once nothing older is left, the first
  // day gets the label that was held back.
  const items = useMemo(() => buildChatTimelineItems(messages, hasOlderMessages), [hasOlderMessages, messages]);

  // It doubles as `extraData`, so a new user or report handler redraws the rows that are already
  // on screen. An `onReport` that is new at each render of the parent would redraw them each time,
  // and defeat the `memo` as well.
  const renderItem = useCallback(
    ({ item }: { item: ChatTimelineItem }) => (
      <View testID="timeline-item" style={styles.item}>
        <TimelineItem item={item} currentUserId={currentUserId} onReport={onReport} />
      </View>
    ),
    [currentUserId, onReport],
  );

  // After a failure, scrolling to the top asks for nothing; otherwise a failing request could be
  // repeated for as long as the reader stays there. Only the retry button then loads again.
  return (
    <MessageList
      ref={ref}
      data={items}
      extraData={renderItem}
      keyExtractor={getKey}
      getItemType={getItemType}
      renderItem={renderItem}
      recycleItems
      estimatedItemSize={64}
      initialScrollAtEnd
      alignItemsAtEnd
      maintainScrollAtEnd
      maintainVisibleContentPosition
      onStartReached={historyStatus === 'error' ? undefined : onLoadOlder}
      onStartReachedThreshold={0.3}
      ListHeaderComponent={
        // Its room is always kept, so that the spinner's coming and going moves nothing.
        <View style={styles.historyStatus}>
          {historyStatus === 'loading' && <AppSpinner />}
          {historyStatus === 'error' && (
            <RetryButton variant="outlined" onRetry={onLoadOlder}>
              {t('retry')}
            </RetryButton>
          )}
        </View>
      }
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
});

type TimelineItemProps = Pick<ChatTimelineProps, 'currentUserId' | 'onReport'> & { item: ChatTimelineItem };

/**
 * The order of the checks counts: a date row has no message to read, and a system message is drawn
 * as a centred line whoever its sender is.
 */
function TimelineItem({ item, currentUserId, onReport }: TimelineItemProps) {
  if (item.type === 'date') return <DayLabel time={item.time} />;
  const { message } = item;
  if (message.type === 'system') return <SystemMessage message={message} />;
  const isMe = message.senderId === currentUserId;
  // Without a handler the bubble can't be pressed. That is so for one's own messages and for those
  // without a sender.
  return <MessageBubble message={message} isMe={isMe} onLongPress={message.senderId && !isMe ? onReport : undefined} />;
}

function DayLabel({ time }: { time: string }) {
  const { t, i18n } = useAppTranslation();
  // The label depends on the clock as well as on `time`: what reads "Today" reads "Yesterday"
  // after midnight. So the hook gets a function that it can call again, not a finished text.
  const label = useTimedText(() => getChatDateLabel(time, t, getDateLocaleForAppLanguage(i18n.language)));
  return (
    <SizableText size="2" color="textMuted" self="center" my="2" px="3" rounded={1000} bg="surfaceMuted">
      {label}
    </SizableText>
  );
}

const SystemMessage = memo(function SystemMessage({ message }: { message: ChatMessage }) {
  const { t } = useAppTranslation();
  return (
    <SizableText size="2" lineHeight="17px" color="textMuted" text="center" px="4" py="2">
      {getSystemMessageText(message, t)}
    </SizableText>
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingBottom: 8 },
  item: { paddingHorizontal: 16, paddingVertical: 3 },
  historyStatus: { height: 56, alignItems: 'center', justifyContent: 'center' },
});
