import { useMemo } from 'react';
import type { PhotocardListContext } from '@/core/navigation/photocardViewerLink';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { useStatusBadges } from '../grid/useStatusBadges';
import { flattenPhotocardSlots } from './slots';
import { usePhotocardsByContext } from './usePhotocardsByContext';

interface SectionOptions {
  context: PhotocardListContext;
  enabled: boolean;
  pageSize?: number;
}

/** The cards of an album, artist or member as one growing list, with the collector's badges. */
export function usePhotocardCollectionSection({ context, enabled, pageSize = 30 }: SectionOptions) {
  const list = usePhotocardsByContext({ context, enabled, pageSize, hydrationMode: 'reduced' });
  const pages = list.data?.pages;
  const slots = useMemo(() => flattenPhotocardSlots(pages), [pages]);
  const photocards = useMemo(() => slots.map((slot) => slot.photocard), [slots]);
  const badges = useStatusBadges(photocards);

  return {
    slots,
    photocards,
    ...badges,
    isLoading: list.isLoading,
    isError: list.isError,
    errorUpdatedAt: list.errorUpdatedAt,
    /** A page waits for a connection. Without slots that is neither loading nor empty. */
    isPaused: list.isPaused,
    isFetchingNextPage: list.isFetchingNextPage,
    hasNextPage: list.hasNextPage,
    fetchNextPageSafely: useSafeFetchNextPage(list),
    refresh: list.refetch,
  };
}
