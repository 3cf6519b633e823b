/*
 * Loads the signed-in user's conversations and caches them as inbox rows. The list and the unread
 * count share one set of options, hence one cache entry: a read for either serves both. Without a
 * user, nothing is requested.
 */
import { queryOptions, skipToken, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { Conversation } from '@/domain/records/chat';
import { type ConversationSummary, toConversationSummary } from './conversationSummary';

/**
 * Each poll reads the whole list again, so it also brings the inbox's rows up to date.
 */
const BADGE_POLL_MS = 60_000;

/**
 * Converts before caching, so the cache holds summaries, the shape that
 * `mergeMessageIntoConversationList` takes.
 */
async function fetchConversationSummaries(userId: string, signal: AbortSignal) {
  const { data } = await apiClient.get<Conversation[]>('/chat/conversations', { signal });
  return data.map((conversation) => toConversationSummary(conversation, userId));
}

const conversationsOptions = (userId: string | undefined) =>
  queryOptions({
    queryKey: queryKeysV3.chat.conversations(),
    queryFn: userId ? ({ signal }) => fetchConversationSummaries(userId, signal) : skipToken,
    refetchOnWindowFocus: 'always',
  });

/** The collector's conversations, the latest change first. */
export const useConversations = () => useQuery(conversationsOptions(useSignedInUserId()));

/**
 * Stands outside the hook to keep its identity, so the sum isn't worked out again at each render.
 * No rows give 0.
 */
const countUnread = (rows: ConversationSummary[]) => rows.reduce((sum, { unreadCount }) => sum + unreadCount, 0);

/** The unread messages of all conversations together. */
export const useUnreadMessagesCount = () =>
  useQuery({
    ...conversationsOptions(useSignedInUserId()),
    select: countUnread,
    refetchInterval: BADGE_POLL_MS,
  });
