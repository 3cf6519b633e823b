import type { TFunction } from 'i18next';
import { isAbortError } from '@/core/api/cancellation';
import { isLikelyNetworkError } from '@/core/errors/connectivity';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getScanUploadPreparationErrorMessage } from '@/features/scan/photos/ScanUploadPreparationError';
import { useToast } from '@/ui/toast/useToast';

/** The service's refusal is worth reading; the device's words for a lost connection are not. */
function getFailureText(error: unknown, t: TFunction): string {
  if (isLikelyNetworkError(error)) return t('auth.login.errors.server');
  const unfitPicture = getScanUploadPreparationErrorMessage(error, t);
  if (unfitPicture) return unfitPicture;
  const { message } = (error ?? {}) as { message?: unknown };
  return (typeof message === 'string' && message) || t('errors.default');
}

/**
 * Gives a function that says why a change of the account has failed, unless its user is leaving. It also takes the session
 * client's errors.
 */
export function useErrorAlert() {
  const { t } = useAppTranslation();
  const toast = useToast();

  return (error: unknown, options?: { title?: string; haptic?: 'error' }) => {
    // An upload that has run out of time ends in an abort too.
    if (isAbortError(error) && !isLikelyNetworkError(error)) return;
    const message = getFailureText(error, t);
    toast.alert({ title: t('settings.account.errorTitle'), message, preset: 'error', ...options });
  };
}
