/*
 * Reads a card's pictures from the offline database and lays them over the record. A subscription
 * makes the query read again when the user's offline images change, and the merged card goes back
 * to the caller.
 */
import { skipToken, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo } from 'react';
import { openOfflineDatabase } from '@/core/database/offlineDatabase';
import { subscribeOfflineImageChanges } from '@/core/offline/imageChanges';
import { deviceNetworkMode } from '@/core/query/deviceQuery';
import type { Photocard } from '@/domain/records/photocards';
import {
  overlayLocalImageUrls,
  readCollectionDetailCachedImages,
} from '@/features/offline/images/cachedCollectionImages';

/**
 * The start that the card's query keys share. Invalidation matches by prefix, so it needs no
 * picture URLs.
 */
const getCardKey = (userId: string | undefined, photocardId: string) => [
  'photocard-detail-images',
  userId,
  photocardId,
];

/** The card with the pictures that lie on the device in place of the service's; unchanged while none are known. */
export function usePhotocardDetailImages(
  photocard: Photocard,
  userId: string | undefined,
  enabled: boolean,
): Photocard {
  const queryClient = useQueryClient();
  const { id, imageVariants, imageVersoVariants } = photocard;

  // A new large picture changes the key and so starts a new read. Without a user, `skipToken`
  // keeps the query from running.
  const { data: images } = useQuery({
    queryKey: [...getCardKey(userId, id), imageVariants?.large, imageVersoVariants?.large],
    queryFn: userId ? async () => readCollectionDetailCachedImages(await openOfflineDatabase(), id, userId) : skipToken,
    enabled,
    networkMode: deviceNetworkMode,
    staleTime: 0,
    refetchOnMount: 'always',
    retry: false,
  });

  useEffect(() => {
    if (!enabled) return;
    return subscribeOfflineImageChanges((changedUserId) => {
      if (changedUserId === userId) void queryClient.invalidateQueries({ queryKey: getCardKey(userId, id) });
    });
  }, [enabled, id, queryClient, userId]);

  // `enabled` is tested again because a disabled query still hands out what it has cached.
  return useMemo(
    () => (enabled && images ? overlayLocalImageUrls(photocard, images) : photocard),
    [enabled, images, photocard],
  );
}
