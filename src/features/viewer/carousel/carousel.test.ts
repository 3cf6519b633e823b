/*
 * Checks the carousel in three layers: placing loaded slots in the whole list, searching further
 * pages for the initial card, and following the user through the items. Cards are named after
 * their places, so an expected key also tells the expected index. The list query is mocked, and
 * the controller gets hand-made paging flags, so no request is made.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { Photocard } from '@/domain/records/photocards';
import type { ByContextV3Page, PhotocardList } from '@/features/photocards/lists/photocardList';
import { usePhotocardsByContext } from '@/features/photocards/lists/usePhotocardsByContext';
import { NOTHING_PLACED, placeSlots } from './placeSlots';
import { usePhotocardCarousel } from './usePhotocardCarousel';
import { type Paging, usePhotocardViewerController } from './usePhotocardViewerController';

jest.mock('@/features/photocards/lists/usePhotocardsByContext', () => ({ usePhotocardsByContext: jest.fn() }));

const card = (id: string) => ({ id }) as Photocard;

/** The cards at the places `from` up to `to` of a long list, each named after its place. */
const page = (from: number, to: number, fields?: Partial<ByContextV3Page>): ByContextV3Page => ({
  data: Array.from({ length: to - from }, (_, offset) => ({ photocard: card(`c${from + offset}`) })),
  currentIndex: 0,
  total: 0,
  hasNext: true,
  hasPrevious: from > 0,
  nextCursor: null,
  prevCursor: null,
  ...fields,
});

describe('places in the whole list', () => {
  test('outlast the page that told them, and are right again on the way back', () => {
    // The initial card c41 is second on this page, so the list place of the first slot is 41 - 1 =
    // 40.
    const first = page(40, 43, { total: 311, absoluteCurrentIndex: 41 });
    // Each step shares a page with the one before, which is what carries the places on. The last
    // two steps have no absoluteCurrentIndex: in the final one c43, known to be at 43, is at index
    // 3, so the start is 43 - 3 = 40.
    const way = [
      [first],
      [page(37, 40), first],
      [first, page(43, 46)],
      [page(43, 46), page(46, 49)],
      [page(40, 43), page(43, 46)],
    ];
    let placed = NOTHING_PLACED;
    for (const pages of way) {
      placed = placeSlots(placed, pages, { photocardId: 'c41' });
      expect(placed.items.map((item) => `c${item.absoluteIndex}`)).toEqual(
        pages.flatMap(({ data }) => data.map((slot) => slot.photocard.id)),
      );
      // The initial index stays 1 although c41 is at index 4 in the second step, and the total
      // survives pages that report 0.
      expect(placed).toMatchObject({ initialIndex: 1, reportedTotal: 311 });
    }
  });

  test.each([
    ['kim', 1],
    [undefined, 0],
    ['nobody', -1],
  ])('the slot of the member %s is at %i', (memberId, initialIndex) => {
    // One card in two slots, told apart by member. Without a member the first slot matches; an
    // unknown member matches none.
    const data = ['lee', 'kim'].map((id) => ({ photocard: card('duo'), slotContext: { memberId: id } }));
    const placed = placeSlots(NOTHING_PLACED, [page(0, 0, { data })], { photocardId: 'duo', memberId });
    expect(placed.initialIndex).toBe(initialIndex);
  });
});

async function openList(initialPhotocardId: string, list: Partial<PhotocardList>, hasLeft: boolean) {
  const fetchNextPage = jest.fn(async () => {});
  const state = { data: { pages: [page(0, 3)] }, hasNextPage: true, isPending: false, isFetching: false };
  // The same object comes back on each render. Fresh pages each time would look like new data and
  // set state without end.
  jest.mocked(usePhotocardsByContext).mockReturnValue({ ...state, fetchNextPage, ...list } as PhotocardList);
  const context = { type: 'search', query: 'fox' } as const;
  const hook = await renderHook(() => usePhotocardCarousel({ context, initialPhotocardId }, hasLeft));
  return { ...hook, fetchNextPage };
}

// The fetch resolves without bringing new pages, so the first case runs into the limit. An error
// stops the search before its first fetch. In the last case a fetch is under way, yet nothing is
// being sought, so it does not count as initial loading.
test.each([
  ['gives up after 20 further pages', {}, false, 20],
  ['ends at a failure', { error: new Error('down') }, false, 0],
  ['is spared when that has just left the list', { isFetching: true }, true, 0],
])('the search for the initial card %s', async (_name, list, hasLeft, fetches) => {
  const { result, fetchNextPage } = await openList('elsewhere', list, hasLeft);
  expect(fetchNextPage).toHaveBeenCalledTimes(fetches);
  expect(result.current.isInitialLoading).toBe(false);
});

const itemsOf = (from: number, to: number) =>
  placeSlots(NOTHING_PLACED, [page(from, to)], { photocardId: `c${from}` }).items;

async function openController(items: ReturnType<typeof itemsOf>, initialIndex: number) {
  // Records the order of requests. The fakes leave the flags as they are; a test changes those by
  // rerendering.
  const asked: string[] = [];
  const paging: Paging = {
    hasNextPage: true,
    hasPreviousPage: true,
    isFetchingNextPage: false,
    isFetchingPreviousPage: false,
    fetchNextPage: async () => asked.push('next'),
    fetchPreviousPage: async () => asked.push('previous'),
  };
  // A rerender replaces the props, so a flag that is left out falls back to its default above.
  type Props = Partial<Paging> & { items?: typeof items };
  const hook = await renderHook(
    (props: Props) => usePhotocardViewerController(props.items ?? items, initialIndex, { ...paging, ...props }),
    { initialProps: {} },
  );
  return { ...hook, asked };
}

describe('the controller', () => {
  // The window reaches five items to each side and is cut at the ends. Index 3 is just outside the
  // prefetch distance, as 3 < 3 is false; at the far end 27 >= 30 - 3 holds, and 26 does not.
  test.each([
    [0, ['c0', 'c5'], ['previous']],
    [3, ['c0', 'c8'], []],
    [26, ['c21', 'c29'], []],
    [27, ['c22', 'c29'], ['next']],
  ])('at %i of 30 shows %j and asks for %j', async (index, window, pages) => {
    const { result, asked } = await openController(itemsOf(0, 30), index);
    expect([result.current.items[0]?.key, result.current.items.at(-1)?.key]).toEqual(window);
    expect(asked).toEqual(pages);
  });

  test('stays on its card when a page arrives in front, and when the card leaves the list, until the next swipe', async () => {
    const { result, rerender } = await openController(itemsOf(19, 38), 1);
    // Nineteen cards arrive in front: c20 moves from index 1 to 20, the window starts at 15, and
    // 20 - 15 = 5.
    await rerender({ items: itemsOf(0, 38) });
    expect(result.current).toMatchObject({ activeItem: { key: 'c20' }, currentIndex: 5 });

    const remaining = itemsOf(0, 38).filter(({ key }) => key !== 'c20');
    await rerender({ items: remaining });
    // The current slide is at index 5 here, so this slice is that slide with its two neighbours.
    const around = () => result.current.items.map(({ key }) => key).slice(4, 7);
    expect([result.current.activeItem?.key, around()]).toEqual(['c20', ['c19', 'c20', 'c21']]);
    // Index 6 is c21. Moving there gives up c20, which the list no longer holds.
    await act(() => result.current.setCurrentIndex(6));
    expect([result.current.activeItem?.key, around()]).toEqual(['c21', ['c19', 'c21', 'c22']]);

    // Even an empty list leaves the user's own card in place.
    await rerender({ items: [] });
    expect(result.current.items.map(({ key }) => key)).toEqual(['c21']);
  });

  test('asks for both ends of a short list in turn, and for a failed page again only with the next swipe', async () => {
    // With three items, index 1 is near both ends. The previous page is asked for first, and the
    // next one waits until that fetch is over.
    const { result, rerender, asked } = await openController(itemsOf(0, 3), 1);
    await rerender({ isFetchingPreviousPage: true });
    expect(asked).toEqual(['previous']);
    await rerender({ hasPreviousPage: false });
    await rerender({ hasPreviousPage: false, isFetchingNextPage: true });
    // The fetch has ended with the same last item, so the request still has the name 0:c2 and is
    // not repeated.
    await rerender({ hasPreviousPage: false });
    expect(asked).toEqual(['previous', 'next']);

    // The swipe renames it to 1:c2, which allows another try.
    await act(() => result.current.setCurrentIndex(2));
    expect(asked).toEqual(['previous', 'next', 'next']);
  });
});
