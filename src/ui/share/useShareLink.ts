import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { sharing } from '@/platform/share';
import type { SharePayload } from '@/platform/share/types';
import { useToast } from '@/ui/toast/useToast';

/** Shares a link in the platform's way, and says so where that is a silent copy. Fails when the platform refuses. */
export function useShareLink(): (payload: SharePayload) => Promise<void> {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  return async (payload) => {
    if ((await sharing.shareLink(payload)) === 'copied') toast({ title: t('common.linkCopied') });
  };
}
