import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { ChatMessage, Conversation } from '@/domain/records/chat';
import {
  type ConversationSummary,
  findConversationWith,
  mergeMessageIntoConversationList,
} from '../inbox/conversationSummary';
import { useConversations } from '../inbox/queries';
import { chatSocketService } from '../socket/ChatSocketService';
import { holdChatSocket } from '../socket/useChatSocket';
import { type ChatSendErrorKey, getChatSendErrorKey } from './getChatSendErrorKey';
import { createMessagesQueryOptions, flattenHistory, hasArrived, NEW_CONVERSATION, writeMessage } from './history';
import { useLiveUpdates } from './useLiveUpdates';
import { useMessageHistory } from './useMessageHistory';

/** Sent again under the same id, a message arrives once. */
export type Draft = { content: string; messageId: string };

/** A send that failed may have created its conversation all the same. */
type SendResult = { conversationId?: string } & ({ sent: true } | { sent: false; errorKey: ChatSendErrorKey });

const createDirectConversation = async (targetUserId: string) =>
  (await apiClient.post<Pick<Conversation, 'id'>>('/chat/conversations/direct', { targetUserId })).data;

/** The state of one open room. With "new" for an id, the first send creates the conversation with `targetUserId`. */
export function useMessages(routeConversationId: string, targetUserId?: string) {
  const queryClient = useQueryClient();
  const currentUserId = useSignedInUserId();
  const { data: conversations = [] } = useConversations();
  const [found, setFound] = useState<{ id: string; targetUserId: string }>();
  const foundId = found?.targetUserId === targetUserId ? found?.id : undefined;
  const isNew = routeConversationId === NEW_CONVERSATION;
  const realConversationId = isNew ? foundId : routeConversationId;

  // The room may open before the list that names its conversation, and the other side may write first.
  if (isNew && targetUserId && !foundId) {
    const existing = findConversationWith(conversations, targetUserId);
    if (existing) setFound({ id: existing.id, targetUserId });
  }

  const history = useMessageHistory(realConversationId);
  const { isSuccess, isFetchNextPageError, fetchStatus } = history.query;
  // A history that is still being read, or couldn't be, lacks the very messages that are unread.
  const isHistoryCurrent = (isSuccess || isFetchNextPageError) && fetchStatus === 'idle';
  const latestReceived = isHistoryCurrent && history.messages.find(({ senderId }) => senderId !== currentUserId);
  const findOwn = (messages: readonly ChatMessage[]) => messages.find(({ senderId }) => senderId === currentUserId);
  const latestSent = findOwn(history.messages);
  const typingUsers = useLiveUpdates(realConversationId);

  async function sendTo(conversationId: string, { content, messageId }: Draft): Promise<SendResult> {
    const ack = await chatSocketService.sendMessageWithAck({
      clientMessageId: messageId,
      conversationId,
      content,
      type: 'text',
    });
    if (!ack.success) {
      // Perhaps only the answers were lost, and the message itself has come back.
      const messages = flattenHistory(queryClient.getQueryData(createMessagesQueryOptions(conversationId).queryKey));
      if (hasArrived(content, latestSent, findOwn(messages))) return { conversationId, sent: true };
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

  /** Never rejects, and goes on when the room is closed. */
  async function sendMessage(draft: Draft): Promise<SendResult> {
    const letGo = holdChatSocket();
    try {
      if (realConversationId) return await sendTo(realConversationId, draft);
      if (!targetUserId) return { sent: false, errorKey: 'chat.sendError' };
      const { id } = await createDirectConversation(targetUserId);
      setFound({ id, targetUserId });
      return await sendTo(id, draft);
    } catch (error) {
      return { sent: false, errorKey: getChatSendErrorKey(error) };
    } finally {
      letGo();
    }
  }

  function emitTyping() {
    if (realConversationId) chatSocketService.emitTyping(realConversationId);
  }

  // A room that opens without a conversation has no history to wait for, and must keep what is typed in it.
  const isReady = history.query.data !== undefined || realConversationId === foundId;
  return {
    history,
    isReady,
    latestSent,
    /** Left out while messages may be missing. */
    latestReceived: latestReceived || undefined,
    typingUsers,
    sendMessage,
    emitTyping,
    currentUserId,
    realConversationId,
  };
}
