/*
 * Decides which icon buttons the header shows and runs what they do, except for the QR code, whose
 * press is passed up to the page that owns the sheet. Sharing and the QR code need a loaded
 * profile, while the settings need only the knowledge that it is one's own. Another collector's
 * profile thus shows sharing alone, and nothing while it loads.
 */
import QrCode from 'lucide-react-native/icons/qr-code';
import Settings from 'lucide-react-native/icons/settings';
import Share2 from 'lucide-react-native/icons/share-2';
import { useTheme, XStack } from 'tamagui';
import { track, trackCustomEvent } from '@/core/analytics/track';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { Profile } from '@/domain/records/profiles';
import { playSelectionHaptic } from '@/platform/haptics';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { useShareProfile } from './useShareProfile';

interface ProfileTopButtonsProps {
  profile: Profile | undefined;
  isOwnProfile: boolean;
  onQrPress: () => void;
}

/** The end of the navigation header. The settings, and so Logout, stay within reach when the profile can't be loaded. */
export function ProfileTopButtons({ profile, isOwnProfile, onQrPress }: ProfileTopButtonsProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const shareProfile = useShareProfile();
  // The icons take a plain colour, hence the theme's value and not its token.
  const look = { size: 22, color: useTheme().color.val };

  // Success is tracked only once the share call has resolved, so a rejected one is recorded as an
  // error alone. The rejection ends here and doesn't reach handleAsyncAction, which would see one
  // only from tracking the error.
  const share = async ({ id: userId, username }: Profile) => {
    playSelectionHaptic();
    try {
      // A collector without a username is shared by id.
      await shareProfile(username ?? userId);
      trackCustomEvent('share_profile', { userId });
    } catch (error) {
      // Just the error's name and the user's id are sent, not its message. A thrown value that
      // isn't an Error counts as 'unknown'.
      const properties = JSON.stringify({ error_type: error instanceof Error ? error.name : 'unknown', userId });
      await track({ type: 'error', event_name: 'share_profile_error', properties });
    }
  };

  const openSettings = () => {
    playSelectionHaptic();
    navigate(routes.settings());
  };

  return (
    <XStack>
      {profile && isOwnProfile && (
        <HeaderIconButton icon={<QrCode {...look} />} ariaLabel={t('profile.qr.show')} onPress={onQrPress} />
      )}
      {profile && (
        <HeaderIconButton
          icon={<Share2 {...look} />}
          ariaLabel={t('a11y.shareProfile')}
          onPress={handleAsyncAction(() => share(profile), 'index.handleShare')}
        />
      )}
      {isOwnProfile && (
        <HeaderIconButton icon={<Settings {...look} />} ariaLabel={t('a11y.openSettings')} onPress={openSettings} />
      )}
    </XStack>
  );
}
