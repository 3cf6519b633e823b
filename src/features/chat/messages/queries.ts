/*
 * Reads a single conversation from the service and caches it under its id, apart from the inbox's
 * list and from the message history.
 */
import { queryOptions, skipToken, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type { Conversation } from '@/domain/records/chat';

const fetchConversation = async (conversationId: string, signal: AbortSignal) =>
  (await apiClient.get<Conversation>(`/chat/conversations/${pathSegment(conversationId)}`, { signal })).data;

/**
 * Without an id the query sends nothing and stays pending. A cached conversation counts as stale
 * at once, so it is shown first and read again at the next mount.
 */
export const conversationOptions = (conversationId: string | undefined) =>
  queryOptions({
    queryKey: ['chat', 'conversation', conversationId],
    queryFn: conversationId ? ({ signal }) => fetchConversation(conversationId, signal) : skipToken,
    staleTime: 0,
  });

/** Who takes part in a conversation, and whether it still takes messages. */
export const useConversation = (conversationId: string | undefined) => useQuery(conversationOptions(conversationId));
