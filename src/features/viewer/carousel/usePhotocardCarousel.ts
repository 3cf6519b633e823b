import { useEffect, useRef, useState } from 'react';
import type { PhotocardListContext } from '@/core/navigation/photocardViewerLink';
import type { ByContextV3Page } from '@/features/photocards/lists/photocardList';
import { usePhotocardsByContext } from '@/features/photocards/lists/usePhotocardsByContext';
import { NOTHING_PLACED, placeSlots } from './placeSlots';

const PAGE_SIZE = 19;
const MAX_PAGES = 9;
/** Further pages that are fetched in search of the initial card. */
const MAX_SEARCH_FETCHES = 20;

export interface CarouselLink {
  context: PhotocardListContext;
  initialPhotocardId: string;
  initialMemberId?: string;
}

/**
 * The list around the initial card; one that `hasLeft` the list is not searched for. It serves one link: give its holder a
 * new identity for another.
 */
export function usePhotocardCarousel({ context, initialPhotocardId, initialMemberId }: CarouselLink, hasLeft: boolean) {
  const list = usePhotocardsByContext({
    context,
    initialPhotocardId,
    initialMemberId,
    pageSize: PAGE_SIZE,
    maxPages: MAX_PAGES,
  });

  const pages = list.data?.pages;
  const [known, setKnown] = useState({ pages: undefined as ByContextV3Page[] | undefined, placed: NOTHING_PLACED });
  let { placed } = known;
  if (pages && pages !== known.pages) {
    // Only an album lists a card once for each member.
    const memberId = context.type === 'album' ? initialMemberId : undefined;
    placed = placeSlots(placed, pages, { photocardId: initialPhotocardId, memberId });
    setKnown({ pages, placed });
  }
  const isSought = placed.initialIndex < 0 && !hasLeft;

  // A fetch is counted when it has ended, so that the last one is waited for like the others.
  const [searchFetches, setSearchFetches] = useState(0);
  const canSearchOn = isSought && !list.error && list.hasNextPage && searchFetches < MAX_SEARCH_FETCHES;
  const startedAfter = useRef<number>(undefined);
  useEffect(() => {
    if (!canSearchOn || list.isFetching || startedAfter.current === searchFetches) return;
    startedAfter.current = searchFetches;
    void list.fetchNextPage().then(() => setSearchFetches(searchFetches + 1));
  }, [canSearchOn, list, searchFetches]);

  return {
    list,
    viewerItems: placed.items,
    initialIndex: placed.initialIndex,
    totalCount: placed.reportedTotal ?? placed.items.length,
    isInitialLoading: isSought && (list.isPending || list.isFetching || canSearchOn),
  };
}
