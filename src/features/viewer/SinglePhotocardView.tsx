/*
 * Shows one card without its list, either from the service or from the copy on the device. The
 * online view goes over to the offline one when it has no card and the connection is gone. Both
 * report a view to the same tracker, but not before there is a card to show.
 */
import { useEffect } from 'react';
import { hasStatus } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { PhotocardViewerSource } from '@/core/navigation/photocardViewerLink';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useTrackPhotocardView } from '@/features/engagement/rating/useTrackPhotocardView';
import { offlineUsageTracker } from '@/features/offline/reading/offlineUsageTracker';
import { useOfflineLibrarySyncState, useOfflinePhotocard } from '@/features/offline/reading/queries';
import { usePhotocardSingle } from '@/features/photocards/queries';
import { ErrorState } from '@/ui/states/ErrorState';
import { OfflinePhotocardDetail } from './details/OfflinePhotocardDetail';
import { LoadingSlide } from './slide/LoadingSlide';
import { PhotocardSlide } from './slide/PhotocardSlide';
import { ViewerErrorState } from './ViewerErrorState';

interface SinglePhotocardViewProps {
  photocardId: string;
  source: PhotocardViewerSource;
}

/** One card without a list. Once it shows, a lost connection leaves it as it is. */
export function SinglePhotocardView({ photocardId, source }: SinglePhotocardViewProps) {
  const { t } = useAppTranslation();
  const { isOffline } = useNetworkStatus();
  const { data, error, isPending, isEnabled, refetch } = usePhotocardSingle(photocardId);
  // A card that is known stays through a failure, unless the service has lost it.
  const photocard = hasStatus(error, 404) ? undefined : data;
  // Hooks must run on each render, so this one stands before the early returns and is switched by
  // its flag.
  useTrackPhotocardView({ photocardId: photocard?.id, enabled: photocard !== undefined });

  if (photocard) return <PhotocardSlide photocard={photocard} enableVersoFlip={source === 'direct'} />;
  // Asked before the pending state: a query that waits for the network stays pending, and the
  // loading slide would stay with it.
  if (isOffline) return <OfflinePhotocardView photocardId={photocardId} source={source} />;
  // A disabled query is pending too, though nothing is on its way. Without isEnabled it would load
  // forever; now it ends at the message below.
  if (isPending && isEnabled) return <LoadingSlide />;
  if (error) return <ViewerErrorState error={error} onRetry={refetch} />;
  return <ErrorState message={t('photocard.notFound')} />;
}

/** One card from the offline copy. */
export function OfflinePhotocardView({ photocardId, source }: SinglePhotocardViewProps) {
  const { t } = useAppTranslation();
  const userId = useSignedInUserId();
  const stored = useOfflinePhotocard(photocardId, userId, true);
  const syncState = useOfflineLibrarySyncState(userId, true);
  const isLoading = stored.isLoading || syncState.isLoading;
  // Waits for the sync state as well, so that the usage event does not go out with a null that
  // merely means "still loading".
  const isShown = !isLoading && Boolean(stored.data);
  // Null once loading is over means that no completed sync is known.
  const lastCompletedAt = syncState.data?.lastCompletedAt ?? null;

  useTrackPhotocardView({ photocardId, enabled: isShown });
  useEffect(() => {
    if (isShown) void offlineUsageTracker.trackOfflineDetailOpenedOnce({ lastCompletedAt, photocardId, source });
  }, [isShown, lastCompletedAt, photocardId, source]);

  if (isLoading) return <LoadingSlide />;
  if (stored.data) return <OfflinePhotocardDetail photocard={stored.data} />;
  // After a completed sync the copy exists but lacks this card; without one there is no copy to
  // look in.
  const message = lastCompletedAt ? t('offline.photocardUnavailable') : t('offline.photocardSnapshotUnavailable');
  return <ErrorState message={message} />;
}
