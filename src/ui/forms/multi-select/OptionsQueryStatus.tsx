import type { ReactNode } from 'react';
import { SizableText, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';

/** How the loading of the options goes. */
export interface OptionsQueryState {
  isError?: boolean;
  /** The load waits for the network. */
  isPaused?: boolean;
  /** A load or reload is under way. */
  isFetching?: boolean;
  /** Loads the options again after a failure. */
  onRetry?: () => void;
}

// The button looks at the network again by itself; back online, the waiting load goes on.
const checkNetworkOnly = async () => {};

/** One line that says why options are missing or old. */
export function OptionsQueryStatus({
  isError = false,
  isPaused = false,
  isFetching = false,
  onRetry,
}: OptionsQueryState) {
  const { t } = useAppTranslation();
  if (isPaused) {
    return (
      <StatusLine text={t('multiSelect.waitingForConnection')} isBusy>
        <RetryButton size="sm" hitSlop={4} onRetry={checkNetworkOnly}>
          {t('retry')}
        </RetryButton>
      </StatusLine>
    );
  }
  if (isError) {
    return (
      <StatusLine text={t('multiSelect.loadError')} isBusy={isFetching}>
        {onRetry ? (
          <RetryButton size="sm" hitSlop={4} disabled={isFetching} onRetry={async () => onRetry()}>
            {t('retry')}
          </RetryButton>
        ) : null}
      </StatusLine>
    );
  }
  if (!isFetching) return null;
  return <StatusLine text={t('multiSelect.refreshingOptions')} isBusy leading={<AppSpinner aria-hidden />} />;
}

interface StatusLineProps {
  text: string;
  isBusy: boolean;
  leading?: ReactNode;
  children?: ReactNode;
}

function StatusLine({ text, isBusy, leading, children }: StatusLineProps) {
  return (
    <XStack aria-live="polite" aria-busy={isBusy} alignItems="center" gap="2" paddingHorizontal="3" paddingVertical="2">
      {leading}
      <SizableText size="3" lineHeight="18px" color="textMuted" flex={1}>
        {text}
      </SizableText>
      {children}
    </XStack>
  );
}
