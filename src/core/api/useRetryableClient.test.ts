/*
 * Follows the change id that `useRetryableClient` passes to a mocked `post` through lost and
 * successful sends. The ids are counted up, so the final list shows exactly where a new one was
 * drawn.
 */
import { renderHook } from '@testing-library/react-native';
import { apiClient } from './client';
import { useRetryableClient } from './useRetryableClient';

jest.mock('./client', () => ({ apiClient: { post: jest.fn() } }));
let ids = 0;
jest.mock('@/platform/random', () => ({ randomUuid: () => `id-${(ids += 1)}` }));

const post = jest.mocked(apiClient.post);
/**
 * Rejects one call; later ones fall back to the 201 set in the test.
 */
const lose = () => post.mockRejectedValueOnce(new TypeError('Failed to fetch'));

test('the same content keeps its id until it has succeeded', async () => {
  post.mockResolvedValue({ data: null, status: 201 });
  const { result, rerender } = await renderHook(useRetryableClient, { initialProps: 1 });
  const send = (name: string) => result.current.post('/binders', { name }).catch(() => {});

  lose();
  await send('A');
  lose();
  await send('A');
  lose();
  await send('B');
  await send('B');
  await send('B');
  lose();
  await send('C');
  // The new situation makes the unanswered "C" a new form, so id-4 gives way to id-5.
  await rerender(2);
  await send('C');
  const sent = post.mock.calls.map(([, body, options]) => [(body as { name: string }).name, options?.changeId]);
  expect(sent.map(([name, id]) => `${name} ${id}`)).toEqual([
    'A id-1',
    'A id-1',
    'B id-2',
    'B id-2',
    'B id-3',
    'C id-4',
    'C id-5',
  ]);
});
