/*
 * Describes the request for one card, as options that the hook below uses. The answer passes
 * through `fillPhotocard` before it is cached, so readers of the query get the filled record. It
 * counts as fresh for 5 * 60,000 = 300,000 ms, or five minutes.
 */
import { queryOptions, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { fillPhotocard } from '@/core/api/fillPhotocard';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import type { Photocard } from '@/domain/records/photocards';

export const photocardSingleQueryOptions = (photocardId: string) =>
  queryOptions({
    queryKey: queryKeysV3.photocard.detail(photocardId),
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<Photocard>(`/photocards/${pathSegment(photocardId)}`, { signal });
      return fillPhotocard(data);
    },
    staleTime: 5 * 60_000,
    enabled: photocardId !== '',
  });

/** The full record of one card, approved or not. An empty id asks for nothing. */
export const usePhotocardSingle = (photocardId: string) => useQuery(photocardSingleQueryOptions(photocardId));
