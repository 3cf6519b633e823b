import type { UseQueryResult } from '@tanstack/react-query';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { FormAlert } from '@/ui/forms/FormAlert';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';

type AwaitedPartProps = { query: Pick<UseQueryResult, 'isPaused' | 'isError' | 'refetch'> };

/** Stands within a form for a part of it that hasn't come, and says why. */
export function AwaitedPart({ query: { isPaused, isError, refetch } }: AwaitedPartProps) {
  const { t } = useAppTranslation();
  // Asked first, because a paused query can still be pending and would otherwise show a spinner
  // while nothing is being fetched.
  if (isPaused) return <WaitingForNetwork onRetry={refetch} />;
  // A query that has succeeded ends here too, so the caller must stop rendering this once the data
  // is there.
  if (!isError) return <AppSpinner my="4" />;
  return (
    <YStack gap="2" items="flex-start">
      <FormAlert>{t('errors.default')}</FormAlert>
      <RetryButton variant="outlined" onRetry={refetch}>
        {t('retry')}
      </RetryButton>
    </YStack>
  );
}
