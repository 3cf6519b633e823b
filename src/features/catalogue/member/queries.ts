import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import type { FilterOption } from '@/domain/records/collection';

/** The albums that hold cards of a member; with `artistIds`, only those of these artists. */
export const useMemberAlbumFilterOptions = (publicId: string, artistIds?: string[], { enabled = true } = {}) =>
  useQuery({
    queryKey: queryKeysV3.members.albums(publicId, artistIds),
    queryFn: async ({ signal }) => {
      const path = `/members/${pathSegment(publicId)}/albums`;
      const { data } = await apiClient.get<FilterOption[]>(path, { params: { artistIds }, signal });
      return data;
    },
    enabled: enabled && publicId !== '',
  });
