import { AccountScope } from '@/core/query/AccountQueryProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { AppRatingCoordinator } from '@/features/engagement/rating/AppRatingCoordinator';
import { usePushNotifications } from '@/features/notifications/push/usePushNotifications';
import { useDailyChallengeReminder } from '@/features/notifications/reminder/useDailyChallengeReminder';

/**
 * What runs unseen while somebody is signed in: pushes, the daily reminder and the rating prompt. It stands in the
 * layout of the signed-in pages, since their guard would drop the page of a notification that is opened earlier.
 */
export function AccountWatchers() {
  const userId = useSignedInUserId();
  return <AccountScope>{userId !== undefined && <Watchers userId={userId} />}</AccountScope>;
}

function Watchers({ userId }: { userId: string }) {
  usePushNotifications(userId);
  useDailyChallengeReminder(userId);
  return <AppRatingCoordinator userId={userId} />;
}
