/*
 * Picks one of two sources for a list of cards and returns both in the same shape. Each draw calls
 * the device hook and the infinite query, since hooks may not be called conditionally, and
 * `isOnDevice` enables at most one of them. The same flag chooses the result, so the two uses must
 * stay in step.
 */
import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import { keptOnceRead } from '@/core/query/keptOnceRead';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { PhotocardList, PhotocardListRequest } from './photocardList';
import {
  type ByContextV3PageParam,
  fetchByContextV3Page,
  getNextByContextV3PageParam,
  getPreviousByContextV3PageParam,
} from './servicePages';
import { useOwnCollectionList } from './useOwnCollectionList';

interface PhotocardsByContextOptions extends Partial<PhotocardListRequest> {
  context: PhotocardListRequest['context'];
  enabled?: boolean;
  /** While the pages of new options load, the previous ones stay, marked by `isPlaceholderData`. */
  retainPreviousData?: boolean;
}

/** The cards of a context, page by page. The collector's own cards of one status come from the device. */
export function usePhotocardsByContext({
  pageSize = 5,
  hydrationMode = 'full',
  enabled = true,
  retainPreviousData = false,
  ...rest
}: PhotocardsByContextOptions): PhotocardList {
  // The defaults are filled in before the query key is built, so leaving out `pageSize` and
  // passing 5 share one cache entry.
  const request = { ...rest, pageSize, hydrationMode };
  const { context, maxPages } = request;
  const userId = useSignedInUserId();
  // Another collector's cards, or a collection without a status, go to the service.
  const isOnDevice = context.type === 'collection' && context.status !== undefined && context.userId === userId;

  const fromDevice = useOwnCollectionList(request, enabled && isOnDevice);
  const fromService = useInfiniteQuery({
    queryKey: queryKeysV3.photocard.byContext(request),
    // The first page is fetched with an undefined `pageParam`; later ones get theirs from the
    // neighbouring page.
    queryFn: ({ pageParam }) => fetchByContextV3Page(request, pageParam),
    initialPageParam: undefined as ByContextV3PageParam | undefined,
    getNextPageParam: getNextByContextV3PageParam,
    getPreviousPageParam: getPreviousByContextV3PageParam,
    maxPages,
    placeholderData: retainPreviousData ? keepPreviousData : undefined,
    enabled: enabled && !isOnDevice,
    ...keptOnceRead,
  });

  return isOnDevice ? fromDevice : fromService;
}
