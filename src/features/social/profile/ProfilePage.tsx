/*
 * Resolves whose profile the route asks for, loads the profile and its statistics, and chooses
 * between the content and a message for the time without a profile. The signed-in user from the
 * auth store decides whether it is one's own, which governs the header's buttons, the QR sheet and
 * what the content offers. The sheet's open state lives here because the button that opens it sits
 * in the navigation header, outside the page's own tree. The selected tab is read from the route.
 */
import { Stack, useLocalSearchParams } from 'expo-router';
import { useEffect, useMemo, useState } from 'react';
import { YStack } from 'tamagui';
import { trackScreen } from '@/core/analytics/track';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { createDynamicScreenContext } from '@/core/navigation/screenContext';
import { useAuthStore } from '@/core/session/authStore';
import type { Profile } from '@/domain/records/profiles';
import { useProfile, useProfileKey, useProfileStats } from '@/features/collectors/queries';
import { titleBesideButtons } from '@/ui/header/titleBesideButtons';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { ProfilePageContent } from './ProfilePageContent';
import { ProfileTopButtons } from './ProfileTopButtons';
import { ProfileQrSheet } from './qr/ProfileQrSheet';

/** One collector, oneself or another, named by id or by username. */
export function ProfilePage() {
  const { userId, tab } = useLocalSearchParams<{ userId?: string; tab?: string }>();
  const { t } = useAppTranslation();
  const profileKey = useProfileKey(userId);
  // Followers, trade partners and another collector's cards change without this device hearing of it.
  const profileQuery = useProfile(userId, { refetchOnMount: 'always' });
  const stats = useProfileStats(userId, { refetchOnMount: 'always' });
  const { data: profile, isError, isPaused, refetch } = profileQuery;
  // The loaded profile's id decides. Until it is there the key stands in, so one's own settings
  // button can appear while loading or after a failure. With nobody signed in this is false.
  const isOwnProfile = useAuthStore(({ user }) => !!user && user.id === (profile?.id ?? profileKey));
  const [isQrOpen, setIsQrOpen] = useState(false);
  // Runs on each render but reports nothing until the profile has loaded.
  useProfileScreenView(profile);

  // Kept between renders, so that opening the QR sheet, for one, doesn't hand the navigator new
  // options. The state setter is stable and needs no place among the dependencies.
  const headerOptions = useMemo(
    () => ({
      ...titleBesideButtons,
      title: profile?.displayUsername || t('profile.tabs.profile'),
      headerRight: () => (
        <ProfileTopButtons profile={profile} isOwnProfile={isOwnProfile} onQrPress={() => setIsQrOpen(true)} />
      ),
    }),
    [profile, isOwnProfile, t],
  );

  const reload = () => Promise.all([refetch(), stats.refetch()]);

  // The order matters. Without a key the message offers no retry, since signing in is what's
  // needed. A first read that is paused for lack of a network is neither failed nor finished, so
  // without the second check it would show the loading state until the network returned.
  const renderWithoutProfile = () => {
    if (!profileKey) return <ErrorState message={t('profile.signInRequired')} />;
    if (isPaused) return <WaitingForNetwork onRetry={reload} />;
    return isError ? <ErrorState message={t('profile.loadError')} onRetry={reload} /> : <LoadingState />;
  };

  // A loaded profile stays on screen when a later read fails; hasFailed then tells the content.
  // The key by id gives another collector fresh state. Any tab other than 'achievements' counts as
  // 'profile'.
  return (
    <YStack flex={1} bg="background">
      <Stack.Screen options={headerOptions} />
      {profile ? (
        <ProfilePageContent
          key={profile.id}
          profile={profile}
          stats={stats.data}
          isStatsLoading={stats.isLoading}
          isOwnProfile={isOwnProfile}
          hasFailed={isError || stats.isError}
          tab={tab === 'achievements' ? tab : 'profile'}
          onRefresh={reload}
        />
      ) : (
        renderWithoutProfile()
      )}
      {profile && isOwnProfile && (
        <ProfileQrSheet username={profile.username ?? profile.id} open={isQrOpen} onOpenChange={setIsQrOpen} />
      )}
    </YStack>
  );
}

function useProfileScreenView(profile: Profile | undefined) {
  const id = profile?.id;
  const name = profile?.displayUsername ?? '';
  // Depends on the id and the name, not on the profile object, so a new read with the same values
  // isn't tracked as another view. A changed name is.
  useEffect(() => {
    if (!id) return;
    void trackScreen(
      createDynamicScreenContext({
        entityType: 'profile',
        entityId: id,
        entityName: name,
        pathname: routes.profile(id),
        prefix: 'Profile',
        screenKey: 'profile_detail',
      }),
    );
  }, [id, name]);
}
