import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { SizableText, useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Card } from '@/ui/layout/Card';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { BANNER_HEIGHT } from './Banner';

/** Stands in for one module that couldn't be loaded. As high as a banner, so that the modules below stay in place. */
export function FeedModuleError({ onRetry }: { onRetry: () => unknown }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  return (
    <Card minH={BANNER_HEIGHT} items="center" justify="center" gap="3" mx="4" p="4">
      <CircleAlert size={28} strokeWidth={1.75} color={theme.danger.val} />
      <SizableText role="alert" size="3" lineHeight="18px" color="textMuted" text="center">
        {t('feedLoadError')}
      </SizableText>
      <RetryButton variant="outlined" onRetry={onRetry}>
        {t('retry')}
      </RetryButton>
    </Card>
  );
}
