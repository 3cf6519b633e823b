/*
 * Lays out a loaded profile inside the badge grid, whose header carries all that isn't a badge: a
 * notice of failure, the collector's header, the tabs and the first tab's sections. The tab
 * arrives as a prop; choosing another writes it to the route, from where the page passes it back
 * down. Pulling to refresh combines the caller's reload with the queries that belong to the
 * children. The report sheet sits beside the grid and is opened from the header through local
 * state.
 */
import { useQueryClient } from '@tanstack/react-query';
import { router } from 'expo-router';
import { useState } from 'react';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { queryKeysV3 } from '@/core/query/keys';
import type { Profile, ProfileStatistics } from '@/domain/records/profiles';
import { UserReportSheet } from '@/features/chat/reports/UserReportSheet';
import { getBiasIds, getStanIds } from '@/features/collectors/favourites';
import { ProfileDashboardGrid } from '@/features/collectors/ProfileDashboardGrid';
import { playSelectionHaptic } from '@/platform/haptics';
import { SegmentedTabs } from '@/ui/choices/SegmentedTabs';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { PagedListFooter } from '@/ui/states/PagedListFooter';
import { BadgeGrid } from '../badges/BadgeGrid';
import { ProfileHeader } from './header/ProfileHeader';
import { ProfileBindersList } from './ProfileBindersList';
import { ProfileFavorites } from './ProfileFavorites';

/**
 * The order here is the order on screen. The values also end the translation keys of the labels
 * and are written to the route as they are, so renaming one touches both.
 */
const TABS = ['profile', 'achievements'] as const;
type ProfileTab = (typeof TABS)[number];

interface ProfilePageContentProps {
  profile: Profile;
  /**
   * Undefined until a first read succeeds; the header and the dashboard both accept that.
   */
  stats: ProfileStatistics | undefined;
  isStatsLoading: boolean;
  isOwnProfile: boolean;
  /** The last read of the profile or of its statistics has failed: what is shown may be old. */
  hasFailed: boolean;
  /**
   * Not changed here: a new choice goes out through router.setParams and returns as this prop.
   */
  tab: ProfileTab;
  /** Reads the profile and its statistics again. */
  onRefresh: () => Promise<unknown>;
}

/** The page is one list: its items are the badges, and everything else is its header. */
export function ProfilePageContent(props: ProfilePageContentProps) {
  const { profile, stats, isStatsLoading, isOwnProfile, hasFailed, tab, onRefresh } = props;
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const queryClient = useQueryClient();
  const [isReportOpen, setIsReportOpen] = useState(false);

  // The binders and badges are loaded further down, so they are reached through the cache by key.
  // Only active queries are read: one that no mounted component is using is left alone and costs
  // no request. The exact match keeps longer keys with the same beginning out of it. The promise
  // ends when all the reads have.
  const { isRefreshing, triggerRefresh } = useRefreshControl(() =>
    Promise.all([
      onRefresh(),
      ...[queryKeysV3.binders.user(profile.id), queryKeysV3.userBadges.user(profile.id)].map((queryKey) =>
        queryClient.refetchQueries({ queryKey, exact: true, type: 'active' }),
      ),
    ]),
  );
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  // The footer component serves as a notice at the top: with isLoading fixed at false it has only
  // a failure to report, and its retry reads the profile and statistics but not the binders or
  // badges. On the achievements tab the favourites, dashboard and binders are unmounted, while the
  // header and tabs remain above the badges. One's own profile gets no report sheet.
  return (
    <>
      <BadgeGrid
        userId={profile.id}
        showBadges={tab === 'achievements'}
        refreshControl={refreshControl}
        ListHeaderComponent={
          <YStack px="4" pt="3" gap="4">
            <PagedListFooter isLoading={false} isError={hasFailed} onRetry={onRefresh} />
            <ProfileHeader
              profile={profile}
              stats={stats}
              isOwnProfile={isOwnProfile}
              onReportPress={() => setIsReportOpen(true)}
            />
            <ProfileTabs activeTab={tab} onTabChange={(next) => router.setParams({ tab: next })} />
            {tab === 'profile' && (
              <YStack gap="3">
                <ProfileDashboardGrid
                  stats={stats}
                  isLoading={isStatsLoading}
                  onStatPress={(status) => navigate(routes.profileCollection(profile.id, status))}
                />
                <ProfileFavorites title={t('profile.stans')} type="artist" ids={getStanIds(profile)} />
                <ProfileFavorites
                  title={t('settings.account.profile.biases')}
                  type="member"
                  ids={getBiasIds(profile)}
                />
                <ProfileBindersList userId={profile.id} />
              </YStack>
            )}
          </YStack>
        }
      />
      {!isOwnProfile && (
        <UserReportSheet reportedUserId={profile.id} open={isReportOpen} onOpenChange={setIsReportOpen} />
      )}
    </>
  );
}

/**
 * Holds no selection of its own: the highlighted tab changes once the route's parameter has come
 * back as activeTab.
 */
function ProfileTabs({ activeTab, onTabChange }: { activeTab: ProfileTab; onTabChange: (tab: ProfileTab) => void }) {
  const { t } = useAppTranslation();
  return (
    <SegmentedTabs
      tabs={TABS.map((value) => ({ value, label: t(`profile.tabs.${value}`) }))}
      value={activeTab}
      onChange={(tab) => {
        playSelectionHaptic();
        onTabChange(tab);
      }}
    />
  );
}
