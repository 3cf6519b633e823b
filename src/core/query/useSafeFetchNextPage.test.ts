/*
 * Tries the hook on a hand-made list, without a query client. The flags come from the test alone:
 * calling the mocked fetchNextPage changes none of them, and a new state arrives only through
 * rerender.
 */
import { renderHook } from '@testing-library/react-native';
import { useSafeFetchNextPage } from './useSafeFetchNextPage';

async function renderGuard(flags = {}) {
  const fetchNextPage = jest.fn(async () => {});
  const list = { fetchNextPage, hasNextPage: true, isFetching: false, isFetchingNextPage: false };
  const { result, rerender } = await renderHook(
    (changes: Partial<typeof list>) => useSafeFetchNextPage({ ...list, ...changes }),
    { initialProps: flags },
  );
  // This is the callback of the first draw, and it keeps that draw's flags after a rerender.
  return { fetchNextPage, rerender, ask: result.current };
}

test('two ends of the list in one draw ask once', async () => {
  const { fetchNextPage, ask } = await renderGuard();
  await Promise.all([ask(), ask()]);
  expect(fetchNextPage).toHaveBeenCalledTimes(1);
});

test('a failure reaches the caller, and the next end asks again', async () => {
  const { fetchNextPage, ask } = await renderGuard();
  // Only the first call fails. The hook awaits the fetch, so the rejection passes through to the
  // caller.
  fetchNextPage.mockRejectedValueOnce(new Error('Gone'));
  await expect(ask()).rejects.toThrow('Gone');
  await ask();
  expect(fetchNextPage).toHaveBeenCalledTimes(2);
});

test.each([{ hasNextPage: false }, { isFetchingNextPage: true }])('nothing is asked with %o', async (flags) => {
  const { fetchNextPage, ask } = await renderGuard(flags);
  await ask();
  expect(fetchNextPage).not.toHaveBeenCalled();
});

test('an end that is reached during a refresh asks once, when the refresh is over', async () => {
  const { fetchNextPage, rerender, ask } = await renderGuard({ isFetching: true });
  // While isFetching is set the list isn't idle, so asking only leaves a mark in isOwed. The draw
  // without that flag lets the effect act on it.
  await ask();
  await ask();
  expect(fetchNextPage).not.toHaveBeenCalled();
  await rerender({});
  await rerender({ isFetching: true });
  await rerender({});
  expect(fetchNextPage).toHaveBeenCalledTimes(1);
});
