/*
 * Shows the collector's binders as a recycled list, with the title above them and the goals and
 * counts below. All of its data comes from `useLibrary`, whose `refresh` serves both the pull
 * gesture and the retry after an error. Being offline locks the create button, changes the text
 * for an empty list and moves the sync banner from below the list to its top.
 */
import { LegendList } from '@legendapp/list/react-native';
import CloudOff from 'lucide-react-native/icons/cloud-off';
import LibraryBig from 'lucide-react-native/icons/library-big';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet } from 'react-native';
import { YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { ProfileDashboardGrid } from '@/features/collectors/ProfileDashboardGrid';
import { OfflineSyncBanner } from '@/features/offline/banner/OfflineSyncBanner';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { EmptyState } from '@/ui/states/EmptyState';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { BinderListItem } from './BinderListItem';
import { LibraryGoals } from './goals/LibraryGoals';
import { LibraryHeading } from './LibraryHeading';
import { useLibrary } from './useLibrary';

/** The tab of the collector's binders, goals and counts. */
export function LibraryPage() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // `binders` may be undefined, which is not the same as an empty list; `NoBinders` is told which
  // of the two it is.
  const { userId, binders, stats, isOffline, isLoading, isError, refresh } = useLibrary();
  const { isRefreshing, triggerRefresh } = useRefreshControl(refresh);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  // Loading and errors replace the whole page, so the goals and counts are hidden then too.
  if (isLoading) return <LoadingState message={null} />;
  if (isError) return <ErrorState message={t('binder.loadError')} onRetry={triggerRefresh} />;

  // One handler for both ways to create a binder, the button in the heading and the one in the
  // empty state.
  const createBinder = handleAsyncAction(async () => navigate(routes.createBinder()), 'library.handleCreatePress');

  // Header and footer belong to the list and scroll with it. They are therefore shown with an
  // empty list as well, around `NoBinders`.
  const header = (
    <YStack pt="3" pb="2" gap="2">
      {isOffline ? <OfflineSyncBanner isOffline mb="2" /> : null}
      <LibraryHeading title={t('binder.myBinders')} level={1} isLocked={isOffline} onCreate={createBinder} />
    </YStack>
  );

  // The counts appear only once `stats` is there. A press on one does nothing without a `userId`,
  // as the route needs it.
  const footer = (
    <YStack py="5" gap="4">
      <LibraryGoals isOffline={isOffline} />
      {stats ? (
        <YStack gap="1">
          <SectionHeader title={t('profile.collectionStats')} />
          <ProfileDashboardGrid
            stats={stats}
            isLoading={false}
            onStatPress={(status) => userId && navigate(routes.profileCollection(userId, status))}
          />
        </YStack>
      ) : null}
    </YStack>
  );

  // With `recycleItems` a row is handed another binder instead of being mounted anew, so local
  // state in `BinderListItem` would carry over from one binder to the next. Of the two sync
  // banners only one is mounted at a time: offline the one in the header, otherwise the one below
  // the list, which doesn't scroll away.
  return (
    <YStack flex={1}>
      <LegendList
        style={styles.list}
        contentContainerStyle={styles.content}
        data={binders ?? []}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <BinderListItem binder={item} />}
        estimatedItemSize={92}
        recycleItems
        showsVerticalScrollIndicator={false}
        refreshControl={refreshControl}
        ListHeaderComponent={header}
        ListFooterComponent={footer}
        ListEmptyComponent={
          <NoBinders isOffline={isOffline} areKnown={binders !== undefined} onCreate={createBinder} />
        }
      />
      {isOffline ? null : <OfflineSyncBanner isOffline={false} mx="4" my="2" />}
    </YStack>
  );
}

interface NoBindersProps {
  isOffline: boolean;
  /**
   * True once a list of binders is there, even an empty one.
   */
  areKnown: boolean;
  onCreate: () => void;
}

/**
 * Tells three cases apart: online with no binders, offline with a list known to be empty, and
 * offline with no list to go by.
 */
function NoBinders({ isOffline, areKnown, onCreate }: NoBindersProps) {
  const { t } = useAppTranslation();
  if (!isOffline) {
    // Only this case offers a button, since creating is locked while offline.
    const action = { label: t('binder.createFirst'), icon: Plus, onPress: onCreate };
    return <EmptyState icon={LibraryBig} title={t('binder.emptyTitle')} text={t('binder.empty')} action={action} />;
  }
  if (areKnown) return <EmptyState icon={LibraryBig} title={t('binder.emptyOfflineTitle')} text={t('binder.empty')} />;
  return (
    <EmptyState icon={CloudOff} title={t('offline.libraryUnavailableTitle')} text={t('offline.bindersUnavailable')} />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  // In the browser, the list doesn't read `paddingHorizontal`.
  content: { paddingLeft: 16, paddingRight: 16 },
});
