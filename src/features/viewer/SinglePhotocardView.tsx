import { useEffect } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { PhotocardViewerSource } from '@/core/navigation/photocardViewerLink';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useTrackPhotocardView } from '@/features/engagement/rating/useTrackPhotocardView';
import { offlineUsageTracker } from '@/features/offline/reading/offlineUsageTracker';
import { useOfflineLibrarySyncState, useOfflinePhotocard } from '@/features/offline/reading/queries';
import { usePhotocardSingle } from '@/features/photocards/queries';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { OfflinePhotocardDetail } from './details/OfflinePhotocardDetail';
import { PhotocardSlide } from './slide/PhotocardSlide';
import { ViewerErrorState } from './ViewerErrorState';

interface SinglePhotocardViewProps {
  photocardId: string;
  source: PhotocardViewerSource;
}

/** One card without a list: from the service, or without a connection from the offline copy. */
export function SinglePhotocardView(props: SinglePhotocardViewProps) {
  const { isOffline } = useNetworkStatus();
  return isOffline ? <OfflinePhotocard {...props} /> : <OnlinePhotocard {...props} />;
}

function OnlinePhotocard({ photocardId, source }: SinglePhotocardViewProps) {
  const { t } = useAppTranslation();
  const { data: photocard, error, isPending, isEnabled, refetch } = usePhotocardSingle(photocardId);
  useTrackPhotocardView({ photocardId: photocard?.id, enabled: Boolean(photocard) && !error });

  if (isPending && isEnabled) return <LoadingState />;
  if (error) return <ViewerErrorState error={error} onRetry={refetch} />;
  if (!photocard) return <ErrorState message={t('photocard.notFound')} />;
  return <PhotocardSlide photocard={photocard} enableVersoFlip={source === 'direct'} />;
}

function OfflinePhotocard({ photocardId, source }: SinglePhotocardViewProps) {
  const { t } = useAppTranslation();
  const userId = useSignedInUserId();
  const stored = useOfflinePhotocard(photocardId, userId, true);
  const syncState = useOfflineLibrarySyncState(userId, true);
  const isLoading = stored.isLoading || syncState.isLoading;
  const isShown = !isLoading && Boolean(stored.data);
  const lastCompletedAt = syncState.data?.lastCompletedAt ?? null;

  useTrackPhotocardView({ photocardId, enabled: isShown });
  useEffect(() => {
    if (isShown) void offlineUsageTracker.trackOfflineDetailOpenedOnce({ lastCompletedAt, photocardId, source });
  }, [isShown, lastCompletedAt, photocardId, source]);

  if (isLoading) return <LoadingState />;
  if (stored.data) return <OfflinePhotocardDetail photocard={stored.data} />;
  const message = lastCompletedAt
    ? t('offline.photocardUnavailable', 'This photocard is not available offline yet.')
    : t('offline.photocardSnapshotUnavailable', 'No offline photocard snapshot is available yet.');
  return <ErrorState message={message} />;
}
