import { YStack } from 'tamagui';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';

interface UnansweredSearchProps {
  request: { isError: boolean; isPaused: boolean; refetch: () => Promise<unknown> };
  onBack?: () => void;
}

/** Stands in for hits that haven't come, and says why: they are on their way, wait for a connection, or have failed. */
export function UnansweredSearch({ request, onBack }: UnansweredSearchProps) {
  if (request.isPaused) {
    return (
      <YStack flex={1} justify="center">
        <WaitingForNetwork onRetry={request.refetch} />
      </YStack>
    );
  }
  return request.isError ? <ErrorState onRetry={request.refetch} onBack={onBack} /> : <LoadingState message={null} />;
}
