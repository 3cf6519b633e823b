/*
 * Adds up the unread counts of the conversation list, which it fetches again every minute while in
 * use.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import type { Conversation } from '@/domain/records/chat';

/** The unread messages of all conversations together. */
export const useUnreadMessagesCount = () =>
  useQuery({
    queryKey: queryKeysV3.chat.unreadCount(),
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<Conversation[]>('/chat/conversations', { signal });
      // A conversation without a count adds nothing: 2, null and 3 give 5.
      return data.reduce((sum, { unreadCount }) => sum + (unreadCount ?? 0), 0);
    },
    staleTime: 30_000,
    refetchInterval: 60_000,
  });
