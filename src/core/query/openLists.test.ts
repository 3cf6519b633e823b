/*
 * Opens lists on real observers and the app's query cache, under fake timers, and checks what is
 * left of their pages. A list is filled and closed by leaveListWith, grows older, and is then
 * opened again by openList under the same key. Each page's data is its own number, so an expected
 * array names the pages that were kept. The client is new for each test, or a list would find the
 * pages of the test before.
 */
import { InfiniteQueryObserver, onlineManager, QueryClient } from '@tanstack/react-query';
import { createQueryCache, rewindList } from './openLists';

const MINUTE = 60_000;

let client: QueryClient;
const readPage = jest.fn(async ({ pageParam }: { pageParam: { from: number } }) => pageParam.from);

/** What a screen does that shows the list: it keeps the newest three pages. */
function openList() {
  const list = new InfiniteQueryObserver(client, {
    queryKey: ['list'],
    queryFn: readPage,
    // A new object for each screen, as screens write it.
    initialPageParam: { from: 0 },
    getNextPageParam: (from: number) => ({ from: from + 1 }),
    maxPages: 3,
    staleTime: MINUTE,
  });
  const pages = () => list.getCurrentResult().data?.pages;
  // Creating the observer has built the query, and only subscribing starts a request, so this is
  // what the cache let through.
  const firstDrawn = pages();
  return { firstDrawn, pages, close: list.subscribe(() => {}), loadMore: () => list.fetchNextPage() };
}

async function leaveListWith(pageCount: number, age: number) {
  const { loadMore, close } = openList();
  await jest.advanceTimersByTimeAsync(0);
  // Starts at 1 because subscribing has loaded the first page. Of five pages, maxPages leaves 2, 3
  // and 4.
  for (let count = 1; count < pageCount; count++) await loadMore();
  close();
  await jest.advanceTimersByTimeAsync(age);
  readPage.mockClear();
}

beforeEach(() => {
  jest.useFakeTimers();
  client = new QueryClient({ queryCache: createQueryCache() });
});

afterEach(() => {
  client.clear();
  onlineManager.setOnline(true);
  jest.useRealTimers();
});

test.each<[string, pageCount: number, age: number, firstDrawn: number[] | undefined, requests: number]>([
  ['fresh one keeps its pages', 3, MINUTE / 2, [0, 1, 2], 0],
  ['old one begins with its first page, and reads that again', 3, 2 * MINUTE, [0], 1],
  ['one whose first page was dropped begins anew, however fresh', 5, 0, undefined, 1],
])('of the lists that a screen opens, an %s', async (_name, pageCount, age, firstDrawn, requests) => {
  await leaveListWith(pageCount, age);
  const list = openList();
  expect(list.firstDrawn).toEqual(firstDrawn);
  await jest.advanceTimersByTimeAsync(0);
  expect(readPage).toHaveBeenCalledTimes(requests);
  expect(list.pages()?.[0]).toBe(0);
});

test('a list that another screen shows stays as it is', async () => {
  const below = openList();
  await jest.advanceTimersByTimeAsync(0);
  for (let count = 0; count < 4; count++) await below.loadMore();
  // The first list is still subscribed, so the query has an observer and isn't cut, although page
  // 0 has been dropped.
  expect(openList().firstDrawn).toEqual([2, 3, 4]);
});

test('without a connection every page stays', async () => {
  await leaveListWith(5, 2 * MINUTE);
  onlineManager.setOnline(false);
  expect(openList().firstDrawn).toEqual([2, 3, 4]);
});

test('a list that is rewound keeps what is seen at its top, and begins anew with one request', async () => {
  const list = openList();
  await jest.advanceTimersByTimeAsync(0);
  for (let count = 0; count < 4; count++) await list.loadMore();
  readPage.mockClear();

  rewindList(client, ['list']);
  // Page 2 stays in sight but now stands under the parameter of page 0, so the next read brings
  // page 0.
  expect(list.pages()).toEqual([2]);
  await client.refetchQueries();
  expect(list.pages()).toEqual([0]);
  expect(readPage).toHaveBeenCalledTimes(1);
});
