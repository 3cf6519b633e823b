import type { QueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { userPhotocardKeys } from './keys';

export async function invalidateStatusQueries(
  queryClient: QueryClient,
  userId: string,
  options?: { cancelRefetch: boolean },
): Promise<void> {
  const keys = [userPhotocardKeys.statusesOfUser(userId), userPhotocardKeys.statusesBatchesOfUser(userId)];
  await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey }, options)));
}

/** Ends the reads of a card's statuses that are under way, alone or among others. */
export async function cancelStatusQueries(queryClient: QueryClient, userId: string, photocardId: string) {
  await Promise.all([
    queryClient.cancelQueries({ queryKey: userPhotocardKeys.statuses(photocardId, userId) }),
    queryClient.cancelQueries({
      queryKey: userPhotocardKeys.statusesBatchesOfUser(userId),
      predicate: ({ queryKey }) => (queryKey.at(-1) as string[]).includes(photocardId),
    }),
  ]);
}

/** For after any change of the user's collection: its pages, its filters, and the numbers and badges on the profile. */
export async function invalidateUserCollectionQueries(queryClient: QueryClient, userId: string): Promise<void> {
  const keys = [
    ...queryKeysV3.userCollection.invalidationRoots(userId),
    queryKeysV3.profile.stats(userId),
    queryKeysV3.userBadges.user(userId),
  ];
  await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}
