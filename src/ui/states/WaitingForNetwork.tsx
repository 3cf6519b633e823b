import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { NetworkPausedState } from './NetworkPausedState';

/** Stands in for a first load that waits for a connection. The load goes on by itself; Retry only looks sooner. */
export function WaitingForNetwork({ onRetry }: { onRetry: () => Promise<unknown> }) {
  const { isRefreshing, triggerRefresh } = useRefreshControl(onRetry);
  return <NetworkPausedState refreshing={isRefreshing} onRetry={handleAsyncAction(triggerRefresh, 'retry.refresh')} />;
}
