/*
 * Reads an artist's moderators through TanStack Query, cached per artist id; an empty id leaves
 * the query disabled.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type { ArtistModerator } from '@/domain/records/catalogue';

/** Takes the artist's id, not their public id. */
export const useArtistModerators = (artistId: string) =>
  useQuery({
    queryKey: ['artist-moderators', artistId],
    // Hands on the query's signal, so that an abandoned read can be aborted.
    queryFn: async ({ signal }) => {
      const path = `/artists/${pathSegment(artistId)}/moderators`;
      const { data } = await apiClient.get<ArtistModerator[]>(path, { signal });
      return data;
    },
    enabled: artistId !== '',
  });
