import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import type { CardStatus } from '@/domain/enums/photocards';
import type { CollectionFilterOptions, FilterOption } from '@/domain/records/collection';

const NONE: FilterOption[] = [];

/** The artists, the albums or the members of a user's collection, each with its number of cards. */
export const collectionFilterQueryOptions = (
  list: keyof CollectionFilterOptions,
  userId: string,
  status: CardStatus | undefined,
  { enabled = true } = {},
) => ({
  queryKey: queryKeysV3.userCollection[list](userId, status),
  queryFn: async ({ signal }: { signal: AbortSignal }) => {
    const path = `/user-photocards/users/${pathSegment(userId)}/${list}`;
    const { data } = await apiClient.get<FilterOption[]>(path, { params: { status }, signal });
    return data;
  },
  enabled: enabled && userId !== '',
});

/** The artists, albums and members found in one status of a user's collection, in the form that `FilterBottomSheet` takes. */
export function useCollectionFilterOptions(userId: string, status: CardStatus | undefined, { enabled = true } = {}) {
  const getQuery = (list: keyof CollectionFilterOptions) =>
    collectionFilterQueryOptions(list, userId, status, { enabled });
  const artists = useQuery(getQuery('artists'));
  const albums = useQuery(getQuery('albums'));
  const members = useQuery(getQuery('members'));
  const queries = [artists, albums, members];

  return {
    artists: artists.data ?? NONE,
    albums: albums.data ?? NONE,
    members: members.data ?? NONE,
    isLoading: queries.some((query) => query.isLoading),
    isError: queries.some((query) => query.isError),
    isPaused: queries.some((query) => query.isPending && query.isPaused),
    onRetry: () => {
      for (const query of queries) if (query.isError) void query.refetch();
    },
  };
}
