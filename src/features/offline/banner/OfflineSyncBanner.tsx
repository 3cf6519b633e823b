import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useHdEnabled } from '../hd/offlineHdStore';
import { useOfflineHdProgress, useOfflinePreparationState } from '../preparation/coordinator';
import { inspectOfflineLibraryAvailability, prepareOfflineLibraryFromPage } from '../preparation/runtime';
import { BannerCard, type BannerPlace } from './BannerCard';
import { buildBannerModel } from './bannerModel';
import { useBannerVisibility } from './useBannerVisibility';
import { useIsAhead } from './useIsAhead';

const FIRST_PAUSE_MS = 30_000;
const NO_STOP = { completed: -1, fruitless: 0 };

type BannerProps = BannerPlace & {
  isOffline: boolean;
  /** Keeps the copy up to date without a word. */
  isSilent?: boolean;
};

/**
 * Tells how far the signed-in user's offline copy has come, and keeps the copy up to date while the page is in front.
 * With nothing to say it takes no space, nor do its margins.
 *
 * With a connection it comes and goes by itself. Place it where nothing moves for that, such as below a list.
 */
export function OfflineSyncBanner({ enabled = true, ...props }: BannerProps & { enabled?: boolean }) {
  const userId = useSignedInUserId();
  return enabled && userId ? <AccountBanner key={userId} userId={userId} {...props} /> : null;
}

function AccountBanner({ userId, isSilent = false, ...props }: BannerProps & { userId: string }) {
  const { isOffline } = props;
  const { isForeground, networkOnline, networkType } = useNetworkStatus();
  const isInFront = useIsFocused() && isForeground && networkOnline === true;
  const standard = useOfflinePreparationState(userId);
  const hd = useOfflineHdProgress(useHdEnabled(userId) ? userId : undefined);
  const isWaiting = useIsAhead(standard?.retryAt ?? null);
  const isComplete = standard?.phase === 'ready';
  const hasFailed = standard?.phase === 'error';
  const isUnfinished = (hasFailed || standard?.phase === 'paused') && !isWaiting;

  // Failures of either step come back as the state that is shown here.
  useEffect(() => {
    let isMounted = true;
    inspectOfflineLibraryAvailability(userId)
      .catch(() => {})
      .then(() => (isMounted ? prepareOfflineLibraryFromPage() : undefined))
      .catch(() => {});
    return () => {
      isMounted = false;
    };
  }, [userId]);

  const lastStop = useRef(NO_STOP);
  /** None for a pause, unless the run before has come as far. */
  const getPatience = useEffectEvent(() => {
    const completed = standard?.completed ?? 0;
    const { completed: farthest, fruitless } = lastStop.current;
    lastStop.current =
      completed > farthest ? { completed, fruitless: 0 } : { completed: farthest, fruitless: fruitless + 1 };
    const pauses = lastStop.current.fruitless + (hasFailed ? 1 : 0);
    return pauses === 0 ? 0 : FIRST_PAUSE_MS * 2 ** (pauses - 1);
  });

  // Whoever stays on the page need not ask for it. What stops at the same place every time is tried ever more seldom.
  useEffect(() => {
    if (!isInFront || isComplete) lastStop.current = NO_STOP;
    if (!isInFront || !isUnfinished) return;
    const timer = setTimeout(() => prepareOfflineLibraryFromPage().catch(() => {}), getPatience());
    return () => clearTimeout(timer);
  }, [isComplete, isInFront, isUnfinished]);

  const model = buildBannerModel({ isOffline, isOnWifi: networkType === 'WIFI', standard, hd });
  // What has happened behind another page, such as a pause, is over a moment after the way back.
  const isVisible = useBannerVisibility(model && (isOffline || isInFront) ? model.mode : 'hidden');

  return model && isVisible && !isSilent ? <BannerCard model={model} {...props} /> : null;
}
