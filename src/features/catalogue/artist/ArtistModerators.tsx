/*
 * Shows an artist's moderators in a panel below a heading, each leading to their profile.
 * `ModeratorList` reads them and settles which state fills the panel: rows, a spinner, or a line
 * of text with or without a retry button. The heading stays in place through all of them.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { ArtistModerator } from '@/domain/records/catalogue';
import { BareButton } from '@/ui/forms/BareButton';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Heading } from '@/ui/text/Heading';
import { useArtistModerators } from './queries';

/** Every state is as high as one moderator, so that the page below seldom moves when they arrive. */
const ROW_HEIGHT = 56;

/** The collectors who look after an artist's part of the catalogue. */
export function ArtistModerators({ artistId }: { artistId: string }) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="2">
      <Heading level={2}>{t('artist.moderators.title')}</Heading>
      <YStack minH={ROW_HEIGHT} justify="center" rounded={12} bg="surfaceMuted">
        <ModeratorList artistId={artistId} />
      </YStack>
    </YStack>
  );
}

function ModeratorList({ artistId }: { artistId: string }) {
  const { t } = useAppTranslation();
  const { data: moderators, isError, isPaused, refetch } = useArtistModerators(artistId);

  // Asked first, so that moderators already read stay on show even when a later read fails.
  if (moderators?.length) {
    return moderators.map((moderator) => <ModeratorRow key={moderator.id} moderator={moderator} />);
  }
  // An error counts only while there is nothing to show. An empty list that was read before keeps
  // its own text.
  const hasFailed = !moderators && isError;
  // A paused read is waiting for the network. Without that check the spinner would turn for as
  // long as the device is offline.
  if (!moderators && !isError && !isPaused) return <AppSpinner />;

  // An empty list means that the artist has no moderators. With no list, only a paused or failed
  // read gets this far, and the failed one has its own text and the retry button.
  const emptyText = moderators ? t('artist.moderators.empty') : t('network.offlineSpot');
  return (
    <XStack items="center" gap="3" px="3" py={6}>
      <SizableText flex={1} size="3" lineHeight="19px" color="textMuted">
        {hasFailed ? t('artist.moderators.error') : emptyText}
      </SizableText>
      {hasFailed ? (
        <RetryButton variant="outlined" onRetry={refetch}>
          {t('retry')}
        </RetryButton>
      ) : null}
    </XStack>
  );
}

function ModeratorRow({ moderator }: { moderator: ArtistModerator }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // The icon takes a plain colour and not a theme token, so the token is resolved here.
  const color = useTheme().textMuted.val;
  // The username stands in when there is no display name. The same `name` goes into the button's
  // label, so what is read aloud matches what is seen.
  const name = moderator.displayUsername ?? moderator.username;
  return (
    <XStack position="relative" minH={ROW_HEIGHT} items="center" gap="3" px="3">
      <UserAvatar user={moderator} size={40} />
      <YStack flex={1} minW={0}>
        <SizableText size="4" lineHeight="20px" fontWeight="700" text="left" numberOfLines={1}>
          {name}
        </SizableText>
        <SizableText size="2" lineHeight="18px" color="textMuted" text="left" numberOfLines={1}>
          {moderator.roles.map((role) => t(`artist.moderators.${role}`)).join(' · ')}
        </SizableText>
      </YStack>
      <ChevronRight size={18} color={color} />
      {/* Over the row instead of around it: its label would hide the roles from screen readers. */}
      <BareButton
        aria-label={t('artist.moderators.openProfile', { name })}
        position="absolute"
        inset={0}
        rounded={12}
        bg="transparent press:rgba(128,128,128,0.2)"
        onPress={() => navigate(routes.profile(moderator.id), { source: 'artist_moderator_profile' })}
      />
    </XStack>
  );
}
