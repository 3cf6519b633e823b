import { skipToken, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { Conversation } from '@/domain/records/chat';
import { toConversationSummary } from './conversationSummary';

async function fetchConversationSummaries(userId: string, signal: AbortSignal) {
  const { data } = await apiClient.get<Conversation[]>('/chat/conversations', { signal });
  return data.map((conversation) => toConversationSummary(conversation, userId));
}

/** The collector's conversations, the latest change first. */
export function useConversations() {
  const userId = useSignedInUserId();
  return useQuery({
    queryKey: queryKeysV3.chat.conversations(),
    queryFn: userId ? ({ signal }) => fetchConversationSummaries(userId, signal) : skipToken,
    refetchOnWindowFocus: 'always',
  });
}
