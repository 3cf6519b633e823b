import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { Conversation } from '@/domain/records/chat';
import { type ConversationSummary, mergeMessageIntoConversationList } from '../inbox/conversationSummary';
import { chatSocketService } from '../socket/ChatSocketService';
import { connectChatSocket } from '../socket/useChatSocket';
import { type ChatSendErrorKey, getChatSendErrorKey } from './getChatSendErrorKey';
import { NEW_CONVERSATION, writeMessage } from './history';
import { useLiveUpdates } from './useLiveUpdates';
import { useMessageHistory } from './useMessageHistory';
import { useReadMark } from './useReadMark';

/** A send that failed may have created its conversation all the same. */
type SendResult = { conversationId?: string } & ({ sent: true } | { sent: false; errorKey: ChatSendErrorKey });

const createDirectConversation = async (targetUserId: string) =>
  (await apiClient.post<Pick<Conversation, 'id'>>('/chat/conversations/direct', { targetUserId })).data;

/** The state of one open room. With "new" for an id, the first send creates the conversation with `targetUserId`. */
export function useMessages(routeConversationId: string, targetUserId?: string) {
  const queryClient = useQueryClient();
  const currentUserId = useSignedInUserId();
  const [created, setCreated] = useState<{ id: string; targetUserId: string }>();
  const createdId = created?.targetUserId === targetUserId ? created?.id : undefined;
  const realConversationId = routeConversationId === NEW_CONVERSATION ? createdId : routeConversationId;

  const history = useMessageHistory(realConversationId);
  const hasHistory = history.query.data !== undefined;
  // A history kept from an earlier visit lacks the very messages that are unread.
  const isHistoryCurrent = hasHistory && history.query.isFetchedAfterMount && !history.query.isRefetchError;
  const markAsRead = useReadMark(realConversationId, isHistoryCurrent);
  const typingUsers = useLiveUpdates(realConversationId, markAsRead);

  async function sendTo(conversationId: string, content: string): Promise<SendResult> {
    const ack = await chatSocketService.sendMessageWithAck(conversationId, content);
    if (!ack.success) {
      connectChatSocket();
      return { conversationId, sent: false, errorKey: getChatSendErrorKey(ack.error) };
    }
    const { message } = ack;
    await writeMessage(queryClient, message);
    const queryKey = queryKeysV3.chat.conversations();
    queryClient.setQueryData<ConversationSummary[]>(
      queryKey,
      (rows) => rows && mergeMessageIntoConversationList(rows, { currentUserId, message }),
    );
    void queryClient.invalidateQueries({ queryKey });
    return { conversationId, sent: true };
  }

  /** Never rejects. */
  async function sendMessage(content: string): Promise<SendResult> {
    if (realConversationId) return sendTo(realConversationId, content);
    if (!targetUserId) return { sent: false, errorKey: 'chat.sendError' };
    try {
      const { id } = await createDirectConversation(targetUserId);
      setCreated({ id, targetUserId });
      return await sendTo(id, content);
    } catch (error) {
      return { sent: false, errorKey: getChatSendErrorKey(error) };
    }
  }

  function emitTyping() {
    if (realConversationId) chatSocketService.emitTyping(realConversationId);
  }

  // A conversation that begins here has no history to wait for, and its composer must stay with what was typed.
  const isReady = hasHistory || realConversationId === createdId;
  return { history, isReady, typingUsers, sendMessage, emitTyping, markAsRead, currentUserId, realConversationId };
}
