import { noop, useQueryClient } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import { albumQueryOptions, artistQueryOptions, memberQueryOptions } from './queries';

/** A younger record is opened as it is. */
const staleTime = 60_000;

/**
 * Opens the page of an artist, album or member while its record is already on its way. `source` names the control, for
 * analytics. A failure is left to the page, which asks again and says so.
 */
export function useDetailPrefetchIntent() {
  const queryClient = useQueryClient();
  const navigate = useNavigateIntent();
  const userId = useSignedInUserId();

  return useMemo(
    () => ({
      openArtist: (publicId: string, source: string) => {
        queryClient.query({ ...artistQueryOptions(publicId, true), staleTime }).catch(noop);
        navigate(routes.artist(publicId), { source });
      },
      openAlbum: (publicId: string, source: string) => {
        queryClient.query({ ...albumQueryOptions(publicId, userId, true), staleTime }).catch(noop);
        navigate(routes.album(publicId), { source });
      },
      openMember: (publicId: string, source: string) => {
        queryClient.query({ ...memberQueryOptions(publicId, true), staleTime }).catch(noop);
        navigate(routes.member(publicId), { source });
      },
    }),
    [queryClient, navigate, userId],
  );
}
