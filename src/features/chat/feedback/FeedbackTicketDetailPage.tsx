/*
 * Shows one feedback ticket as a thread, with a summary as the list's header, the messages as
 * bubbles and the reply composer below. The route gives the ticket id, and the query for it feeds
 * the whole page; without a ticket, an error or waiting state takes the place of the thread. The
 * list's handle is shared by the read mark and the scroll that follows a sent reply.
 */
import type { LegendListRef } from '@legendapp/list/react-native';
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SizableText } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { FeedbackTicket, FeedbackTicketMessage } from '@/domain/records/feedback';
import { MessageList } from '@/platform/keyboard/MessageList';
import { formatRelativeTime } from '@/ui/dates/relativeTime';
import { useTimedText } from '@/ui/dates/useTimedText';
import { Card } from '@/ui/layout/Card';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { ErrorState } from '@/ui/states/ErrorState';
import { Heading } from '@/ui/text/Heading';
import { useReadMark } from '../messages/useReadMark';
import { bubbleStyles, useBubbleLook } from '../timeline/bubbleLook';
import { MessageScreenShell } from '../timeline/MessageScreenShell';
import { FeedbackReplyComposer } from './FeedbackReplyComposer';
import { useFeedbackTicketDetail } from './queries';
import { UnansweredTickets } from './UnansweredTickets';

export function FeedbackTicketDetailPage() {
  const { t } = useAppTranslation();
  const { ticketId = '' } = useLocalSearchParams<{ ticketId?: string }>();
  // Held in state and not in a ref object, so that the page renders again once the list is mounted
  // and useReadMark receives it.
  const [thread, setThread] = useState<LegendListRef | null>(null);
  const query = useFeedbackTicketDetail(ticketId);
  const { isRefreshing, triggerRefresh } = useRefreshControl(query.refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  const ticket = query.data;
  // A cached ticket counts as success even while it is being fetched again. Excluding that time
  // keeps the thread from being marked as read on the strength of an older copy, which may lack
  // the newest answer.
  const isCurrent = query.isSuccess && !query.isFetching;
  // Searches from the end: for user, admin, user it finds the second message. Without an admin
  // message there is nothing to mark.
  const answer = ticket?.messages.findLast(({ senderRole }) => senderRole === 'admin');
  // The inbox lists the same thread as a conversation.
  useReadMark(isCurrent && answer ? { id: answer.id, conversationId: ticket?.conversationId } : undefined, thread);
  if (!ticket) {
    // A disabled query stays pending without ever fetching, and would show as loading for good. It
    // therefore counts as missing, like a successful answer that holds no ticket.
    const isMissing = query.isSuccess || !query.isEnabled;
    return isMissing ? <ErrorState message={t('feedback.detail.notFound')} /> : <UnansweredTickets query={query} />;
  }

  // Scrolls in the next frame, so that the list has had a chance to take in the reply; an
  // immediate call could stop at the old end.
  const showReply = () => requestAnimationFrame(() => void thread?.scrollToEnd({ animated: false }));
  return (
    <MessageScreenShell
      content={
        <MessageList
          ref={setThread}
          data={ticket.messages}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <TicketMessage message={item} />}
          recycleItems
          estimatedItemSize={96}
          initialScrollAtEnd
          maintainScrollAtEnd
          ListHeaderComponent={<TicketSummary ticket={ticket} />}
          refreshControl={refreshControl}
          style={styles.list}
          contentContainerStyle={styles.content}
        />
      }
      composer={<FeedbackReplyComposer ticket={ticket} onSent={showReply} />}
    />
  );
}

function TicketSummary({ ticket }: { ticket: FeedbackTicket }) {
  const { t } = useAppTranslation();
  return (
    // The list doesn't measure margins, and would stop short of its end.
    <View style={styles.summary}>
      <Card gap="1" p="3-5">
        <Heading level={2}>{ticket.subject}</Heading>
        <SizableText size="3" lineHeight="18px" color="textMuted">
          {`${t(`feedback.type.${ticket.type}`)} - ${t(`feedback.status.${ticket.status}`)}`}
        </SizableText>
      </Card>
    </View>
  );
}

/**
 * The list recycles its rows, so one instance may be handed another message. Local state added
 * here would carry over from one message to the next.
 */
function TicketMessage({ message }: { message: FeedbackTicketMessage }) {
  const { t } = useAppTranslation();
  const time = useTimedText(() => formatRelativeTime(message.createdAt));
  const isMe = message.senderRole === 'user';
  const { frame, ink, quietInk } = useBubbleLook(isMe);
  return (
    <View style={styles.row}>
      <View style={[frame, styles.bubble]}>
        <View style={styles.heading}>
          <Text style={[bubbleStyles.bold, ink]}>{isMe ? t('feedback.detail.you') : t('feedback.detail.admin')}</Text>
          <Text style={[bubbleStyles.small, quietInk]}>{time}</Text>
        </View>
        <Text style={[bubbleStyles.text, ink]}>{message.content}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingBottom: 12 },
  summary: { padding: 16, paddingBottom: 12 },
  row: { paddingHorizontal: 16, paddingVertical: 4 },
  bubble: { maxWidth: '88%' },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
});
