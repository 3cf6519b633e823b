/*
 * Decides how the card named by the route is shown: from the offline copy, alone, or within its
 * list. A screen opened without a connection gets the offline copy, whatever the context. The same
 * offline view also goes to the carousel, for a connection lost before the card is found.
 */
import { useState } from 'react';
import { YStack } from 'tamagui';
import type { PhotocardViewerSource } from '@/core/navigation/photocardViewerLink';
import { type PhotocardViewerRoute, usePhotocardViewerRoute } from '@/core/navigation/photocardViewerRoute';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { CarouselView } from './carousel/CarouselView';
import { OfflinePhotocardView, SinglePhotocardView } from './SinglePhotocardView';

/**
 * A binder wins over the context, and an album context gives 'direct'. SinglePhotocardView enables
 * the verso flip for 'direct' alone.
 */
function resolveOfflineDetailSource({ providedContext, source }: PhotocardViewerRoute): PhotocardViewerSource {
  if (source === 'binder') return 'binder';
  return providedContext?.type === 'collection' ? 'collection' : 'direct';
}

/** Without a connection ever since the screen opened. One that is lost later takes nothing off the screen. */
function useIsOpenedOffline(): boolean {
  const { isOffline, networkOnline } = useNetworkStatus();
  const [hasConnected, setHasConnected] = useState(false);
  // Setting state while rendering makes React render again at once; the guard ends that after one
  // round. Nothing sets it back, so it holds until the screen unmounts.
  if (networkOnline && !hasConnected) setHasConnected(true);
  return isOffline && !hasConnected;
}

/** A card, full screen: within the list that it was opened from, or alone. */
export function PhotocardCarouselPage() {
  const route = usePhotocardViewerRoute();
  const { initialPhotocardId, initialMemberId, providedContext: context } = route;
  const single = { photocardId: initialPhotocardId, source: resolveOfflineDetailSource(route) };
  const isOpenedOffline = useIsOpenedOffline();

  const renderCard = () => {
    if (isOpenedOffline) return <OfflinePhotocardView {...single} />;
    if (!context || context.type === 'single') return <SinglePhotocardView {...single} />;
    return (
      <CarouselView
        key={`${initialPhotocardId}:${initialMemberId ?? ''}:${JSON.stringify(context)}`}
        context={context}
        initialPhotocardId={initialPhotocardId}
        initialMemberId={initialMemberId}
        offlineView={<OfflinePhotocardView {...single} />}
      />
    );
  };

  return (
    <YStack position="relative" flex={1} bg="background">
      {renderCard()}
    </YStack>
  );
}
