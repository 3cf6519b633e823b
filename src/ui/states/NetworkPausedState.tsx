import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { BusyIcon } from '@/ui/refresh/BusyIcon';

interface NetworkPausedStateProps {
  /** Checks the network again and fetches; the caller decides how. */
  onRetry: () => void;
  refreshing?: boolean;
}

/** Stands in for content that waits for the network, in the middle of the free space. */
export function NetworkPausedState({ onRetry, refreshing = false }: NetworkPausedStateProps) {
  const { t } = useAppTranslation();
  return (
    <YStack grow={1} items="center" justify="center" gap="3" p="5">
      <SizableText color="textMuted" text="center" aria-live="polite">
        {t('network.offlineSpot')}
      </SizableText>
      <Button
        variant="outlined"
        icon={refreshing ? BusyIcon : RefreshCw}
        disabled={refreshing}
        aria-busy={refreshing}
        onPress={onRetry}
      >
        {t('retry')}
      </Button>
    </YStack>
  );
}
