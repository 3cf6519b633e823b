import { matchQuery, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { Binder } from '@/domain/records/binders';
import { requestOfflineLibrarySync } from '@/features/offline/preparation/runtime';
import type { OptimisticChange } from './optimisticChanges';

interface BinderMutationOptions<Change, Result> {
  request: (change: Change) => Promise<Result>;
  /** What the change makes stale; all binders when absent. */
  invalidates?: QueryKey;
  optimistic?: OptimisticChange<Change>;
  /** The binder that is gone after the change. It is not read again, which would turn its closing screen into an error. */
  getDeletedBinderId?: (change: Change) => string;
}

/** The course of every change of a binder. It has succeeded once the binders on screen were read again. */
export function useBinderMutation<Change, Result>({
  request,
  invalidates = queryKeysV3.binders.all(),
  optimistic,
  getDeletedBinderId,
}: BinderMutationOptions<Change, Result>) {
  const queryClient = useQueryClient();
  const userId = useAuthStore((state) => state.user?.id ?? null);

  return useMutation({
    mutationFn: (change: Change) => request(change),

    onMutate: async (change) => {
      if (!optimistic) return undefined;
      const queryKey = queryKeysV3.binders.detail(optimistic.getBinderId(change), userId);
      await queryClient.cancelQueries({ queryKey });
      const before = queryClient.getQueryData<Binder | null>(queryKey);
      if (!before) return undefined;

      queryClient.setQueryData(queryKey, optimistic.apply(before, change));
      return () =>
        queryClient.setQueryData<Binder | null>(queryKey, (now) => now && optimistic.revert(now, change, before));
    },

    onError: (_error, _change, revert) => {
      revert?.();
      // The answer may be all that was lost. Not awaited: the collector hears of the failure at once.
      void queryClient.invalidateQueries({ queryKey: invalidates });
    },

    onSuccess: async (_result, change) => {
      const deleted = getDeletedBinderId && {
        queryKey: queryKeysV3.binders.detail(getDeletedBinderId(change), userId),
      };
      if (deleted) void queryClient.invalidateQueries({ ...deleted, refetchType: 'none' });
      await queryClient.invalidateQueries({
        queryKey: invalidates,
        predicate: (query) => !deleted || !matchQuery(deleted, query),
      });
      refreshOfflineLibrary();
    },
  });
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
