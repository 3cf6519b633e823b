import { MARKETING_SITE_URL } from '@/core/config';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useShareLink } from '@/ui/share/useShareLink';
import { buildProfileShareUrl } from './profileLink';

/** Shares the public link of a profile. Fails when the platform refuses. */
export function useShareProfile(): (username: string) => Promise<void> {
  const { t } = useAppTranslation();
  const shareLink = useShareLink();
  return (username) => {
    const url = buildProfileShareUrl(username, MARKETING_SITE_URL);
    return shareLink({ message: t('profile.shareMessage', { username, url }), url });
  };
}
