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
      title={t('startupRecovery.title', 'Startup issue')}
      description={t(
        'startupRecovery.description',
        'The app took too long to start. You can try again now instead of staying stuck on the splash screen.',
      )}
    >
      <RetryButton theme="accent" onRetry={onRetry}>
        {t('startupRecovery.retry', 'Try again')}
      </RetryButton>
    </StartupNotice>
  );
}
