/*
 * Ties the socket subscription of one room to the query cache. Each arriving message is written
 * into the history first, and then the queries that depend on it are invalidated. Typing ids are
 * held in component state, not in the cache. The subscription is torn down and built again when
 * the conversation, the user, the client or the socket changes.
 */
import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { ChatMessage } from '@/domain/records/chat';
import { useChatSocket } from '../socket/useChatSocket';
import { messageHistoryKey, writeMessage } from './history';
import { conversationOptions } from './queries';
import { subscribeChatRoom } from './subscribeChatRoom';

/** Keeps the cache of an open room up to date, and gives the ids of those who are typing in it. */
export function useLiveUpdates(conversationId: string | undefined): string[] {
  const socket = useChatSocket();
  const queryClient = useQueryClient();
  const currentUserId = useSignedInUserId();
  const [typingUsers, setTypingUsers] = useState<string[]>([]);

  useEffect(() => {
    if (!conversationId) return;
    const invalidate = (queryKey: QueryKey) => queryClient.invalidateQueries({ queryKey });
    const recordKey = conversationOptions(conversationId).queryKey;

    // A ticket's status moves with the messages in its conversation.
    const refreshTicket = () => {
      // Read from the cache at the time of the call, so a record that loads after the subscription
      // still counts. While none is cached, nothing is refreshed.
      if (queryClient.getQueryData(recordKey)?.isFeedbackConversation) void invalidate(queryKeysV3.feedback.all());
    };

    const receive = async (message: ChatMessage) => {
      await writeMessage(queryClient, message);
      // A trade's events may end the conversation.
      if (message.type === 'system') void invalidate(recordKey);
      refreshTicket();
      if (message.senderId === currentUserId) void invalidate(queryKeysV3.chat.conversations());
    };

    const unsubscribe = subscribeChatRoom({
      socket,
      conversationId,
      currentUserId,
      onMessage: handleAsyncAction(receive, 'useMessages.queryClient'),
      onTyping: setTypingUsers,
      // Which messages were missed is unknown here, so the record, the ticket and the history are
      // all refetched.
      onGap: () => {
        void invalidate(recordKey);
        refreshTicket();
        void invalidate(messageHistoryKey(conversationId));
      },
    });
    return () => {
      unsubscribe();
      // Otherwise those typing in the last room would show in the next.
      setTypingUsers([]);
    };
  }, [conversationId, currentUserId, queryClient, socket]);

  return typingUsers;
}
