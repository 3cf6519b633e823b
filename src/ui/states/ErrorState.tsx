import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { useGoBack } from '@/ui/layout/useGoBack';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { StateLayout } from './StateLayout';

interface ErrorStateProps {
  message?: string | null;
  /** Shows a Retry button, which looks at the network before it calls this. */
  onRetry?: () => unknown;
  /** Retries without a connection too. */
  allowOffline?: boolean;
  /** What Back does; without it, Back leaves the screen. */
  onBack?: () => void;
}

/** Fills the space of content that couldn't be loaded, with a way on. */
export function ErrorState({ message, onRetry, allowOffline, onBack }: ErrorStateProps) {
  const { t } = useAppTranslation();
  const goBack = useGoBack();
  return (
    <StateLayout icon={CircleAlert} tone="danger" title={t('errors.title')} text={message || t('errors.default')}>
      {onRetry && (
        <RetryButton theme="active" onRetry={onRetry} allowOffline={allowOffline}>
          {t('retry')}
        </RetryButton>
      )}
      <Button variant="outlined" icon={ChevronLeft} onPress={onBack ?? goBack}>
        {t('back')}
      </Button>
    </StateLayout>
  );
}
