import { matchQuery, useMutation, useMutationState, useQueryClient } from '@tanstack/react-query';
import { useMemo } from 'react';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { Binder } from '@/domain/records/binders';
import { requestOfflineLibrarySync } from '@/features/offline/preparation/runtime';
import type { OptimisticChange } from './optimisticChanges';

const mutationKey = ['binder-change'];

interface BinderMutationOptions<Change, Result> {
  request: (change: Change) => Promise<Result>;
  /** Shows before the service has answered, wherever `useChangedBinder` gives the binder. */
  optimistic?: (change: Change) => OptimisticChange;
  /** The binder that is gone after the change. It is not read again, which would turn its closing screen into an error. */
  getDeletedBinderId?: (change: Change) => string;
}

/**
 * The course of every change of a binder. One that doesn't show at once has succeeded when the binders on screen were read
 * again.
 */
export function useBinderMutation<Change, Result>({
  request,
  optimistic,
  getDeletedBinderId,
}: BinderMutationOptions<Change, Result>) {
  const queryClient = useQueryClient();
  const userId = useAuthStore((state) => state.user?.id ?? null);

  return useMutation({
    mutationKey,
    mutationFn: (change: Change) => request(change),

    onMutate: (change) => optimistic?.(change),

    onError: () => {
      // The answer may be all that was lost. Not awaited: the collector hears of the failure at once.
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.binders.all() });
    },

    onSuccess: async (_result, change, shown) => {
      if (shown) {
        const queryKey = queryKeysV3.binders.detail(shown.binderId, userId);
        queryClient.setQueryData<Binder | null>(queryKey, (binder) => binder && shown.update(binder));
      }
      const deleted = getDeletedBinderId && {
        queryKey: queryKeysV3.binders.detail(getDeletedBinderId(change), userId),
      };
      if (deleted) void queryClient.invalidateQueries({ ...deleted, refetchType: 'none' });
      const reading = queryClient
        .invalidateQueries({
          queryKey: queryKeysV3.binders.all(),
          predicate: (query) => !deleted || !matchQuery(deleted, query),
        })
        .then(refreshOfflineLibrary);
      if (!shown) await reading;
    },
  });
}

/**
 * The binder with all changes that are still under way. They are laid over it anew whenever it is read, so an answer that
 * knows nothing of them yet takes none away.
 */
export function useChangedBinder(binder: Binder | null | undefined): Binder | null | undefined {
  const changes = useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => state.context as OptimisticChange | undefined,
  });
  return useMemo(
    () =>
      binder &&
      changes.reduce((shown, change) => (change?.binderId === shown.id ? change.update(shown) : shown), binder),
    [binder, changes],
  );
}

function refreshOfflineLibrary() {
  const { user, isAuthenticated } = useAuthStore.getState();
  if (!user) return;
  requestOfflineLibrarySync({
    trigger: 'binder_mutation',
    userId: user.id,
    isAuthenticated,
    isForeground: true,
    networkOnline: true,
  }).catch(() => {
    // The change is saved; the offline library reports its own failures.
  });
}
