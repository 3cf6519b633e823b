/*
 * Checks the retry rule status by status, and that a change runs even while the cache believes the
 * device is offline.
 */
import { onlineManager } from '@tanstack/react-query';
import { createAccountQueryClient, shouldRetryMobileQuery } from './accountClient';

test.each([
  [400, 0],
  [401, 0],
  [403, 0],
  [404, 0],
  [422, 0],
  [429, 0],
  [500, 2],
  [undefined, 2],
])('a failure with status %s is retried %i times', (status, retries) => {
  const error = Object.assign(new Error('failed'), { status });
  // For 500 the counts 0 and 1 pass, 2 and 3 don't: two retries.
  expect([0, 1, 2, 3].filter((count) => shouldRetryMobileQuery(count, error))).toHaveLength(retries);
});

test('without a connection a change fails with its own message', async () => {
  onlineManager.setOnline(false);
  const { queryClient } = createAccountQueryClient('u1');
  const change = queryClient.getMutationCache().build(queryClient, {
    mutationFn: () => Promise.reject(new Error('No connection')),
  });
  // In the default network mode the change would pause here, and the promise would not settle.
  await expect(change.execute(undefined)).rejects.toThrow('No connection');
  onlineManager.setOnline(true);
  queryClient.clear();
});
