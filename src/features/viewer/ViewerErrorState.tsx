import { getServiceMessage, hasStatus } from '@/core/api/ApiError';
import { ErrorState } from '@/ui/states/ErrorState';

/** Why no card can be shown: in the service's words where it has answered, never in those of the device. */
export function ViewerErrorState({ error, onRetry }: { error: Error; onRetry: () => unknown }) {
  return <ErrorState message={getServiceMessage(error)} onRetry={hasStatus(error, 404) ? undefined : onRetry} />;
}
