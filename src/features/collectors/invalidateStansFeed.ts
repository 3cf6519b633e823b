import type { QueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';

/** For after a change of one's favourite artists: home stays mounted, and would go on showing the old ones. */
export const invalidateStansFeed = (queryClient: QueryClient) =>
  queryClient.invalidateQueries({ queryKey: queryKeysV3.feed.stans() });
