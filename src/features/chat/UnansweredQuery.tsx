/*
 * Picks one of three states from a query's flags: paused, failed or, when neither holds, loading.
 * It doesn't look at the data, so the caller has to render it only where there is none.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { NetworkPausedState } from '@/ui/states/NetworkPausedState';

interface UnansweredQueryProps {
  query: Pick<UseQueryResult, 'isPaused' | 'isError'> & { refetch: () => Promise<unknown> };
  errorMessage?: string;
  onBack?: () => void;
}

/** Stands in for data that hasn't come, and says why: it is on its way, waits for a connection, or has failed. */
export function UnansweredQuery({ query, errorMessage, onBack }: UnansweredQueryProps) {
  const { isRefreshing, triggerRefresh } = useRefreshControl(query.refetch);
  // A query that is paused before its first answer is still pending, so without this branch it
  // would look as if it were loading for as long as the connection is gone.
  if (query.isPaused) {
    return (
      <YStack flex={1} justify="center">
        <NetworkPausedState refreshing={isRefreshing} onRetry={handleAsyncAction(triggerRefresh, 'retry.refresh')} />
      </YStack>
    );
  }
  if (query.isError) return <ErrorState message={errorMessage} onRetry={query.refetch} onBack={onBack} />;
  return <LoadingState message={null} />;
}
