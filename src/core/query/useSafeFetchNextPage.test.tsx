/*
 * Runs the hook together with a real infinite query, so that fetching, failing and cancelling
 * change its flags as they do in the app. openList draws a list with its first page loaded; the
 * tests then ask or refresh, let the answers come in with settle, and compare the pages. Nothing
 * moves between these steps, because the timers are fake.
 */
import { infiniteQueryOptions, QueryClient, QueryClientProvider, useInfiniteQuery } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { useSafeFetchNextPage } from './useSafeFetchNextPage';

const ANSWER_MS = 100;

/** Time for several answers; what an answer sets off is drawn, and so begins, only at the end of an `act`. */
async function settle() {
  for (let answers = 0; answers < 5; answers++) await act(() => jest.advanceTimersByTimeAsync(ANSWER_MS));
}

let isFailing: boolean;

async function fetchPage({ pageParam }: { pageParam: number }) {
  await new Promise((resolve) => setTimeout(resolve, ANSWER_MS));
  // Read when the answer is due, not when the request starts, so the flag must stay set until the
  // list has settled.
  if (isFailing) throw new Error('Lost');
  return pageParam;
}

const pages = infiniteQueryOptions({
  queryKey: ['list'],
  queryFn: fetchPage,
  initialPageParam: 0,
  // Page 2 is the last, so a list that asks too often would show it where only [0, 1] is expected.
  getNextPageParam: (page) => (page < 2 ? page + 1 : undefined),
});

/** A list of three pages, of which the first is there. */
async function openList(enabled = true) {
  // Without retries a failure shows after one answer.
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const { result } = await renderHook(
    () => {
      const list = useInfiniteQuery(pages);
      return { list, ask: useSafeFetchNextPage(list, enabled) };
    },
    { wrapper },
  );
  await settle();
  return {
    ask: (times = 1) =>
      act(() => {
        // The calls share one draw, so the second can't yet see that the first has begun;
        // cancelRefetch: false makes it join the running fetch.
        for (; times > 0; times--) void result.current.ask();
      }),
    refresh: () => act(() => void result.current.list.refetch()),
    getPages: () => result.current.list.data?.pages,
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  isFailing = false;
});

test('two ends of the list in one draw bring one page', async () => {
  const { ask, getPages } = await openList();
  await ask(2);
  await settle();
  expect(getPages()).toEqual([0, 1]);
});

test('an end that is reached during a refresh brings one page once that is over', async () => {
  const { ask, refresh, getPages } = await openList();
  await refresh();
  // Both asks leave the same mark, and the effect spends it on one page when the refresh is over.
  await ask(2);
  await settle();
  expect(getPages()).toEqual([0, 1]);
});

test('a page that has failed waits for a Retry or a refresh, and brings no second one with it', async () => {
  const { ask, refresh, getPages } = await openList();
  // The second round starts from the [0, 1] of the first. There the refresh clears the error and
  // reads both pages, and the page still owed follows.
  for (const [repair, expected] of [
    [ask, [0, 1]],
    [refresh, [0, 1, 2]],
  ] as const) {
    isFailing = true;
    await ask();
    await settle();
    isFailing = false;
    // A list that tried again by itself would succeed now, and the next line would find a page too
    // many.
    await settle();
    expect(getPages()).toEqual(expected.slice(0, -1));
    await repair();
    await settle();
    expect(getPages()).toEqual(expected);
  }
});

test('a refresh that takes the place of a page brings it afterwards', async () => {
  const { ask, refresh, getPages } = await openList();
  await ask();
  // A plain refetch cancels the page under way. The page never arrived, so it is still owed when
  // the refresh ends.
  await refresh();
  await settle();
  expect(getPages()).toEqual([0, 1]);
});

test('a list that may not grow stays as it is', async () => {
  const { ask, getPages } = await openList(false);
  await ask();
  await settle();
  expect(getPages()).toEqual([0]);
});
