import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useToast } from '@/ui/toast/useToast';

/** Gives a function that tells of a failed change in the failure's own words, where it has any. */
export function useFailureAlert() {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  return (title: string, failure: unknown) => {
    const message = (failure instanceof Error && failure.message) || t('errors.default');
    alert({ title, message, preset: 'error', haptic: 'error' });
  };
}
