import { useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useSignedInUserId } from '@/core/session/authStore';
import type { AlbumDetail, AlbumPossessionSummary } from '@/domain/records/catalogue';
import { useToast } from '@/ui/toast/useToast';
import { albumKeys } from '../../queries';
import { getQuantity, UNKNOWN_VERSION, withQuantity } from './quantities';

/** An album without a summary gives nothing, which leaves its cache entry as it is. */
const showQuantity = (album: AlbumDetail | undefined, versionKey: string, quantity: number) =>
  album?.possessionSummary && {
    ...album,
    possessionSummary: withQuantity(album.possessionSummary, versionKey, quantity),
  };

/** Stores the number of copies of one version. The cached album shows it at once; a refusal is told even after the page has gone. */
export function useSetAlbumPossessionQuantity({ id, publicId }: Pick<AlbumDetail, 'id' | 'publicId'>) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  const entries = { queryKey: albumKeys.details(publicId, userId) };

  return useMutation({
    mutationFn: async ({ versionKey, quantity }: { versionKey: string; quantity: number }) => {
      const body = { albumVersionId: versionKey === UNKNOWN_VERSION ? null : versionKey, quantity };
      const { data } = await apiClient.put<AlbumPossessionSummary>(`/albums/${pathSegment(id)}/possessions`, body);
      return data;
    },
    onMutate: async ({ versionKey, quantity }) => {
      await queryClient.cancelQueries(entries);
      const before = queryClient.getQueriesData<AlbumDetail>(entries);
      queryClient.setQueriesData<AlbumDetail>(entries, (album) => showQuantity(album, versionKey, quantity));
      return before;
    },
    onSuccess: (possessionSummary) => {
      queryClient.setQueriesData<AlbumDetail>(entries, (album) => album && { ...album, possessionSummary });
    },
    onError: (_, { versionKey }, before = []) => {
      // Only this version goes back: another may have been saved meanwhile.
      for (const [queryKey, earlier] of before) {
        const quantity = getQuantity(earlier?.possessionSummary, versionKey);
        queryClient.setQueryData<AlbumDetail>(queryKey, (album) => showQuantity(album, versionKey, quantity));
      }
      toast({ title: t('error'), message: t('photocard.actionFailed'), preset: 'error', haptic: 'error' });
    },
    onSettled: handleAsyncAction(() => queryClient.invalidateQueries(entries), 'use-album-possession.queryClient'),
  });
}
