import type { UseQueryResult } from '@tanstack/react-query';
import { ErrorState } from './ErrorState';
import { LoadingState } from './LoadingState';
import { WaitingForNetwork } from './WaitingForNetwork';

interface UnansweredQueryProps {
  query: Pick<UseQueryResult, 'isPaused' | 'isError'> & { refetch: () => Promise<unknown> };
  errorMessage?: string;
  onBack?: () => void;
}

/** Stands in for data that hasn't come, and says why: it is on its way, waits for a connection, or has failed. */
export function UnansweredQuery({ query, errorMessage, onBack }: UnansweredQueryProps) {
  if (query.isPaused) return <WaitingForNetwork onRetry={query.refetch} />;
  if (query.isError) return <ErrorState message={errorMessage} onRetry={query.refetch} onBack={onBack} />;
  return <LoadingState />;
}
