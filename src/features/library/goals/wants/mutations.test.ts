/*
 * Runs the want mutation through a real query client, with the API, the error capture and the sync
 * runtime mocked. `addWants` puts an observer on each query of `onScreen`, runs the mutation for
 * `mina` and returns the names of the queries that fetched. The tests vary who is signed in and
 * whether the device can write.
 */
import { MutationObserver, QueryClient, QueryObserver } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { captureMobileException } from '@/core/errors/capture';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { userPhotocardKeys } from '@/features/collection/statuses/keys';
import { goalKeys } from '../queries';
import { addGoalWantMutationOptions } from './mutations';

/**
 * Jest lifts `jest.mock` calls above the other code and lets their factories use outer variables
 * only if the name starts with "mock". The arrow function reads this one late, when the runtime is
 * asked for.
 */
const mockRuntime = {
  store: { applyQuantity: jest.fn() },
  sync: { invalidate: jest.fn(), refresh: jest.fn(async () => {}) },
};
jest.mock('@/core/api/client');
jest.mock('@/core/errors/capture');
jest.mock('@/features/sync/engine/runtime', () => ({ getCollectionSyncRuntime: () => mockRuntime }));

/**
 * The answer names cards `a` and `b`, so `otherCard`, which is about `z`, must stay unread in both
 * tests.
 */
const onScreen = {
  goal: goalKeys.detail('mina', 'goal'),
  profileBadges: queryKeysV3.userBadges.user('mina'),
  statuses: userPhotocardKeys.statusesBatch(['a'], 'mina'),
  collectors: userPhotocardKeys.communityUsers('b', 'want'),
  otherCard: userPhotocardKeys.communityStats('z'),
};

/** Adds two wants for `mina`, and gives the names of what was read again. */
async function addWants(signedInId: string) {
  // Clears the recorded calls but not the queued results, so a rejection that a test sets up
  // beforehand still takes effect.
  jest.clearAllMocks();
  useAuthStore.setState({ user: { id: signedInId } as SessionUser });
  const wantedCards = ['a', 'b'].map((photocardId) => ({ photocardId, quantity: 1 }));
  jest.mocked(apiClient.post).mockResolvedValue({ data: { wantedCards }, status: 200 });

  // With endless freshness the initial data never triggers a fetch, so a name in `reread` can only
  // come from an invalidation.
  const forever = { gcTime: Infinity, staleTime: Infinity };
  const client = new QueryClient({ defaultOptions: { queries: forever, mutations: forever } });
  const reread: string[] = [];
  for (const [name, queryKey] of Object.entries(onScreen)) {
    // The subscription makes the query active, and by default an invalidation refetches active
    // queries only. `push` returns the new length, which serves as the query's data.
    new QueryObserver(client, { queryKey, initialData: 0, queryFn: () => reread.push(name) }).subscribe(() => {});
  }
  const addition = new MutationObserver(client, addGoalWantMutationOptions(client));
  await addition.mutate({ userId: 'mina', goalId: 'goal', photocardIds: ['a', 'b'] });
  return reread;
}

test('a failed write on the device is reported, and all that shows the cards is still read again', async () => {
  // Rejects the write for `a`, which ends the loop before `b`. The second notice to the sync still
  // follows, hence two calls of `invalidate`.
  mockRuntime.store.applyQuantity.mockRejectedValueOnce(new Error('Disk full'));

  expect(await addWants('mina')).toEqual(['goal', 'profileBadges', 'statuses', 'collectors']);
  expect(captureMobileException).toHaveBeenCalledWith(expect.any(Error), { operation: 'collection-sync.goal-wanted' });
  expect(mockRuntime.sync.invalidate).toHaveBeenCalledTimes(2);
  expect(mockRuntime.sync.refresh).toHaveBeenCalledWith('mina', { status: 'want' });
});

// The wants were added for `mina` while `jun` is signed in, so `onSuccess` returns after the local
// writes.
test('nothing is read with the session of whoever has signed in since', async () => {
  expect(await addWants('jun')).toEqual([]);
  expect(mockRuntime.sync.refresh).not.toHaveBeenCalled();
});
