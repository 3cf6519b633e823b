import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { StartupNotice } from './StartupNotice';

/** Stands in front of the app when a start did not come to an end. Its texts can't rely on a language being ready. */
export function StartupRecoveryScreen({ onRetry }: { onRetry: () => Promise<void> }) {
  const { t } = useAppTranslation();
  const theme = useTheme();

  return (
    <StartupNotice
      icon={<TriangleAlert size={56} strokeWidth={1.5} color={theme.warning?.val} />}
      title={t('startupRecovery.title')}
      description={t('startupRecovery.description')}
    >
      <RetryButton theme="active" onRetry={onRetry}>
        {t('startupRecovery.retry')}
      </RetryButton>
    </StartupNotice>
  );
}
