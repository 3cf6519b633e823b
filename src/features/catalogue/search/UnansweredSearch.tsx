import { YStack } from 'tamagui';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { NetworkPausedState } from '@/ui/states/NetworkPausedState';

interface UnansweredSearchProps {
  request: { isError: boolean; isPaused: boolean; refetch: () => Promise<unknown> };
  onBack?: () => void;
}

/** Stands in for hits that haven't come, and says why: they are on their way, wait for a connection, or have failed. */
export function UnansweredSearch({ request, onBack }: UnansweredSearchProps) {
  const { isRefreshing, triggerRefresh } = useRefreshControl(request.refetch);
  if (request.isPaused) {
    return (
      <YStack flex={1} justify="center">
        <NetworkPausedState onRetry={() => void triggerRefresh()} refreshing={isRefreshing} />
      </YStack>
    );
  }
  return request.isError ? <ErrorState onRetry={request.refetch} onBack={onBack} /> : <LoadingState message={null} />;
}
