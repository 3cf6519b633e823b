import { useInfiniteQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { TradingLotPage } from '@/domain/records/trading';
import { cursorPaging } from '../cursorPaging';
import { mergeTradingLotPages, type TradingCandidateLots } from './selection';

const PAGE_SIZE = 24;

function useLotPages(side: 'viewer' | 'candidate', candidateId: string, requestId: string | undefined) {
  const userId = useSignedInUserId();

  return useInfiniteQuery({
    queryKey: [...queryKeysV3.trading.matchesRoot(userId), 'lot-pages', candidateId, requestId, side],
    queryFn: async ({ pageParam: cursor, signal }) => {
      const path = `/trading/matches/${pathSegment(candidateId)}/lots/page`;
      const params = { requestId, side, cursor, limit: PAGE_SIZE };
      const { data } = await apiClient.get<TradingLotPage>(path, { params, signal });
      return data;
    },
    ...cursorPaging,
    enabled: !!userId,
    // Kept pages would name the cards of an earlier proposal, and the next counterproposal would silently lose some.
    gcTime: 0,
  });
}

export type LotPages = ReturnType<typeof useLotPages>;

/** What the signed-in user and a candidate can give each other. With a `requestId`, its proposal's cards come first. */
export function useTradingCandidateLots(candidateId: string, requestId?: string) {
  const viewer = useLotPages('viewer', candidateId, requestId);
  const candidate = useLotPages('candidate', candidateId, requestId);

  const data = useMemo<TradingCandidateLots | undefined>(
    () =>
      viewer.data &&
      candidate.data && {
        candidateId,
        viewerItems: mergeTradingLotPages(viewer.data.pages),
        candidateItems: mergeTradingLotPages(candidate.data.pages),
      },
    [candidateId, viewer.data, candidate.data],
  );
  return { data, viewer, candidate };
}
