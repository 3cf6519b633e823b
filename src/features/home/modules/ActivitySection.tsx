/*
 * Shows a short extract of the latest activity and leads to the full page. One query feeds it, and
 * its result is narrowed for the signed-in viewer before anything is drawn. With entries there is
 * a list and a link to all; otherwise the same titled section holds an error, an empty note, a
 * wait for the network or skeleton rows.
 */
import { useMemo } from 'react';
import { SizableText } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import type { ActivityEntry } from '@/domain/records/feed';
import { ActivityPhotocardPreviewStrip } from '@/features/social/activity/ActivityPhotocardPreviewStrip';
import { ActivityRow } from '@/features/social/activity/ActivityRow';
import { ActivityRowSkeleton } from '@/features/social/activity/ActivityRowSkeleton';
import { isShowable, selectActivities } from '@/features/social/activity/entries';
import { useLatestActivities } from '@/features/social/activity/queries';
import { Card } from '@/ui/layout/Card';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { HomeSection } from '../HomeSection';
import { FeedModuleError } from './FeedModuleError';

const MAX_ENTRIES = 5;

/** The latest few entries of the activity, with the way to all of them. */
export function ActivitySection({ enabled }: { enabled: boolean }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const viewerId = useSignedInUserId();
  const { data, isError, isPaused, refetch } = useLatestActivities({ enabled });
  // The selector takes a list of pages, so the single result is wrapped in an array. Before there
  // is data, entries stays undefined, which is how loading is told from an empty list further
  // down.
  const entries = useMemo(() => data && selectActivities([data], viewerId).slice(0, MAX_ENTRIES), [data, viewerId]);
  const title = t('activity.title');

  // Entries are checked before the error, so a failed refetch doesn't take away a list that is
  // already there.
  if (entries?.length) {
    const openAll = () => navigate(routes.activity(), { source: 'home_activity' });
    return (
      <HomeSection title={title} action={{ label: t('activity.seeAll'), onPress: openAll }}>
        <Card mx="4" py="1">
          {entries.filter(isShowable).map((activity) => (
            <ActivityItem key={activity.id} activity={activity} />
          ))}
        </Card>
      </HomeSection>
    );
  }

  // The order matters: an error comes first, then an empty result, then a paused query. What is
  // left is loading, or a query not yet enabled, and both show three skeleton rows.
  return (
    <HomeSection title={title}>
      {isError ? (
        <FeedModuleError onRetry={refetch} />
      ) : (
        <Card mx="4" py="1">
          {entries ? (
            <SizableText p="5" color="textMuted" lineHeight="21px" text="center">
              {t('activity.empty')}
            </SizableText>
          ) : isPaused ? (
            <WaitingForNetwork onRetry={refetch} />
          ) : (
            [0, 1, 2].map((place) => <ActivityRowSkeleton key={place} />)
          )}
        </Card>
      )}
    </HomeSection>
  );
}

const ActivityItem = ({ activity }: { activity: ActivityEntry }) => (
  <ActivityRow
    activity={activity}
    trailing={<ActivityPhotocardPreviewStrip photocards={activity.photocards} size="compact" />}
  />
);
