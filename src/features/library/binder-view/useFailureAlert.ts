import { getServiceMessage } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useToast } from '@/ui/toast/useToast';

/** Gives a function that tells of a failed change in the service's own words, where it has answered. */
export function useFailureAlert() {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  return (title: string, failure: unknown) => {
    // A lost connection has only the engine's words: "Failed to fetch".
    const message = getServiceMessage(failure) || t('errors.default');
    alert({ title, message, preset: 'error', haptic: 'error' });
  };
}
