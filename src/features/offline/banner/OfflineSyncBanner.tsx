import { useIsFocused } from 'expo-router';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useHdEnabled } from '../hd/offlineHdStore';
import { useOfflineHdProgress, useOfflinePreparationState } from '../preparation/coordinator';
import { BannerCard, type BannerPlace } from './BannerCard';
import { buildBannerModel } from './bannerModel';
import { useBannerVisibility } from './useBannerVisibility';
import { useCopyUpkeep } from './useCopyUpkeep';

type BannerProps = BannerPlace & {
  isOffline: boolean;
  /** Keeps the copy up to date without a word. */
  isSilent?: boolean;
};

/**
 * Tells how far the signed-in user's offline copy has come, and keeps the copy up to date.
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
  const isOnWifi = networkType === 'WIFI';
  // Large pictures that were stopped go on by themselves. Those that fail would have the whole copy read at every visit.
  const isHdStopped = isOnWifi && standard?.phase === 'ready' && hd?.phase === 'paused' && !hd.retryAt;
  useCopyUpkeep(userId, isHdStopped ? hd : standard, isInFront);
  const model = buildBannerModel({ isOffline, isOnWifi, standard, hd });
  // What has happened behind another page, such as a pause, is over a moment after the way back.
  const isVisible = useBannerVisibility(model && (isOffline || isInFront) ? model.mode : 'hidden');

  return model && isVisible && !isSilent ? <BannerCard model={model} {...props} /> : null;
}
