/*
 * Joins two readings into one count: the collector's albums with their counts, and the statuses of
 * the cards on the page. `getAlbumOwnedPhotocardCount` gets both, and `refetch` renews only the
 * albums.
 */
import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import type { AlbumDetail } from '@/domain/records/catalogue';
import { collectionFilterQueryOptions } from '@/features/collection/filters/queries';
import type { CardSection } from '../detail/useCardSection';
import { getAlbumOwnedPhotocardCount } from './ownedCount';

/** How many of the album's cards the collector has; no count until the albums of their collection have been read. */
export function useOwnedCount({ id, photocardCount }: AlbumDetail, { photocards, statusQuantities }: CardSection) {
  const userId = useAuthStore((state) => state.user?.id ?? '');
  const { data: albums, refetch } = useQuery(collectionFilterQueryOptions('albums', userId, 'have'));
  // Passed on only when loaded without an error, so data kept from before a failure isn't counted.
  const statuses = statusQuantities.isLoading || statusQuantities.isError ? undefined : statusQuantities.data;

  const count = useMemo(() => {
    if (!albums) return undefined;
    // An album that isn't in the list gives 0, whereas a list not yet read gives no count at all.
    const fallbackCount = albums.find((album) => album.id === id)?.count ?? 0;
    return getAlbumOwnedPhotocardCount({ photocardCount, fallbackCount, photocards, statuses });
  }, [albums, id, photocardCount, photocards, statuses]);

  return { count, refetch };
}
