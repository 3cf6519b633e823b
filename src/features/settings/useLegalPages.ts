/*
 * Builds the press handlers that open a legal page of the marketing site over the app. A failure
 * to open one shows a general alert and then goes on to `handleAsyncAction`.
 */
import { MARKETING_SITE_URL } from '@/core/config';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { buildLegalUrl, LEGAL_PATHS } from '@/domain/legal';
import { openPageOverApp } from '@/platform/outside-links';
import { useToast } from '@/ui/toast/useToast';

/** Opens the legal pages of the public web site. */
export function useLegalPages() {
  const { t } = useAppTranslation();
  const toast = useToast();

  const openLegalPage = (path: string) =>
    handleAsyncAction(async () => {
      try {
        await openPageOverApp(buildLegalUrl(MARKETING_SITE_URL, path));
      } catch (error) {
        toast.alert({ title: t('errors.title'), message: t('errors.default'), preset: 'error' });
        // Thrown again because the alert alone would end the failure here, and `handleAsyncAction`
        // would take the press for a success.
        throw error;
      }
    }, 'index.onPress');

  return { openPrivacyPolicy: openLegalPage(LEGAL_PATHS.privacy), openTerms: openLegalPage(LEGAL_PATHS.terms) };
}
