/*
 * Fills the shared start-up notice with a sign, two texts and two ways on: asking the service
 * again through `onRetry`, or opening the status page. It holds no state, so a retry that helps
 * doesn't close anything here: the boundary takes the screen away once its blocking reason is no
 * longer maintenance.
 */
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { useTheme } from 'tamagui';
import { SERVICE_STATUS_PAGE_URL } from '@/core/config';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { openOutsideLink } from '@/platform/outside-links';
import { Button } from '@/ui/forms/Button';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { StartupNotice } from './StartupNotice';

const handleOpenStatus = handleAsyncAction(async () => {
  // Without a configured address the press ends here, quietly and without an error.
  if (SERVICE_STATUS_PAGE_URL) await openOutsideLink(SERVICE_STATUS_PAGE_URL);
}, 'MaintenanceScreen.handleOpenStatus');

/** Stands in front of the app when the service answered a start with a failure of its own. */
export function MaintenanceScreen({ onRetry }: { onRetry: () => Promise<void> }) {
  const { t } = useAppTranslation();
  const theme = useTheme();

  return (
    <StartupNotice
      icon={<WifiOff size={56} strokeWidth={1.5} color={theme.danger?.val} />}
      title={t('maintenance.title')}
      description={t('maintenance.description')}
    >
      <RetryButton theme="active" onRetry={onRetry}>
        {t('maintenance.retry')}
      </RetryButton>
      <Button variant="quiet" onPress={handleOpenStatus}>
        {t('maintenance.checkStatus')}
      </Button>
    </StartupNotice>
  );
}
