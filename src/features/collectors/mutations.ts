import { useMutation, useMutationState, useQueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { isSignedInAs } from '@/core/session/authStore';
import type { Profile } from '@/domain/records/profiles';
import { getBiasIds, getStanIds, withBiases, withStans } from './favourites';
import { invalidateFavouriteLists } from './invalidateFavouriteLists';
import { profileApi } from './profileApi';
import { useProfile } from './queries';

/** Replaces the signed-in user's favourite artists by `artistIds`; the first is the dearest. */
export function useUpdateProfileStans() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: ({ artistIds }: { artistIds: string[] }) => profileApi.updateStans(artistIds),
    // Not awaited: the change is saved, whatever becomes of the new reads. The statistics lie under the same key.
    onSuccess: () => void queryClient.invalidateQueries({ queryKey: queryKeysV3.profile.all() }),
  });
}

/**
 * The hearts of the signed-in user. A toggle shows at once and turns back when refused. While the profile isn't there
 * nobody knows which way it would turn: it then asks for the profile instead.
 */
export function useProfileActions() {
  const stans = useFavourites('stans');
  const biases = useFavourites('biases');
  return {
    toggleStan: stans.toggle,
    toggleBias: biases.toggle,
    isStanning: stans.isFavourite,
    isBiasing: biases.isFavourite,
    isLoading: stans.isBusy || biases.isBusy,
  };
}

const FAVOURITES = 'profile-favourites';

const kinds = {
  stans: { getIds: getStanIds, withIds: withStans, send: (ids: string[]) => profileApi.updateStans(ids) },
  biases: { getIds: getBiasIds, withIds: withBiases, send: (ids: string[]) => profileApi.updateBiases(ids) },
};

/** What a tap on one heart asks for. */
type Toggle = { id: string; isFavourite: boolean };

function useFavourites(kind: keyof typeof kinds) {
  const { getIds, withIds, send } = kinds[kind];
  const queryClient = useQueryClient();
  const { data: profile, isFetching, refetch } = useProfile();
  const queryKey = queryKeysV3.profile.detail(profile?.id);
  const mutationKey = [FAVOURITES, kind];

  const { mutate } = useMutation({
    mutationKey,
    // One after the other, since each sends a whole list.
    scope: { id: mutationKey.join(':') },
    mutationFn: async ({ id, isFavourite }: Toggle) => {
      const ownerId = profile?.id ?? null;
      // The list at hand may lack what was chosen on another device, and would delete it there.
      const latest = await profileApi.get(ownerId ?? '');
      if (!isSignedInAs(ownerId)) throw new Error('The account has changed');
      const latestIds = getIds(latest);
      const ids = isFavourite ? [...new Set([...latestIds, id])] : latestIds.filter((other) => other !== id);
      await send(ids);
      return withIds(latest, ids)[kind];
    },
    onSuccess: async (favourites) => {
      // A read from before the change would bring back the old hearts.
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData<Profile>(queryKey, (known) => known && { ...known, [kind]: favourites });
    },
    onSettled: () => {
      if (queryClient.isMutating({ mutationKey }) > 1) return;
      void invalidateFavouriteLists(queryClient);
      void queryClient.invalidateQueries({ queryKey });
    },
  });

  const waiting = useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => state.variables as Toggle,
  });
  const isFavourite = (id: string): boolean =>
    waiting.findLast((toggle) => toggle.id === id)?.isFavourite ??
    (profile !== undefined && getIds(profile).includes(id));

  return {
    isFavourite,
    toggle: (id: string) => void (profile ? mutate({ id, isFavourite: !isFavourite(id) }) : refetch()),
    isBusy: waiting.length > 0 || (!profile && isFetching),
  };
}
