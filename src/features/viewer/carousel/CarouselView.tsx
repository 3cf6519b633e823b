import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { hasStatus } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useUserPhotocardStatuses } from '@/features/collection/statuses/queries';
import { useTrackPhotocardView } from '@/features/engagement/rating/useTrackPhotocardView';
import type { PhotocardList } from '@/features/photocards/lists/photocardList';
import { useToast } from '@/ui/toast/useToast';
import { SinglePhotocardView } from '../SinglePhotocardView';
import { LoadingSlide } from '../slide/LoadingSlide';
import { ViewerErrorState } from '../ViewerErrorState';
import { PhotocardViewer } from './PhotocardViewer';
import { type CarouselLink, usePhotocardCarousel } from './usePhotocardCarousel';
import { usePhotocardViewerController } from './usePhotocardViewerController';

function usePageFailureToast(list: PhotocardList, enabled: boolean) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const failedAt = list.isFetchNextPageError || list.isFetchPreviousPageError ? list.errorUpdatedAt : 0;
  // A list from the cache may bring the failure of an earlier visit.
  const toldAt = useRef(failedAt);

  const tell = useEffectEvent(() => {
    if (enabled) toast({ title: t('collection.paginationError'), preset: 'error' });
  });
  useEffect(() => {
    if (failedAt <= toldAt.current) return;
    toldAt.current = failedAt;
    tell();
  }, [failedAt]);
}

/** Whether the card has just been taken out of the collector's own list. */
function useHasLeftList({ context, initialPhotocardId }: CarouselLink): boolean {
  const userId = useSignedInUserId();
  const status = context.type === 'collection' && context.userId === userId ? context.status : undefined;
  const { data } = useUserPhotocardStatuses(status && initialPhotocardId);
  return status !== undefined && data?.quantities[status] === 0;
}

interface CarouselViewProps extends CarouselLink {
  /** Stands in when the connection is lost before the card is found. */
  offlineView: ReactNode;
}

/** The initial card within its list. Once the card is found, neither a failure nor a lost connection takes it away. */
export function CarouselView({ offlineView, ...link }: CarouselViewProps) {
  const { isOffline } = useNetworkStatus();
  const hasLeft = useHasLeftList(link);
  const { list, viewerItems, initialIndex, totalCount, isInitialLoading } = usePhotocardCarousel(link, hasLeft);
  const controller = usePhotocardViewerController(viewerItems, initialIndex, list);
  const { activeItem } = controller;
  useTrackPhotocardView({ photocardId: activeItem?.photocardId, enabled: activeItem !== undefined });
  usePageFailureToast(list, activeItem !== undefined);

  if (activeItem) {
    return <PhotocardViewer viewerController={controller} activeKey={activeItem.key} totalCount={totalCount} />;
  }
  if (isOffline) return offlineView;
  if (isInitialLoading) return <LoadingSlide />;
  // A link that the service refuses has no list, however often it is asked. The card alone may still be there.
  if (list.error && !hasStatus(list.error, 400)) return <ViewerErrorState error={list.error} onRetry={list.refetch} />;
  return <SinglePhotocardView photocardId={link.initialPhotocardId} source="direct" />;
}
