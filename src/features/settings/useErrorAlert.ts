import { isLikelyNetworkError } from '@/core/errors/connectivity';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useToast } from '@/ui/toast/useToast';

/** The service's refusal is worth reading; the device's words for a lost connection are not. */
function getReason(error: unknown): string | undefined {
  const { message } = (error ?? {}) as { message?: unknown };
  return typeof message === 'string' && !isLikelyNetworkError(error) ? message : undefined;
}

/** Gives a function that says why a change of the account has failed. It also takes the session client's errors. */
export function useErrorAlert() {
  const { t } = useAppTranslation();
  const toast = useToast();

  return (error: unknown, options?: { title?: string; haptic?: 'error' }) =>
    toast.alert({
      title: t('settings.account.errorTitle'),
      message: getReason(error) || t('errors.default'),
      preset: 'error',
      ...options,
    });
}
