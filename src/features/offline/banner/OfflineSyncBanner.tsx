import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useHdEnabled } from '../hd/offlineHdStore';
import { useOfflineHdProgress, useOfflinePreparationState } from '../preparation/coordinator';
import { inspectOfflineLibraryAvailability, prepareOfflineLibraryFromPage } from '../preparation/runtime';
import { BannerCard, type BannerPlace } from './BannerCard';
import { buildBannerModel } from './bannerModel';
import { useBannerVisibility } from './useBannerVisibility';
import { useIsAhead } from './useIsAhead';

type BannerProps = BannerPlace & { isOffline: boolean };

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

function AccountBanner({ userId, ...props }: BannerProps & { userId: string }) {
  const { isOffline } = props;
  const { isForeground, networkOnline, networkType } = useNetworkStatus();
  const isInFront = useIsFocused() && isForeground && networkOnline === true;
  const standard = useOfflinePreparationState(userId);
  const hd = useOfflineHdProgress(useHdEnabled(userId) ? userId : undefined);
  const isWaiting = useIsAhead(standard?.retryAt ?? null);
  const isBehind = standard?.phase === 'paused' && !isWaiting;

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

  useEffect(() => {
    if (isInFront && isBehind) prepareOfflineLibraryFromPage().catch(() => {});
  }, [isInFront, isBehind]);

  const model = buildBannerModel({ isOffline, isOnWifi: networkType === 'WIFI', standard, hd });
  // What has happened behind another page, such as a pause, is over a moment after the way back.
  const isVisible = useBannerVisibility(model && (isOffline || isInFront) ? model.mode : 'hidden');

  return model && isVisible ? <BannerCard model={model} {...props} /> : null;
}
