import { MARKETING_SITE_URL } from '@/core/config';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useShareLink } from '@/ui/share/useShareLink';
import { buildPhotocardSharePayload } from './shareLink';

/** Shares the card's page on the public web site. Never fails: some systems count a dismissed share sheet as a failure. */
export function usePhotocardShare(photocardId: string): () => Promise<void> {
  const { t } = useAppTranslation();
  const shareLink = useShareLink();
  return () =>
    shareLink(buildPhotocardSharePayload(photocardId, t('photocard.shareMessage'), MARKETING_SITE_URL)).catch(() => {});
}
