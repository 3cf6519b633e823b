import { useMutation, useMutationState, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { isSignedInAs, useSignedInUserId } from '@/core/session/authStore';
import { clamp } from '@/domain/clamp';
import type { AlbumDetail, AlbumPossessionSummary } from '@/domain/records/catalogue';
import { useToast } from '@/ui/toast/useToast';
import { albumKeys } from '../../queries';
import { getQuantity, MAX_COPIES, NO_COPIES, UNKNOWN_VERSION, withQuantity } from './quantities';

/** Without a tap for so long, the earlier ones go out together. */
const PAUSE_MS = 300;
const pause = () => new Promise((resolve) => setTimeout(resolve, PAUSE_MS));

/** The quantity of a version that is expected after a tap. */
type Tap = { versionKey: string; quantity: number };

const withTaps = (summary: AlbumPossessionSummary, taps: Tap[]) =>
  taps.reduce((expected, { versionKey, quantity }) => withQuantity(expected, versionKey, quantity), summary);

/**
 * The signed-in user's copies of an album. A tap shows at once, but what is sent is reckoned from a fresh answer: the
 * numbers on screen may be older than a change on another device. A refusal is told even after the page has gone.
 */
export function useAlbumCopies({ id, publicId, possessionSummary = NO_COPIES }: AlbumDetail) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  const entries = { queryKey: albumKeys.details(publicId, userId) };
  const mutationKey = ['album-copies', id];
  const waiting = { mutationKey, status: 'pending' } as const;

  /** By version, the copies added or taken that no request has carried yet. */
  const unsent = useRef<Record<string, number>>({});
  const tappedAt = useRef(0);

  const { mutate } = useMutation({
    mutationKey,
    scope: { id: mutationKey.join(':') },
    mutationFn: async (_tap: Tap) => {
      while (performance.now() - tappedAt.current < PAUSE_MS) await pause();
      const differences = Object.entries(unsent.current).filter(([, difference]) => difference !== 0);
      unsent.current = {};
      // The tap has gone out with an earlier one, or was taken back.
      if (differences.length === 0) return undefined;

      const { data: album } = await apiClient.get<AlbumDetail>(`/albums/${pathSegment(publicId)}`);
      let summary = album.possessionSummary ?? NO_COPIES;
      for (const [versionKey, difference] of differences) {
        if (!isSignedInAs(userId ?? null)) throw new Error('The account has changed');
        const quantity = clamp(getQuantity(summary, versionKey) + difference, 0, MAX_COPIES);
        const body = { albumVersionId: versionKey === UNKNOWN_VERSION ? null : versionKey, quantity };
        summary = (await apiClient.put<AlbumPossessionSummary>(`/albums/${pathSegment(id)}/possessions`, body)).data;
      }
      return summary;
    },
    onSuccess: async (summary) => {
      if (!summary) return;
      // A read from before the change would bring back the old numbers.
      await queryClient.cancelQueries(entries);
      queryClient.setQueriesData<AlbumDetail>(entries, (album) => album && { ...album, possessionSummary: summary });
    },
    onError: () => toast({ title: t('error'), message: t('photocard.actionFailed'), preset: 'error', haptic: 'error' }),
    onSettled: () => {
      if (queryClient.isMutating({ mutationKey }) === 1) void queryClient.invalidateQueries(entries);
    },
  });

  const taps = useMutationState({ filters: waiting, select: ({ state }) => state.variables as Tap });

  return {
    copies: withTaps(possessionSummary, taps),
    addCopies: (versionKey: string, difference: number) => {
      // Not `copies`: quick taps come before the next draw.
      const earlier = queryClient.getMutationCache().findAll(waiting);
      const shown = withTaps(
        possessionSummary,
        earlier.map(({ state }) => state.variables as Tap),
      );
      tappedAt.current = performance.now();
      unsent.current[versionKey] = (unsent.current[versionKey] ?? 0) + difference;
      mutate({ versionKey, quantity: getQuantity(shown, versionKey) + difference });
    },
    readAnew: () => void queryClient.invalidateQueries(entries),
  };
}
