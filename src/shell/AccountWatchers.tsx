import { AccountScope } from '@/core/query/AccountQueryProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useStatusesFollowCollection } from '@/features/collection/statuses/queries';
import { AppRatingCoordinator } from '@/features/engagement/rating/AppRatingCoordinator';
import { usePushNotifications } from '@/features/notifications/push/usePushNotifications';
import { useDailyChallengeReminder } from '@/features/notifications/reminder/useDailyChallengeReminder';

/**
 * What runs unseen while somebody is signed in: pushes, the daily reminder, the rating prompt, and the watch over the
 * collection on the device. It stands in the layout of the signed-in pages, since their guard would drop the page of a
 * notification that is opened earlier.
 */
export function AccountWatchers() {
  const userId = useSignedInUserId();
  return <AccountScope>{userId !== undefined && <Watchers userId={userId} />}</AccountScope>;
}

function Watchers({ userId }: { userId: string }) {
  usePushNotifications(userId);
  useDailyChallengeReminder(userId);
  useStatusesFollowCollection(userId);
  return <AppRatingCoordinator userId={userId} />;
}
