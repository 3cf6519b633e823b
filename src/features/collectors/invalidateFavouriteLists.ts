import type { QueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';

/** For after a change of one's favourites: home and the lists that mark them stay mounted, and would show the old ones. */
export const invalidateFavouriteLists = (queryClient: QueryClient) =>
  Promise.all(
    [queryKeysV3.feed.stans(), queryKeysV3.search.catalog()].map((queryKey) =>
      queryClient.invalidateQueries({ queryKey }),
    ),
  );
