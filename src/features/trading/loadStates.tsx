import type { UseQueryResult } from '@tanstack/react-query';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';

interface FirstLoadProps {
  /** The load waits for a connection. */
  isPaused: boolean;
  onRetry: () => Promise<unknown>;
}

/** Stands in for what has no answer yet. */
export function FirstLoad({ isPaused, onRetry }: FirstLoadProps) {
  return isPaused ? <WaitingForNetwork onRetry={onRetry} /> : <LoadingState message={null} />;
}

/** A page opened by a link without its id: there is nothing to ask the service for. */
export function IncompleteLink() {
  return <ErrorState />;
}

/** A page without its settings. */
export function SettingsNotLoaded({ query }: { query: UseQueryResult }) {
  const { t } = useAppTranslation();
  return <UnansweredQuery query={query} errorMessage={t('trading.errors.settings')} />;
}
