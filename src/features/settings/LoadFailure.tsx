import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';

/** Stands within a form for a part of it that couldn't be loaded. */
export function LoadFailure({ onRetry }: { onRetry: () => unknown }) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="2" items="flex-start">
      <SizableText role="alert" size="3" lineHeight="18px" color="danger">
        {t('errors.default')}
      </SizableText>
      <RetryButton variant="outlined" onRetry={onRetry}>
        {t('retry')}
      </RetryButton>
    </YStack>
  );
}
