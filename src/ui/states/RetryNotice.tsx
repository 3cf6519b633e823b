import { SizableText, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';

/** One line for a part of a screen that couldn't be read, while the rest of the screen stands. */
export function RetryNotice({ text, onRetry }: { text: string; onRetry: () => unknown }) {
  const { t } = useAppTranslation();
  return (
    <XStack items="center" gap="3">
      <SizableText role="alert" flex={1} size="3" lineHeight="19px" color="textMuted">
        {text}
      </SizableText>
      <RetryButton variant="outlined" onRetry={onRetry}>
        {t('retry')}
      </RetryButton>
    </XStack>
  );
}
