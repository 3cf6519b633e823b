import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useToast } from '@/ui/toast/useToast';

/** The press on "Send by message": it opens the picker, or without a connection says why not. */
export function useSendByMessage(openPicker: () => void): () => void {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const { isOffline } = useNetworkStatus();

  const refuse = () =>
    toast({
      title: t('chat.photocard.offlineTitle'),
      message: t('chat.photocard.offlineMessage'),
      preset: 'error',
      haptic: 'warning',
    });
  return isOffline ? refuse : openPicker;
}
