import { useCallback } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { showAlert } from '@/platform/alert';

interface ConfirmRequest {
  title: string;
  message?: string;
  /** "Confirm" when absent; a verb says more. */
  confirmText?: string;
  cancelText?: string;
  /** What is confirmed can't be undone. */
  isDestructive?: boolean;
}

/** Gives a function that asks before an action. It resolves to true for the confirming button, to false for any other way out. */
export function useConfirm() {
  const { t } = useAppTranslation();
  return useCallback(
    ({ title, message, confirmText = t('confirm'), cancelText = t('cancel'), isDestructive }: ConfirmRequest) =>
      new Promise<boolean>((resolve) =>
        showAlert({
          title,
          message,
          buttons: [
            { text: cancelText, style: 'cancel', onPress: () => resolve(false) },
            { text: confirmText, style: isDestructive ? 'destructive' : 'default', onPress: () => resolve(true) },
          ],
        }),
      ),
    [t],
  );
}
