import type { UseQueryResult } from '@tanstack/react-query';

/** The props with which a `MultiSelectField` shows the state of a list that is read in one request. */
export const toQueryFieldProps = ({ isLoading, isError, isPaused, isFetching, refetch }: UseQueryResult) => ({
  isLoading,
  isError,
  isPaused,
  isFetching,
  async onRetry() {
    await refetch();
  },
});
