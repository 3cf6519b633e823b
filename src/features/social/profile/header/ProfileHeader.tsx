/*
 * Stacks a collector's picture, names, country, date of joining, counts, bio and links, with one
 * slot for action that depends on whose profile it is. One's own gets a button to the account's
 * profile settings, another's gets the row for following, messaging and reporting. It loads
 * nothing itself: the profile and statistics come in as props, and the report press is passed up
 * to the owner of the sheet.
 */
import SquarePen from 'lucide-react-native/icons/square-pen';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { Profile, ProfileStatistics } from '@/domain/records/profiles';
import { playSelectionHaptic } from '@/platform/haptics';
import { CountryFlag } from '@/ui/country/CountryFlag';
import { formatDate } from '@/ui/dates/formatDate';
import { Button } from '@/ui/forms/Button';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { Heading } from '@/ui/text/Heading';
import { ProfileActionRow } from './ProfileActionRow';
import { ProfileStatChips } from './ProfileStatChips';
import { SocialLinks } from './SocialLinks';

interface ProfileHeaderProps {
  profile: Profile;
  /**
   * May be missing while the profile is already there; the chips then show dashes and the rest is
   * unaffected.
   */
  stats: ProfileStatistics | undefined;
  isOwnProfile: boolean;
  /**
   * Reaches a button only on another collector's profile.
   */
  onReportPress: () => void;
}

/** Who a collector is, and what the signed-in user can do about them. */
export function ProfileHeader({ profile, stats, isOwnProfile, onReportPress }: ProfileHeaderProps) {
  const { t } = useAppTranslation();
  const { username, displayUsername, country, createdAt, bio } = profile;
  // The heading falls back to the username when the display name is missing or empty, because ||
  // also skips an empty string. The optional parts are ternaries ending in null for a like reason:
  // with && an empty string would itself be rendered, and React Native doesn't accept bare text
  // outside a text element.
  return (
    <YStack gap="3">
      <YStack items="center" gap="1">
        <UserAvatar user={profile} size={96} mb="2" />
        <Heading level={1} maxW="100%" text="center" numberOfLines={2}>
          {displayUsername || username}
        </Heading>
        <XStack maxW="100%" flexWrap="wrap" items="center" justify="center" columnGap="2">
          {username ? (
            <SizableText maxW="100%" color="textMuted" numberOfLines={1}>{`@${username}`}</SizableText>
          ) : null}
          {country ? <CountryFlag countryCode={country} width={20} height={15} /> : null}
          <SizableText color="textMuted">{formatDate(createdAt, t('profile.memberSince'))}</SizableText>
        </XStack>
      </YStack>
      <ProfileStatChips userId={profile.id} stats={stats} />
      {bio ? (
        <SizableText lineHeight="21px" text="center" numberOfLines={2}>
          {bio}
        </SizableText>
      ) : null}
      {isOwnProfile ? <EditProfileButton /> : <ProfileActionRow profile={profile} onReportPress={onReportPress} />}
      <SocialLinks profile={profile} />
    </YStack>
  );
}

/**
 * A component of its own, so that its hooks run only on one's own profile.
 */
function EditProfileButton() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const edit = () => {
    playSelectionHaptic();
    navigate(routes.settingsAccountProfile());
  };
  return (
    <Button theme="active" icon={SquarePen} onPress={edit}>
      {t('profile.editProfile')}
    </Button>
  );
}
