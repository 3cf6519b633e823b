import { YStack } from 'tamagui';
import type { PhotocardViewerSource } from '@/core/navigation/photocardViewerLink';
import { type PhotocardViewerRoute, usePhotocardViewerRoute } from '@/core/navigation/photocardViewerRoute';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { CarouselView } from './carousel/CarouselView';
import { SinglePhotocardView } from './SinglePhotocardView';

function resolveOfflineDetailSource({ providedContext, source }: PhotocardViewerRoute): PhotocardViewerSource {
  if (source === 'binder') return 'binder';
  return providedContext?.type === 'collection' ? 'collection' : 'direct';
}

/** A card, full screen: within the list that it was opened from, or alone. */
export function PhotocardCarouselPage() {
  const route = usePhotocardViewerRoute();
  const { initialPhotocardId, initialMemberId, providedContext: context } = route;
  const { isOffline } = useNetworkStatus();

  return (
    <YStack position="relative" flex={1} bg="background">
      {isOffline || !context || context.type === 'single' ? (
        <SinglePhotocardView photocardId={initialPhotocardId} source={resolveOfflineDetailSource(route)} />
      ) : (
        <CarouselView
          key={`${initialPhotocardId}:${initialMemberId ?? ''}:${JSON.stringify(context)}`}
          context={context}
          initialPhotocardId={initialPhotocardId}
          initialMemberId={initialMemberId}
        />
      )}
    </YStack>
  );
}
