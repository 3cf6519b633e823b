import { type InfiniteData, infiniteQueryOptions, type QueryClient, skipToken } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { MESSAGE_PAGE_SIZE } from '@/domain/enums/chat';
import type { ChatMessage } from '@/domain/records/chat';

/** Stands in the place of an id while a direct conversation doesn't exist yet. */
export const NEW_CONVERSATION = 'new';

const RETRY_MS = 5000;

type Cursor = { beforeId: string; before: string } | undefined;

/** Pages, and the messages in them, run from the newest to the oldest. */
type MessageHistory = InfiniteData<ChatMessage[]>;

export const messageHistoryKey = (conversationId: string) =>
  [...queryKeysV3.chat.messages(conversationId), 'history'] as const;

/** Whether a message whose answer was lost is there all the same: its sender's `latest` is another than before it. */
export const hasArrived = (content: string, before: ChatMessage | undefined, latest: ChatMessage | undefined) =>
  latest !== undefined && latest.id !== before?.id && latest.content === content;

async function fetchMessages(conversationId: string, params: Cursor, signal: AbortSignal) {
  const path = `/chat/conversations/${pathSegment(conversationId)}/messages`;
  return (await apiClient.get<ChatMessage[]>(path, { params, signal })).data;
}

function getOlderCursor(page: ChatMessage[]): Cursor {
  const oldest = page.length >= MESSAGE_PAGE_SIZE ? page.at(-1) : undefined;
  return oldest && { beforeId: oldest.id, before: oldest.createdAt };
}

/**
 * Messages never change. So a refetch reads only down to those that are loaded, and keeps them all: the reader may be at
 * the oldest.
 */
async function readPage(
  loaded: ChatMessage[][],
  cursor: Cursor,
  fetchPage: () => Promise<ChatMessage[]>,
): Promise<ChatMessage[]> {
  const following = loaded.find((_, index) => cursor && loaded[index - 1]?.at(-1)?.id === cursor.beforeId);
  if (following) return following;

  const page = await fetchPage();
  const isOldest = ({ id }: ChatMessage) => id === page.at(-1)?.id;
  const overlapping = loaded.find((messages) => messages.some(isOldest)) ?? [];
  return [...page, ...overlapping.slice(overlapping.findIndex(isOldest) + 1)];
}

export const createMessagesQueryOptions = (conversationId: string | undefined) =>
  infiniteQueryOptions({
    queryKey: messageHistoryKey(conversationId ?? NEW_CONVERSATION),
    queryFn: conversationId
      ? ({ client, queryKey, pageParam, signal }) =>
          readPage(client.getQueryData<MessageHistory>(queryKey)?.pages ?? [], pageParam, () =>
            fetchMessages(conversationId, pageParam, signal),
          )
      : skipToken,
    initialPageParam: undefined as Cursor,
    getNextPageParam: getOlderCursor,
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
    // Nothing else would bring what a failed refetch has missed. An older page waits for its reader.
    refetchInterval: ({ state }) => state.status === 'error' && state.data && !state.fetchMeta?.fetchMore && RETRY_MS,
  });

/** Every message once, newest first. */
export function flattenHistory(history: MessageHistory | undefined): ChatMessage[] {
  const seen = new Set<string>();
  return (history?.pages.flat() ?? []).filter(({ id }) => !seen.has(id) && seen.add(id));
}

function mergeMessageIntoHistory(history: MessageHistory | undefined, message: ChatMessage): MessageHistory {
  if (!history) return { pages: [[message]], pageParams: [undefined] };
  if (history.pages.some((page) => page.some(({ id }) => id === message.id))) return history;
  const [newest = [], ...older] = history.pages;
  return { ...history, pages: [[message, ...newest], ...older] };
}

/** Shows a live or sent message at once. */
export async function writeMessage(queryClient: QueryClient, message: ChatMessage): Promise<void> {
  const queryKey = messageHistoryKey(message.conversationId);
  const state = queryClient.getQueryState<MessageHistory>(queryKey);
  const isComplete = state?.status === 'success' && state.fetchStatus === 'idle' && !state.isInvalidated;

  // An answer that is on its way may be older than the message, and would wipe it out.
  await queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData<MessageHistory>(queryKey, (history) => mergeMessageIntoHistory(history, message));
  // But it may also hold messages that nothing else would bring.
  if (!isComplete) void queryClient.invalidateQueries({ queryKey });
}
