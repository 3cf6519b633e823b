/*
 * Joins the parts of an open room: messages, record, ticket, blocking and reports. The route's id
 * goes through `useMessages`, which gives the real id once there is one, and the record is looked
 * up by that. Record and ticket then decide the name, the notices and whether the composer is
 * locked. A send runs from the composer through `send`, which moves the route to a newly created
 * conversation, scrolls down or explains the failure.
 */
import type { LegendListRef } from '@legendapp/list/react-native';
import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { useToast } from '@/ui/toast/useToast';
import { useFeedbackTickets } from '../feedback/queries';
import { findOtherParticipant, getDisplayName } from '../inbox/conversationSummary';
import { useConversation } from '../messages/queries';
import { type Draft, useMessages } from '../messages/useMessages';
import { useReadMark } from '../messages/useReadMark';
import { ChatInput } from '../timeline/ChatInput';
import { ChatTimeline } from '../timeline/ChatTimeline';
import { MessageScreenShell } from '../timeline/MessageScreenShell';
import { ChatRoomHeader } from './ChatRoomHeader';
import { RoomNotices } from './RoomNotices';
import { useBlocking } from './useBlocking';
import { useMessageReport } from './useMessageReport';

/**
 * In a room opened as "new", `targetUserId` says whom the first message goes to, and `username`
 * serves as the title until the record names the partner.
 */
type RoomParams = { conversationId: string; targetUserId?: string; username?: string };

/**
 * Disabled queries are left out because `refetch` would run them all the same.
 */
const refetchEnabled = (queries: { isEnabled: boolean; refetch: () => Promise<unknown> }[]) =>
  Promise.all(queries.filter(({ isEnabled }) => isEnabled).map((query) => query.refetch()));

/** One conversation: with a collector, about a trade, or with the staff about a ticket. */
export function ChatRoomScreen() {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  const params = useLocalSearchParams<RoomParams>();
  const navigation = useNavigation<{ setParams(params: RoomParams): void }>();
  const isStillHere = useStillHere();
  // State rather than a ref: the list mounts later than this screen, and `useReadMark` needs a new
  // render to start listening to it.
  const [timeline, setTimeline] = useState<LegendListRef | null>(null);

  const room = useMessages(params.conversationId, params.targetUserId);
  const { history, realConversationId, currentUserId } = room;
  useReadMark(room.latestReceived, timeline);
  const record = useConversation(realConversationId);
  const tickets = useFeedbackTickets();

  const conversation = record.data;
  const partner = conversation && findOtherParticipant(conversation, currentUserId);
  const partnerName = (partner?.user && getDisplayName(partner.user)) || params.username;
  // Undefined until both the record and the tickets have loaded, and in a room without a ticket.
  const ticket = conversation && tickets.data?.find(({ conversationId }) => conversationId === conversation.id);
  // A room with the staff passes no user, which leaves it without a menu. Before the record
  // arrives, the route's `targetUserId` stands in for the partner.
  const blocking = useBlocking({
    userId: conversation?.isFeedbackConversation ? undefined : (partner?.userId ?? params.targetUserId),
    name: partnerName,
    isBlocked: !!partner?.blockedByCurrentUser,
    canBlock: conversation?.type === 'direct',
  });
  const { reportMessage, reportSheet } = useMessageReport();

  // All three: without its record a room has no name, and doesn't know that it is read-only.
  const reload = () => refetchEnabled([history.query, record, tickets]);

  // Needs no catch around the send, as `sendMessage` turns every failure into a result with an
  // error key.
  const send = async (draft: Draft) => {
    const result = await room.sendMessage(draft);
    const { conversationId = params.conversationId } = result;
    // Done even after a failed send, since the conversation may exist by then. With the route at
    // "new" and a result naming "c1", the route becomes "c1"; a result without an id changes
    // nothing.
    if (conversationId !== params.conversationId) navigation.setParams({ conversationId });

    // Whether the room is still open is asked inside the frame, because the reader may have left
    // during the wait for the answer.
    if (result.sent) {
      // Animated, the list would stop short of what has been written below since: its rows are not measured yet.
      requestAnimationFrame(() => isStillHere() && void timeline?.scrollToEnd({ animated: false }));
    } else {
      alert({ title: t('error'), message: t(result.errorKey), preset: 'error' });
      // A ticket can be closed without a message, so this may be the first that the room hears of it.
      if (result.errorKey === 'chat.errors.readOnly') void refetchEnabled([record, tickets]);
      // Locks the composer without waiting for a new record. The call is optional because blocking
      // has no `noteBlock` where there is no user to block.
      if (result.errorKey === 'chat.errors.dmBlocked') blocking.noteBlock?.();
    }
    return result.sent;
  };

  // Until the room is ready, the placeholder's retry reloads the record and tickets along with the
  // history.
  return (
    <>
      <ChatRoomHeader
        title={partnerName || t('chat.conversation')}
        onRefresh={reload}
        onOpenActions={blocking.openActions}
        isActionPending={blocking.isPending}
      />
      {room.isReady ? (
        <MessageScreenShell
          content={
            <ChatTimeline
              ref={setTimeline}
              messages={history.messages}
              currentUserId={currentUserId}
              hasOlderMessages={history.hasOlderMessages}
              historyStatus={history.historyStatus}
              onLoadOlder={history.loadOlderMessages}
              onReport={reportMessage}
            />
          }
          accessory={
            <RoomNotices
              conversation={conversation}
              typingCount={room.typingUsers.length}
              ticketStatus={ticket?.status}
              isBlocked={blocking.isBlocked}
            />
          }
          composer={
            <ChatInput
              onSend={send}
              onTyping={room.emitTyping}
              latestSent={room.latestSent}
              disabled={ticket?.status === 'closed' || !!conversation?.readOnlyAt || blocking.isBlocked}
            />
          }
          overlay={reportSheet}
        />
      ) : (
        <UnansweredQuery
          query={{ isPaused: history.query.isPaused, isError: history.query.isError, refetch: reload }}
        />
      )}
    </>
  );
}
