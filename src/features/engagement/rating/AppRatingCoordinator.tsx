/*
 * Decides when to ask for a store rating and sends the request. The path feeds a trail, and the
 * trail, the saved eligibility and the collector's counts together decide whether a timer starts.
 * When the timer fires, the saved record is checked again, the attempt is written down, and the
 * native request goes out with its outcome tracked.
 */
import { usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { APP_ENV } from '@/core/config';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useAuthStore } from '@/core/session/authStore';
import { useProfileStats } from '@/features/collectors/queries';
import { storeReview } from '@/platform/store-review';
import { useAppRatingStore } from './appRatingStore';
import { canAttemptAppRating, followTrail, hasCollectionMilestone, isMomentToAsk, startTrail } from './ratingRules';
import { trackAppRatingEvent } from './trackAppRatingEvent';

const PROMPT_DELAY_MS = 900;
const isAutomaticAppRatingEnabled = APP_ENV === 'production';

/** Shows nothing; now and then it has the store ask for a rating. Mounted anew for each account. */
export function AppRatingCoordinator({ userId }: { userId: string }) {
  useEffect(() => useAppRatingStore.getState().ensureUser(userId), [userId]);
  return isAutomaticAppRatingEnabled && <AutomaticPrompt userId={userId} />;
}

function AutomaticPrompt({ userId }: { userId: string }) {
  const path = usePathname();
  const { isForeground, networkOnline } = useNetworkStatus();
  const accountCreatedAt = useAuthStore((state) => state.user?.createdAt);
  const ownedPhotocards = useProfileStats(userId).data?.collection.have;
  const eligible = useAppRatingStore((state) => state.eligible);
  const [trail, setTrail] = useState(() => startTrail(path));
  // Setting state while rendering makes React render again at once, before the effect sees an
  // outdated trail. It ends there, because followTrail returns a trail whose path equals the
  // current one.
  if (trail.path !== path) setTrail(followTrail(trail, path));

  useEffect(() => {
    // A connection whose state isn't known yet counts as offline here.
    if (!isForeground || networkOnline !== true) return;
    const hasMilestone = hasCollectionMilestone({ accountCreatedAt, ownedPhotocards, now: Date.now() });
    if (!isMomentToAsk(trail, { eligible, hasMilestone })) return;

    const timer = setTimeout(() => {
      // Read anew, since the account or the cooldown may have changed during the delay. This
      // effect also runs before the parent's ensureUser on the first mount, so the owner has to be
      // checked here and not earlier.
      const record = useAppRatingStore.getState();
      if (record.userId !== userId || !canAttemptAppRating(record, Date.now(), hasMilestone)) return;
      // First, so that a prompt that fails isn't tried again on every page.
      record.recordAttempt();
      // The attempt has replaced the store's state with a new object, so this older snapshot still
      // tells which reason led to the prompt.
      void requestNativeAppReview(record.eligible ? 'automatic' : 'collection_milestone');
    }, PROMPT_DELAY_MS);
    // Moving to another page or to the background within the 900 ms cancels the prompt, and the
    // conditions are judged afresh.
    return () => clearTimeout(timer);
  }, [accountCreatedAt, eligible, isForeground, networkOnline, ownedPhotocards, trail, userId]);

  return null;
}

async function requestNativeAppReview(source: 'automatic' | 'collection_milestone'): Promise<void> {
  try {
    const isAvailable = await storeReview.isAvailable();
    if (isAvailable) await storeReview.request();
    trackAppRatingEvent(isAvailable ? 'app_rating_request_attempted' : 'app_rating_request_unavailable', { source });
  } catch (error) {
    trackAppRatingEvent('app_rating_request_failed', {
      error: error instanceof Error ? error.message : 'unknown_error',
      source,
    });
  }
}
