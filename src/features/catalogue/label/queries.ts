/*
 * Reads a single label by its public id and caches it under that id. An empty id leaves the query
 * idle.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type { LabelDetail } from '@/domain/records/catalogue';

/** A label with its artists, also one that still awaits review. */
export const useLabel = (publicId: string) =>
  useQuery({
    queryKey: ['label', publicId],
    // Passing `signal` on lets the query library abort the request when it cancels the query.
    queryFn: async ({ signal }) => {
      const params = { includeProposed: true };
      const { data } = await apiClient.get<LabelDetail>(`/labels/${pathSegment(publicId)}`, { params, signal });
      return data;
    },
    enabled: publicId !== '',
  });
