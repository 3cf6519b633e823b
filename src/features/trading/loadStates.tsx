import type { UseQueryResult } from '@tanstack/react-query';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { TradingError, type TradingErrorProps } from './TradingError';
import { TradingNote } from './TradingNote';

interface FirstLoadProps {
  /** The load waits for a connection. */
  isPaused: boolean;
  onRetry: () => Promise<unknown>;
}

/** Stands in for what has no answer yet. */
export function FirstLoad({ isPaused, onRetry }: FirstLoadProps) {
  return isPaused ? <WaitingForNetwork onRetry={onRetry} /> : <LoadingState message={null} />;
}

/** A page whose load has failed. */
export function FailedLoad(props: TradingErrorProps) {
  return (
    <YStack p="4">
      <TradingError {...props} />
    </YStack>
  );
}

/** A page opened by a link without its id: there is nothing to ask the service for. */
export function IncompleteLink() {
  return <FailedLoad error={undefined} onRefresh={() => {}} />;
}

/** A page without its settings. A failure needs no button: they are polled. */
export function SettingsNotLoaded({ query }: { query: UseQueryResult }) {
  const { t } = useAppTranslation();
  if (query.isPending) return <FirstLoad isPaused={query.isPaused} onRetry={query.refetch} />;
  return (
    <TradingNote role="alert" p="4" color="danger">
      {t('trading.errors.settings')}
    </TradingNote>
  );
}
