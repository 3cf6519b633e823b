/*
 * Describes the paged query for people who can be sent a card, with one cache entry for each
 * search term.
 */
import { infiniteQueryOptions } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import type { DmRecipient } from '@/domain/records/chat';
import type { Page } from '@/domain/records/page';

const PAGE_SIZE = 20;

/** A shorter term lists everybody. */
export const MIN_SEARCH_LENGTH = 2;

/**
 * Shared beginning of the keys, by which a send can invalidate the lists of all terms at once.
 */
export const dmRecipientsQueryRoot = ['chat', 'dm-recipients'] as const;

const dmRecipientsQueryKey = (search: string) => [...dmRecipientsQueryRoot, search] as const;

async function fetchRecipients(term: string, page: number, signal: AbortSignal) {
  const params = { page, pageSize: PAGE_SIZE, search: term.length >= MIN_SEARCH_LENGTH ? term : undefined };
  return (await apiClient.get<Omit<Page<DmRecipient>, 'totalPages'>>('/chat/recipients', { params, signal })).data;
}

export const createDmRecipientsQueryOptions = (search: string) =>
  infiniteQueryOptions({
    queryKey: dmRecipientsQueryKey(search),
    queryFn: ({ pageParam, signal }) => fetchRecipients(search, pageParam, signal),
    initialPageParam: 0,
    // Pages count from 0. With 45 people and 20 to a page, page 0 gives 20 < 45 and page 1 gives
    // 40 < 45, but page 2 gives 60, so undefined ends the list.
    getNextPageParam: ({ page, pageSize, total }) => ((page + 1) * pageSize < total ? page + 1 : undefined),
    select: ({ pages }) => pages.flatMap(({ data }) => data),
    refetchOnMount: 'always',
  });
