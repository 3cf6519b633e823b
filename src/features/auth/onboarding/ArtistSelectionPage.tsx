import { useRouter } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { XStack, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { useSignedInUserId } from '@/core/session/authStore';
import { useArtists } from '@/features/catalogue/queries';
import { getStanIds } from '@/features/collectors/favourites';
import { useUpdateProfileStans } from '@/features/collectors/mutations';
import { useProfile } from '@/features/collectors/queries';
import { discoveryStore } from '@/features/engagement/discoveryStore';
import { playNotificationHaptic, playSelectionHaptic } from '@/platform/haptics';
import { toggleId } from '@/ui/choices/toggleId';
import { Button } from '@/ui/forms/Button';
import { MainButton } from '@/ui/forms/MainButton';
import { SearchField } from '@/ui/forms/SearchField';
import { useFooterInset } from '@/ui/layout/useFooterInset';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { NetworkPausedState } from '@/ui/states/NetworkPausedState';
import { NextPageFooter } from '@/ui/states/PagedListFooter';
import { PageTitle } from '@/ui/text/PageTitle';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';
import { useToast } from '@/ui/toast/useToast';
import { ArtistGrid } from './ArtistGrid';
import { getArtistSelectionCompletionDestination } from './destinations';

const MIN_ARTISTS = 1;

/** Lets a collector choose favourite artists, starting from those already chosen. */
export function ArtistSelectionPage() {
  const { t } = useAppTranslation();
  const router = useRouter();
  const insets = useSafeAreaInsets();
  const footerInset = useFooterInset();
  const { alert } = useToast();
  const userId = useSignedInUserId();
  const isStillHere = useStillHere();

  const [search, setSearch] = useState('');
  const debouncedSearch = useDebouncedValue(search, 500);
  const artists = useArtists({ search: debouncedSearch });
  const fetchNextPage = useSafeFetchNextPage(artists);
  // Read anew: an old list, changed and sent back, would undo what was chosen elsewhere.
  const [openedAt] = useState(Date.now);
  const profile = useProfile(userId, { refetchOnMount: 'always' });
  const freshProfile = profile.dataUpdatedAt >= openedAt ? profile.data : undefined;
  const { mutateAsync: updateStans, isPending: isSaving } = useUpdateProfileStans();
  const [changedIds, setChangedIds] = useState<readonly string[]>();
  const savedIds = useMemo(() => freshProfile && getStanIds(freshProfile), [freshProfile]);
  const chosenIds = changedIds ?? savedIds ?? [];
  const canContinue = savedIds !== undefined && chosenIds.length >= MIN_ARTISTS && !isSaving;

  const handleToggle = useCallback(
    (artistId: string) => {
      playSelectionHaptic();
      setChangedIds((ids) => toggleId(ids ?? savedIds ?? [], artistId));
    },
    [savedIds],
  );

  const reload = () => Promise.all([artists.refetch(), profile.refetch()]);
  const { isRefreshing, triggerRefresh } = useRefreshControl(reload);
  // The artists of the last search stand in for those of the next, but not while it can't even start.
  const isWaitingForNetwork =
    (artists.isPaused && (artists.isPending || artists.isPlaceholderData)) || (profile.isPaused && !savedIds);

  const leave = () => router.dismissTo(getArtistSelectionCompletionDestination());

  const handleNext = async () => {
    const artistIds = [...chosenIds];
    try {
      await updateStans({ artistIds });
    } catch {
      alert({ title: t('error'), message: t('errors.default'), preset: 'error', haptic: 'error' });
      return;
    }
    if (userId) discoveryStore.getState().setArtists(userId, artistIds);
    if (!isStillHere()) return;
    playNotificationHaptic('success');
    leave();
  };

  const renderBody = () => {
    if (artists.isLoadingError || (profile.isError && !savedIds)) return <ErrorState onRetry={reload} />;
    if (isWaitingForNetwork) {
      return (
        <YStack flex={1} justify="center">
          <NetworkPausedState onRetry={() => void triggerRefresh()} refreshing={isRefreshing} />
        </YStack>
      );
    }
    if (!artists.data || !savedIds) return <LoadingState message={null} />;
    return (
      <ArtistGrid
        // Other artists start at their top.
        key={debouncedSearch}
        artists={artists.data.pages.flatMap((page) => page.data)}
        chosenIds={chosenIds}
        onToggle={handleToggle}
        // After a failure it is the footer's Retry that asks again.
        onEndReached={artists.isFetchNextPageError ? undefined : () => void fetchNextPage()}
        footer={<NextPageFooter list={artists} onRetry={fetchNextPage} />}
      />
    );
  };

  return (
    <YStack flex={1} bg="background" pt={insets.top}>
      <YStack px={16} pt="4" pb="3" gap="3">
        <PageTitle
          title={t('artistSelection.title')}
          subtitle={t('artistSelection.subtitle', { count: MIN_ARTISTS })}
        />
        <SearchField value={search} onChangeText={setSearch} placeholder={t('artistSelection.searchPlaceholder')} />
      </YStack>
      {renderBody()}
      <XStack gap="2-5" px={16} pt="3" pb={footerInset + 12} borderTopWidth={1} borderColor="borderMuted">
        <Button size="lg" variant="quiet" disabled={isSaving} onPress={leave}>
          {t('artistSelection.later')}
        </Button>
        <MainButton
          flex={1}
          disabled={!canContinue}
          aria-busy={isSaving}
          onPress={handleAsyncAction(handleNext, 'artist-selection.handleNext')}
        >
          {isSaving ? t('saving') : t('artistSelection.continue', { count: chosenIds.length, min: MIN_ARTISTS })}
        </MainButton>
      </XStack>
    </YStack>
  );
}
