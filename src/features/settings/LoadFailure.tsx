import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { FormAlert } from '@/ui/forms/FormAlert';
import { RetryButton } from '@/ui/refresh/RetryButton';

/** Stands within a form for a part of it that couldn't be loaded. */
export function LoadFailure({ onRetry }: { onRetry: () => unknown }) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="2" items="flex-start">
      <FormAlert>{t('errors.default')}</FormAlert>
      <RetryButton variant="outlined" onRetry={onRetry}>
        {t('retry')}
      </RetryButton>
    </YStack>
  );
}
