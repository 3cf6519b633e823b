import { useMutation, useQueryClient } from '@tanstack/react-query';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { queryKeysV3 } from '@/core/query/keys';
import type { Profile } from '@/domain/records/profiles';
import { toggleId } from '@/ui/choices/toggleId';
import { getBiasIds, getStanIds, withBiases, withStans } from './favourites';
import { invalidateStansFeed } from './invalidateStansFeed';
import { profileApi } from './profileApi';
import { useProfile } from './queries';

/** Replaces the signed-in user's favourite artists by `artistIds`; the first is the dearest. */
export function useUpdateProfileStans() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: ({ artistIds }: { artistIds: string[] }) => profileApi.updateStans(artistIds),
    // Not awaited: the change is saved, whatever becomes of the new reads. The statistics lie under the same key.
    onSuccess: handleAsyncAction(
      () => queryClient.invalidateQueries({ queryKey: queryKeysV3.profile.all() }),
      'use-update-profile-stans.queryClient',
    ),
  });
}

/** The hearts of the signed-in user. A toggle shows at once and turns back when refused; before the profile is there, it does nothing. */
export function useProfileActions() {
  const { data: profile } = useProfile();
  const stans = useFavouriteToggle('stans', profile?.id);
  const biases = useFavouriteToggle('biases', profile?.id);

  return {
    toggleStan: stans.toggle,
    toggleBias: biases.toggle,
    isStanning: (artistId: string) => profile?.stans.some((stan) => stan.artistId === artistId) ?? false,
    isBiasing: (memberId: string) => profile?.biases.some((bias) => bias.memberId === memberId) ?? false,
    isLoading: stans.isPending || biases.isPending,
  };
}

const FAVOURITES = 'profile-favourites';

const kinds = {
  stans: { getIds: getStanIds, withIds: withStans, send: (ids: string[]) => profileApi.updateStans(ids) },
  biases: { getIds: getBiasIds, withIds: withBiases, send: (ids: string[]) => profileApi.updateBiases(ids) },
};

type Toggle = {
  /** The complete list. */
  ids: string[];
  /** What the service holds. Toggles that wait for each other share it, so that the last knows what to go back to. */
  saved: { profile: Profile };
};

function useFavouriteToggle(kind: keyof typeof kinds, profileId: string | undefined) {
  const { getIds, withIds, send } = kinds[kind];
  const queryClient = useQueryClient();
  const queryKey = queryKeysV3.profile.detail(profileId);
  const mutationKey = [FAVOURITES, kind];
  const refetch = handleAsyncAction(
    () => queryClient.invalidateQueries({ queryKey }),
    'use-profile-actions.queryClient',
  );

  const { mutate, isPending } = useMutation({
    mutationKey,
    // One after the other: each request carries the whole list, so an older one must never arrive last.
    scope: { id: mutationKey.join(':') },
    mutationFn: ({ ids }: Toggle) => send(ids),
    onSuccess: (_, { ids, saved }) => {
      saved.profile = withIds(saved.profile, ids);
    },
    onError: (_, { saved }) => {
      // The list of a waiting toggle holds this change too, and may yet save it.
      if (queryClient.isMutating({ mutationKey }) > 1) return;
      queryClient.setQueryData<Profile>(queryKey, (profile) => profile && { ...profile, [kind]: saved.profile[kind] });
    },
    onSettled: () => {
      if (kind === 'stans' && queryClient.isMutating({ mutationKey }) === 1) void invalidateStansFeed(queryClient);
      // An earlier read would take back the hearts that are still on their way.
      if (queryClient.isMutating({ mutationKey: [FAVOURITES] }) === 1) refetch();
    },
  });

  const toggle = (id: string) => {
    const profile = queryClient.getQueryData<Profile>(queryKey);
    if (!profile) return;
    const ahead = queryClient.getMutationCache().find<void, Error, Toggle>({ mutationKey, status: 'pending' });
    const ids = toggleId(getIds(profile), id);

    void queryClient.cancelQueries({ queryKey });
    queryClient.setQueryData(queryKey, withIds(profile, ids));
    mutate({ ids, saved: ahead?.state.variables?.saved ?? { profile } });
  };

  return { toggle, isPending };
}
