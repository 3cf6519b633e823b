import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { getSignedInUserId } from '@/core/session/authStore';
import { invalidateUserCollectionQueries } from '@/features/collection/statuses/invalidation';
import { clearLibraryOnDevice } from '../clearLibraryOnDevice';

/** Everything that shows the user's cards or binders. Goals lie under the collection's keys. */
async function invalidateLibraryQueries(queryClient: QueryClient, userId: string): Promise<void> {
  const keys = [queryKeysV3.binders.all(), queryKeysV3.userPhotocards.all(), queryKeysV3.trading.user(userId)];
  await Promise.all([
    invalidateUserCollectionQueries(queryClient, userId),
    ...keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })),
  ]);
}

/** Deletes the user's collection and binders: at the service, and only then on the device. */
export function useResetLibrary() {
  const queryClient = useQueryClient();
  return useMutation({
    onMutate: async () => {
      const userId = getSignedInUserId();
      await queryClient.cancelQueries({ queryKey: queryKeysV3.userPhotocards.all() });
      return { userId };
    },
    mutationFn: () => apiClient.delete('/users/library'),
    onSuccess: async (_answer, _variables, { userId }) => {
      if (!userId) return;
      // In this order, or the screens would read the old cards from the device once more.
      await clearLibraryOnDevice(userId);
      if (getSignedInUserId() === userId) await invalidateLibraryQueries(queryClient, userId);
    },
  });
}
