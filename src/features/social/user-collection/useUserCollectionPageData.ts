/*
 * Joins a collection's cards, view state, rate-limit pause and refresh control into what its
 * screen needs. The user, the status and the connection pick one of three sources, and the chosen
 * source's error sets the cooldown, which in turn gates refreshing, retrying and paging. The
 * filters go to the sources and into the list context, both memoized so that they change only with
 * their inputs.
 */
import { useMemo } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import type { PhotocardListContext } from '@/core/navigation/photocardViewerLink';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useAuthStore } from '@/core/session/authStore';
import type { CardStatus } from '@/domain/enums/photocards';
import type { CollectionFilterState } from '@/features/collection/filters/filterState';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { type CollectionSource, useOfflineSource, useServiceSource, useSyncedSource } from './collectionSources';
import { useCollectionRateLimitCooldown } from './rateLimit';

export type UserCollectionPageData = ReturnType<typeof useUserCollectionPageData>;

function resolveCollectionViewState({ photocards, isLoading, isError }: CollectionSource, isConnected: boolean) {
  const hasCards = photocards.length > 0;
  // Loading shows only while the list is empty; cards at hand stay visible during a refresh.
  if (isLoading && !hasCards) return 'loading';
  // That cards can't be read again without a connection is no news, and would push them down.
  if (isError && (isConnected || !hasCards)) return 'error';
  return hasCards ? 'content' : 'empty';
}

/** Chooses where a collection's cards come from, and holds every request back while the service wants a pause. */
export function useUserCollectionPageData(userId: string, status: CardStatus | undefined, view: CollectionFilterState) {
  const { isOffline, networkOnline } = useNetworkStatus();
  // Without a status even the user's own cards count as not personal and come from the service.
  const isPersonalCollection = useAuthStore(({ user }) => status !== undefined && userId === user?.id);
  const { selectedAlbumIds: albumIds, selectedArtistIds: artistIds, selectedMemberIds: memberIds, sort } = view;
  const filters = useMemo(
    () => ({ albumIds, artistIds, memberIds, sort, status }),
    [albumIds, artistIds, memberIds, sort, status],
  );

  // Hooks must run in the same order on each render, so all three are called, and `enabled` tells
  // which may work.
  const synced = useSyncedSource({ userId, filters, enabled: isPersonalCollection });
  const service = useServiceSource({ userId, filters, enabled: !isPersonalCollection });
  // Cards that have been read outlast the connection.
  const needsCopy = !isPersonalCollection && isOffline && service.photocards.length === 0;
  const offline = useOfflineSource({ userId, filters, enabled: needsCopy });
  const unsynced = needsCopy ? offline : service;
  const source = isPersonalCollection ? synced : unsynced;

  const isCoolingDown = useCollectionRateLimitCooldown(source.error, source.errorUpdatedAt);
  const mayAsk = !isCoolingDown && !source.isFetching;
  const { isRefreshing, triggerRefresh } = useRefreshControl(async () => !isCoolingDown && source.refresh());
  const refreshControlElement = useThemedRefreshControl(isRefreshing, () => mayAsk && triggerRefresh());

  // The later `sort` overrides the one from the spread: for a collection that isn't personal it is
  // undefined here, though the source itself was given it.
  const context = useMemo<PhotocardListContext>(
    () => ({ type: 'collection', userId, ...filters, sort: isPersonalCollection ? filters.sort : undefined }),
    [userId, filters, isPersonalCollection],
  );

  return {
    source,
    context,
    isPersonalCollection,
    isOffline,
    collectionViewState: resolveCollectionViewState(source, networkOnline !== false),
    isRateLimitCoolingDown: isCoolingDown,
    refreshControlElement,
    handleEndReached: handleAsyncAction(async () => {
      // After a failed page, reaching the end again sends nothing, or scrolling could repeat the
      // failure; retry and refresh remain.
      if (!isCoolingDown && !source.isFetchNextPageError) await source.fetchNextPageSafely();
    }, 'user-collection.fetchNextPage'),
    handleCollectionRetry: async () => {
      if (mayAsk) await source.retry();
    },
  };
}
