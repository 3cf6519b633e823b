/*
 * Checks that changes to a binder show at once, are taken back when they fail, and outlast reads
 * that end in between. The mocked client holds its requests open in `reads` and `writes`, so a
 * test decides when and in which order they are answered. `renderBinder` mounts the hooks over one
 * query client and answers the first read. A test then makes changes inside `settle`, answers with
 * `read`, `accept` or `refuse`, and compares the text from `shown`.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { createRefusedRequestError } from '@/core/api/ApiError';
import { apiClient } from '@/core/api/client';
import { createMobileQueryClientOptions } from '@/core/query/accountClient';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionRecord, SessionUser } from '@/core/session/types';
import type { Binder } from '@/domain/records/binders';
import type { Photocard } from '@/domain/records/photocards';
import { requestOfflineLibrarySync } from '@/features/offline/preparation/runtime';
import {
  useCreateBinderPage,
  useDeleteBinder,
  useReorderBinderPages,
  useUpdateBinderPage,
  useUpdateBinderSlot,
} from './mutations';
import { sortBinderPages } from './pageModel';
import { useBinder } from './queries';
import { useChangedBinder } from './useBinderMutation';

jest.mock('@/core/api/client');
jest.mock('@/features/offline/preparation/runtime', () => ({ requestOfflineLibrarySync: jest.fn(async () => {}) }));

const binderId = 'binder';
const card = (id: string) => ({ id }) as Photocard;

/** Two pages, of which the first holds a card. */
const holding = (id: string) =>
  ({
    id: binderId,
    pages: [
      { id: 'a', name: 'A', position: 0, slots: [{ pageId: 'a', slotIndex: 0, photocardId: id, photocard: card(id) }] },
      { id: 'b', name: 'B', position: 1, slots: [] },
    ],
  }) as unknown as Binder;
const binder = holding('x');

type Answer = PromiseWithResolvers<{ data: unknown }>;
let reads: Answer[];
let writes: Answer[];

/**
 * Each call adds an open answer to the list and waits for it. The list is bound when the mock is
 * set up, so `beforeEach` has to assign the new arrays first.
 */
const holdIn = (answers: Answer[]) => () => {
  const answer: Answer = Promise.withResolvers();
  answers.push(answer);
  return answer.promise as never;
};

/**
 * Ten milliseconds of fake time let promise chains and short timers run inside `act`. A timer set
 * for longer stays pending.
 */
const settle = (action?: () => unknown) =>
  act(async () => {
    action?.();
    await jest.advanceTimersByTimeAsync(10);
  });
/** Answers all reads that wait. */
const read = (data: Binder = binder) => settle(() => reads.splice(0).forEach((answer) => answer.resolve({ data })));
/**
 * The index is the order of sending: answered writes stay in the list, unlike the reads that
 * `read` takes out. An index without a write does nothing.
 */
const accept = (index: number) => settle(() => writes[index]?.resolve({ data: null }));
const refuse = (index: number) => settle(() => writes[index]?.reject(new Error('refused')));

async function renderBinder() {
  const client = new QueryClient(createMobileQueryClientOptions());
  const { result } = await renderHook(
    () => ({
      binder: useChangedBinder(useBinder(binderId).data),
      rename: useUpdateBinderPage(),
      reorder: useReorderBinderPages(),
      slot: useUpdateBinderSlot(),
      addPage: useCreateBinderPage(2),
      remove: useDeleteBinder(),
    }),
    { wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider> },
  );
  // Tests start with the binder cached and no read waiting.
  await read();
  /** Each page as its name and its cards. */
  const shown = () =>
    sortBinderPages(result.current.binder?.pages ?? [])
      .map(({ name, slots }) => `${name}:${slots.map(({ photocardId }) => photocardId).join('')}`)
      .join(' ');
  return { result, shown };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  reads = [];
  writes = [];
  const api = jest.mocked(apiClient);
  api.get.mockImplementation(holdIn(reads));
  for (const method of ['post', 'put', 'delete'] as const) api[method].mockImplementation(holdIn(writes));
  // The offline sync is later expected to be called with this user id.
  useAuthStore.getState().setSession({ id: 's' } as SessionRecord, { id: 'ann' } as SessionUser);
});

afterEach(() => jest.useRealTimers());

test('a failed change takes back only itself, and the binder is read again', async () => {
  const { result, shown } = await renderBinder();
  // Sent in this order, the reorder is write 0 and the two renames are writes 1 and 2.
  await settle(() => {
    result.current.reorder.mutate({ binderId, pageIds: ['b', 'a'] });
    result.current.rename.mutate({ binderId, pageId: 'a', name: 'A2' });
    result.current.rename.mutate({ binderId, pageId: 'b', name: 'B2' });
  });
  expect(shown()).toBe('B2: A2:x');

  // Refusing the reorder brings page A back to the front but leaves both new names; each later
  // refusal takes back one name. The reads stay unanswered, so the old values can't have come from
  // the service.
  for (const [index, expected] of ['A2:x B2:', 'A:x B2:', 'A:x B:'].entries()) {
    await refuse(index);
    expect(shown()).toBe(expected);
    expect(reads).toHaveLength(index + 1);
  }
  expect(requestOfflineLibrarySync).not.toHaveBeenCalled();
});

test('a card that was just placed stays when the binder is read before it has been saved', async () => {
  const { result, shown } = await renderBinder();
  const place = (pageId: string, photocard: Photocard, replacedId?: string) =>
    result.current.slot.mutate({ binderId, pageId, slotIndex: 0, photocard, replacedId });
  await settle(() => place('a', card('y'), 'x'));
  await settle(() => place('b', card('z')));
  // Answers the read that the first change waits for. The read for the second change begins only
  // after it.
  await read();
  await accept(0);
  // This answer has y but not z, which is still unsaved and has to be laid over it.
  await read(holding('y'));
  expect(shown()).toBe('A:y B:z');
  await refuse(1);
  expect(shown()).toBe('A:y B:');
});

test('a slot keeps a card that another device has put there', async () => {
  const { result, shown } = await renderBinder();
  const change = { binderId, pageId: 'a', slotIndex: 0 };
  await settle(() => result.current.slot.mutate({ ...change, photocard: card('y'), replacedId: 'x' }));
  expect(shown()).toBe('A:y B:');
  // The change named x as the card it replaces, but the slot holds z, so it fails before a write
  // is sent. The next answer is for the read that follows the failure.
  await read(holding('z'));
  await read(holding('z'));
  expect([shown(), writes.length]).toEqual(['A:z B:', 0]);

  // The collector has now seen z and names it, so the same check lets the slot be emptied.
  await settle(() => result.current.slot.mutate({ ...change, photocard: null, replacedId: 'z' }));
  await read(holding('z'));
  await accept(0);
  expect(shown()).toBe('A: B:');
});

test('cards that are placed while the binder is being read wait for one more read together, and survive its loss', async () => {
  const { result } = await renderBinder();
  // The first card starts a read at once. The other three come too late for it and share the next
  // one.
  for (const slotIndex of [0, 1, 2, 3]) {
    await settle(() => result.current.slot.mutate({ binderId, pageId: 'b', slotIndex, photocard: card('y') }));
  }
  expect([reads.length, writes.length]).toEqual([1, 0]);
  await read();
  expect([reads.length, writes.length]).toEqual([1, 1]);
  // The shared read is lost and taken off the list, so the one that is counted next is its
  // repetition. Its answer releases three writes at once, which makes four with the first.
  await settle(() => reads.shift()?.reject(new TypeError('Network request failed')));
  expect([reads.length, writes.length]).toEqual([1, 1]);
  await read();
  expect(writes).toHaveLength(4);
});

test('the changes of one slot arrive in their order', async () => {
  const { result, shown } = await renderBinder();
  const change = { binderId, pageId: 'a', slotIndex: 0 };
  await settle(() => result.current.slot.mutate({ ...change, photocard: card('y'), replacedId: 'x' }));
  await settle(() => result.current.slot.mutate({ ...change, photocard: card('z'), replacedId: 'y' }));
  // Both choices are already shown as z, but only y is sent: the second waits until the first has
  // ended.
  await read();
  expect([shown(), writes.length]).toEqual(['A:z B:', 1]);
  await accept(0);
  // The second change reads the binder for itself and finds y, the card it says it replaces.
  await read(holding('y'));
  expect([shown(), writes.length]).toEqual(['A:z B:', 2]);
  // Ends the last change of this slot. The queue by slot lives in the module and outlasts a test,
  // so an open write would hold up the next test, which uses the same slot.
  await accept(1);
});

test('a choice that fails does not stand in the way of the next', async () => {
  const { result, shown } = await renderBinder();
  const change = { binderId, pageId: 'a', slotIndex: 0 };
  await settle(() => result.current.slot.mutate({ ...change, photocard: card('y'), replacedId: 'x' }));
  await settle(() => result.current.slot.mutate({ ...change, photocard: card('z'), replacedId: 'y' }));
  await read();
  await refuse(0);
  // The service still holds x, though the second choice names y. After the failure of the first, x
  // and y both count as known, so the second is sent.
  await read();
  await accept(1);
  expect([shown(), writes.length]).toEqual(['A:z B:', 2]);
});

test('a new page is there, and the offline library told, once the binder was read again', async () => {
  const { result } = await renderBinder();
  await settle(() => result.current.addPage.mutate(binderId));
  // The write alone doesn't finish the mutation: it stays pending until the read that follows has
  // been answered.
  await accept(0);
  expect(result.current.addPage.isPending).toBe(true);
  expect(requestOfflineLibrarySync).not.toHaveBeenCalled();

  await read();
  expect(result.current.addPage.isSuccess).toBe(true);
  expect(requestOfflineLibrarySync).toHaveBeenCalledWith(
    expect.objectContaining({ trigger: 'binder_mutation', userId: 'ann' }),
  );
});

test('a binder that the service no longer knows is gone, though it was cached', async () => {
  const { result } = await renderBinder();
  await settle(() => result.current.rename.mutate({ binderId, pageId: 'a', name: null }));
  await refuse(0);
  // The refusal of this read has to turn the cached binder into null; otherwise its pages would go
  // on being shown.
  await settle(() => reads[0]?.reject(createRefusedRequestError()));
  expect(result.current.binder).toBeNull();
});

test('a deleted binder stays on its closing screen', async () => {
  const { result, shown } = await renderBinder();
  await settle(() => result.current.remove.mutate(binderId));
  await accept(0);
  expect(result.current.remove.isSuccess).toBe(true);
  // No read follows a deletion, so the cached binder stays as it was.
  expect(reads).toEqual([]);
  expect(shown()).toBe('A:x B:');
});
