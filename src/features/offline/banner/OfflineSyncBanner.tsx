import { useEffect } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useHdEnabled } from '../hd/offlineHdStore';
import { useOfflineHdProgress, useOfflinePreparationState } from '../preparation/coordinator';
import { inspectOfflineLibraryAvailability, prepareOfflineLibraryFromPage } from '../preparation/runtime';
import { BannerCard, type BannerMargins } from './BannerCard';
import { buildBannerModel } from './bannerModel';
import { useBannerVisibility } from './useBannerVisibility';

type BannerProps = BannerMargins & { isOffline: boolean };

/**
 * Tells how far the signed-in user's offline copy has come, and has it brought up to date when it mounts. With nothing
 * to say it takes no space, nor do its margins.
 */
export function OfflineSyncBanner({ enabled = true, ...props }: BannerProps & { enabled?: boolean }) {
  const userId = useSignedInUserId();
  return enabled && userId ? <AccountBanner key={userId} userId={userId} {...props} /> : null;
}

function AccountBanner({ userId, ...props }: BannerProps & { userId: string }) {
  const { networkType } = useNetworkStatus();
  const standard = useOfflinePreparationState(userId);
  const hd = useOfflineHdProgress(useHdEnabled(userId) ? userId : undefined);
  const model = buildBannerModel({ isOffline: props.isOffline, isOnWifi: networkType === 'WIFI', standard, hd });
  const isVisible = useBannerVisibility(model?.mode ?? 'hidden');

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

  return model && isVisible ? <BannerCard model={model} {...props} /> : null;
}
