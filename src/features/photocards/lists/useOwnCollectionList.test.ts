/*
 * Checks how `useOwnCollectionList` cuts a window of pages out of the cards on the device and
 * keeps it in place. `hold` sets what the mocked sync returns, `renderList` draws the hook for one
 * initial card, and a later `hold` shows only after `redraw`. Call `hold` before `renderList`: the
 * bare mock returns undefined, and the hook destructures that result.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useSyncedCollection } from '@/features/collection/useSyncedCollection';
import { createPhotocard } from '../photocard.testing';
import { useOwnCollectionList } from './useOwnCollectionList';

jest.mock('@/features/collection/useSyncedCollection', () => ({ useSyncedCollection: jest.fn() }));
jest.mock('@/core/network/NetworkStatusProvider', () => ({ useNetworkStatus: () => ({ networkOnline: true }) }));

const context = { type: 'collection', userId: 'mina', status: 'have' } as const;
const fetchNextPageSafely = jest.fn(async () => {});

/** The device holds the cards "0" up to `count`, less the one that is `missing`. */
function hold(count: number, { hasNextPage = false, isError = false, missing = -1 } = {}) {
  const entries = Array.from({ length: count }, (_, id) => ({ photocard: createPhotocard(String(id)) }));
  const data = { entries: entries.filter((_, id) => id !== missing), total: 500, hasNextPage };
  const synced = { data, hasNextPage, isError, fetchNextPageSafely };
  jest.mocked(useSyncedCollection).mockReturnValue(synced as unknown as ReturnType<typeof useSyncedCollection>);
}

async function renderList(initialPhotocardId: string) {
  const request = { context, initialPhotocardId, pageSize: 19, maxPages: 9, hydrationMode: 'full' } as const;
  const { result, rerender } = await renderHook(() => useOwnCollectionList(request, true));
  // Reads `result.current` at each call, so one `span` follows the window through later draws.
  const span = () => {
    const slots = result.current.data?.pages.flatMap((page) => page.data) ?? [];
    return `${slots[0]?.photocard.id}-${slots.at(-1)?.photocard.id}`;
  };
  return { result, span, redraw: () => rerender({}) };
}

beforeEach(() => fetchNextPageSafely.mockClear());

test('the window forms around the initial card and moves page by page', async () => {
  hold(500);
  const { result, span } = await renderList('300');
  // At 19 cards a page, card 300 is at place 15 of page 15, which starts at 285. The nine pages
  // around it are 11 to 19, so indexes 209 to 379.
  expect(span()).toBe('209-379');
  expect(result.current.data?.pages.map((page) => page.currentIndex)).toEqual([0, 0, 0, 0, 15, 0, 0, 0, 0]);
  expect(result.current.data?.pages[0]).toMatchObject({ absoluteCurrentIndex: 300, total: 500, hasPrevious: true });

  await act(() => result.current.fetchNextPage());
  expect(span()).toBe('228-398');
  await act(() => result.current.fetchPreviousPage());
  expect(span()).toBe('209-379');
  expect(fetchNextPageSafely).not.toHaveBeenCalled();
});

test('the window stays when the initial card leaves the collection', async () => {
  hold(500);
  const { span, redraw } = await renderList('300');
  hold(500, { missing: 300 });
  await redraw();
  // The window still starts at page 11, but card 380 has moved up to index 379.
  expect(span()).toBe('209-380');
});

test('a card that is not on the device yet is sought until it arrives or the sync fails', async () => {
  hold(240, { hasNextPage: true });
  const { result, span, redraw } = await renderList('300');
  await act(() => result.current.fetchNextPage());
  // Card 300 isn't among the 240, so there is no window to move and the call goes to the sync.
  expect(fetchNextPageSafely).toHaveBeenCalledTimes(1);

  hold(240, { hasNextPage: true, isError: true });
  await redraw();
  // The sync still reports a next page here; the error alone ends the search.
  expect(result.current.hasNextPage).toBe(false);

  hold(480, { hasNextPage: true });
  await redraw();
  // The earlier `fetchNextPage` held no start page, which leaves the window free to form around
  // card 300 now.
  expect(span()).toBe('209-379');
});
