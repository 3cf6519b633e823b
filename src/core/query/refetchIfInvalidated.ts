/**
 * The `refetchOnMount` of a query in a row of a virtual list. An invalidation reloads only what is mounted, and the
 * cache doesn't refetch on mount: a row that was scrolled away at that moment would keep its old data.
 */
export const refetchIfInvalidated = ({ state }: { state: { isInvalidated: boolean } }) => state.isInvalidated;
