/*
 * Offers a signed-in account with pending first steps two ways to a first card: the page of the
 * first artist in its list, and the search. The discovery store decides whether the card shows at
 * all, and the profile statistics end it once the account has or wants a card. Finishing goes
 * through the store, as 'completed' or 'dismissed', so no component here keeps state of its own.
 * Both ways out share one hook, which counts the opening and then navigates.
 */
import Search from 'lucide-react-native/icons/search';
import X from 'lucide-react-native/icons/x';
import { useEffect } from 'react';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { trackCustomEvent } from '@/core/analytics/track';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import { useArtist } from '@/features/catalogue/queries';
import { useProfileStats } from '@/features/collectors/queries';
import { useDiscoveryStore } from '@/features/engagement/discoveryStore';
import { BareButton } from '@/ui/forms/BareButton';
import { Button } from '@/ui/forms/Button';
import { Card } from '@/ui/layout/Card';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { Heading } from '@/ui/text/Heading';

/** Shows a new collector the way to a first card, until they have one or close it. */
export function FirstCardInvitation() {
  const userId = useSignedInUserId();
  // Selecting just this account's entry spares a render when another account's changes. Signed
  // out, it is undefined.
  const firstSteps = useDiscoveryStore((state) => (userId ? state.accounts[userId] : undefined));
  // An account without an entry is treated like a finished one: nothing shows.
  if (!userId || firstSteps?.status !== 'pending') return null;
  return <ActiveInvitation userId={userId} artistId={firstSteps.artistIds[0]} />;
}

/**
 * A component of its own, since hooks can't be called conditionally: the statistics are asked for
 * only while an invitation is pending.
 */
function ActiveInvitation({ userId, artistId }: { userId: string; artistId: string | undefined }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const open = useOpenFromInvitation();
  const finishInvitation = useDiscoveryStore((state) => state.finishInvitation);
  const { data: statistics, isError, refetch } = useProfileStats(userId);
  // It may have been recorded on another device.
  const hasFirstCard = statistics !== undefined && (statistics.collection.have > 0 || statistics.collection.want > 0);

  // Writing to the store has to wait for the effect, as an update during render would disturb
  // other subscribers. One wanted card is enough: have 0 and want 1 completes it.
  useEffect(() => {
    if (hasFirstCard) finishInvitation(userId, 'completed');
  }, [finishInvitation, hasFirstCard, userId]);

  // It doesn't wait for the numbers, which nearly always say the same: what comes later pushes home down.
  if (hasFirstCard) return null;

  // The event is sent only if the store accepts the dismissal, so a refused call isn't counted.
  const dismiss = () => {
    if (finishInvitation(userId, 'dismissed')) trackCustomEvent('first_card_invitation_dismissed');
  };

  // Only a failure with no statistics in hand lands here. If a later refetch fails, the older
  // numbers still count and the invitation stays.
  if (!statistics && isError) {
    return (
      <Card gap="3" mx="4" my="2" p="4">
        <SizableText role="alert" color="textMuted" lineHeight="21px">
          {t('errors.default')}
        </SizableText>
        <XStack flexWrap="wrap" gap="2">
          <RetryButton variant="outlined" onRetry={refetch}>
            {t('retry')}
          </RetryButton>
          <BareButton minH={44} px="4" rounded={12} onPress={dismiss}>
            <SizableText>{t('discovery.close')}</SizableText>
          </BareButton>
        </XStack>
      </Card>
    );
  }

  return (
    <Card mx="4" my="2" pb="4">
      <XStack items="center" pl="4" pr="1" pt="1">
        <Heading level={2} flex={1} minW={0}>
          {t('discovery.invitation.title')}
        </Heading>
        <BareButton aria-label={t('discovery.close')} width={44} height={44} rounded={22} onPress={dismiss}>
          <X size={20} color={theme.textMuted.val} />
        </BareButton>
      </XStack>
      <YStack gap="2" px="4">
        <SizableText color="textMuted" lineHeight="21px" mb="1-5">
          {t('discovery.invitation.body')}
        </SizableText>
        {artistId ? <ArtistStartingPoint artistId={artistId} /> : null}
        <Button theme="active" icon={Search} onPress={() => open(routes.search())}>
          {t('discovery.invitation.search')}
        </Button>
      </YStack>
    </Card>
  );
}

/**
 * Without the artist there is no name to show, so a disabled button holds the place while loading.
 * Offline or after an error it gives way, and the search remains.
 */
function ArtistStartingPoint({ artistId }: { artistId: string }) {
  const { t } = useAppTranslation();
  const open = useOpenFromInvitation();
  const { data: artist, isPending, isPaused } = useArtist(artistId);
  if (!artist)
    return isPending && !isPaused ? (
      <Button variant="outlined" disabled>
        {t('loading')}
      </Button>
    ) : null;
  return (
    <Button variant="outlined" onPress={() => open(`${routes.artist(artist.publicId)}?section=cards`)}>
      {artist.name}
    </Button>
  );
}

/**
 * Opening leaves the invitation pending, so it is still there on return if no card was recorded.
 */
function useOpenFromInvitation() {
  const navigate = useNavigateIntent();
  return (path: string) => {
    trackCustomEvent('first_card_invitation_opened');
    navigate(path, { source: 'first_card_invitation' });
  };
}
