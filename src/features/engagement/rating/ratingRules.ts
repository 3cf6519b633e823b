/*
 * Holds the rules for a rating prompt as pure functions, with the current time and path handed in.
 * Two roads lead to a prompt: enough viewed cards, or a collection that is large and old enough.
 * Either one needs a trail showing that the collector has just been with their cards, and an
 * attempt must also respect the cooldown.
 */
import { routes } from '@/core/navigation/routes';

const DAY_MS = 24 * 60 * 60 * 1000;
const PHOTOCARD_VIEW_THRESHOLD = 50;
const OWNED_PHOTOCARD_THRESHOLD = 10;
const ACCOUNT_AGE_THRESHOLD_MS = 7 * DAY_MS;
const APP_RATING_COOLDOWN_MS = 120 * DAY_MS;

export type AppRatingState = {
  viewCount: number;
  /** Enough cards have been looked at since the last attempt. */
  eligible: boolean;
  /** Milliseconds since the epoch. */
  lastAttemptAt: number | null;
};

export const emptyAppRatingState: AppRatingState = { viewCount: 0, eligible: false, lastAttemptAt: null };

/**
 * Going from 49 to 50 makes the state eligible. The count is capped there, and the flag stays set
 * until the whole state is replaced.
 */
export const recordPhotocardView = ({ viewCount, eligible, lastAttemptAt }: AppRatingState): AppRatingState => ({
  viewCount: Math.min(viewCount + 1, PHOTOCARD_VIEW_THRESHOLD),
  eligible: eligible || viewCount + 1 >= PHOTOCARD_VIEW_THRESHOLD,
  lastAttemptAt,
});

type Collector = { accountCreatedAt: Date | string | undefined; ownedPhotocards: number | undefined; now: number };

export function hasCollectionMilestone({ accountCreatedAt, ownedPhotocards = 0, now }: Collector): boolean {
  if (!accountCreatedAt || ownedPhotocards < OWNED_PHOTOCARD_THRESHOLD) return false;
  // An invalid date gives NaN here, which fails the comparison and so counts as no milestone.
  return now - new Date(accountCreatedAt).getTime() >= ACCOUNT_AGE_THRESHOLD_MS;
}

export function canAttemptAppRating(state: AppRatingState, now: number, collectionMilestoneReached = false): boolean {
  if (!state.eligible && !collectionMilestoneReached) return false;
  return state.lastAttemptAt === null || now - state.lastAttemptAt >= APP_RATING_COOLDOWN_MS;
}

/** Where a collector is, and what they have been looking at earlier in this run. */
type Trail = { path: string; hasLeftPhotocard: boolean; hasLeftLibrary: boolean };

const isPhotocardPage = (path: string) => path.startsWith('/photocards/');
/**
 * The added slashes make "/settings" and "/settings/icon" match, but not a longer name that merely
 * begins with the same letters.
 */
const isSettingsPage = (path: string) => `${path}/`.startsWith(`${routes.settings()}/`);
const MILESTONE_PAGES = [routes.home(), routes.library(), routes.activity()];

export const startTrail = (path: string): Trail => ({ path, hasLeftPhotocard: false, hasLeftLibrary: false });

export function followTrail(trail: Trail, path: string): Trail {
  // Opening a card moves the path but sets no flag, even when coming from the library. For
  // "/library", "/photocards/1", "/library", both flags are still false on the card and turn true
  // on the way back.
  if (isPhotocardPage(path)) return { ...trail, path };
  const leavesPhotocard = isPhotocardPage(trail.path);
  return {
    path,
    hasLeftPhotocard: trail.hasLeftPhotocard || leavesPhotocard,
    hasLeftLibrary: trail.hasLeftLibrary || leavesPhotocard || trail.path === routes.library(),
  };
}

/** A collector is asked after enjoying their cards, never in the middle of it. */
export function isMomentToAsk(
  { path, hasLeftPhotocard, hasLeftLibrary }: Trail,
  { eligible, hasMilestone }: { eligible: boolean; hasMilestone: boolean },
): boolean {
  if (!path || isPhotocardPage(path) || isSettingsPage(path)) return false;
  // Viewed cards allow a prompt on any page that passed the check above, while the milestone needs
  // an exact match with one of the three listed pages.
  return (eligible && hasLeftPhotocard) || (hasMilestone && hasLeftLibrary && MILESTONE_PAGES.includes(path));
}
