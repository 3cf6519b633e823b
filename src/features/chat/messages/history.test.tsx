/*
 * Tests the message history against a fake service, where `stored` is the full record and
 * `mockGet` cuts pages of 50 out of it. A test opens the room, adds to the record or writes a live
 * message, and then compares what the hook shows with the top of the record. The number of calls
 * tells how much was read. `held` keeps answers back, so that a live message can arrive while a
 * read is under way.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, configure, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import type { ChatMessage } from '@/domain/records/chat';
import { createMessage } from '../testing';
import { writeMessage } from './history';
import { useMessageHistory } from './useMessageHistory';

// The library's own second is too short on a busy machine.
configure({ asyncUtilTimeout: 10_000 });

/** Newest first. */
let stored: ChatMessage[];
/** While it is set, answers wait in it. */
let held: (() => void)[] | undefined;
let queryClient: QueryClient;

const mockGet = jest.fn(async (_path: string, { params }: { params?: { beforeId: string } }) => {
  // Without a cursor no id matches, and -1 + 1 starts at the newest message. A cursor at index 49
  // starts the next page at 50.
  const start = stored.findIndex(({ id }) => id === params?.beforeId) + 1;
  const data = stored.slice(start, start + 50);
  // The page was cut before this wait, like an answer already on its way. No test calls the stored
  // resolvers, so a held answer never comes.
  if (held) await new Promise<void>((resolve) => held?.push(resolve));
  return { data };
});
// Jest lifts this call above the imports. The arrow function looks `mockGet` up only when a
// request is made, by which time it exists.
jest.mock('@/core/api/client', () => ({ apiClient: { get: (path: string, options: {}) => mockGet(path, options) } }));

/**
 * Adds to the service's record only. The returned copy is for tests that also let the message come
 * in live.
 */
const store = (id: string) => {
  stored.unshift(createMessage(id));
  return createMessage(id);
};

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

const openRoom = () => renderHook(() => useMessageHistory('room'), { wrapper });
type Room = Awaited<ReturnType<typeof openRoom>>;

const expectNewest = ({ result }: Room, count: number) =>
  waitFor(() => expect(result.current.messages).toEqual(stored.slice(0, count)));

const loadOlder = ({ result }: Room) => act(() => result.current.loadOlderMessages());

beforeEach(() => {
  stored = Array.from({ length: 130 }, (_, index) => createMessage(`old ${index}`));
  held = undefined;
  mockGet.mockClear();
  // A new client keeps the cache of one test out of the next. Without retries a rejected read
  // fails at once, and the infinite `gcTime` sets no timer that would outlast the tests.
  queryClient = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } });
});

test('a short page ends the history, and a known message changes nothing', async () => {
  const room = await openRoom();
  // The third page holds only 30 messages, which ends the history, so the last `loadOlder` asks
  // for nothing and the calls stay at 3.
  for (const count of [50, 100, 130]) {
    await expectNewest(room, count);
    await loadOlder(room);
  }
  // Message 120 is already in the third page, and the history is complete and idle, so the write
  // neither changes nor refetches it.
  await act(() => writeMessage(queryClient, stored[120]!));
  await expectNewest(room, 130);
  expect(mockGet).toHaveBeenCalledTimes(3);
});

test('a refetch reads no more than it must, and keeps the oldest message that is loaded', async () => {
  const room = await openRoom();
  await expectNewest(room, 50);
  await loadOlder(room);
  await expectNewest(room, 100);
  ['missed', 'missed too'].forEach(store);
  await act(() => room.result.current.query.refetch());
  await expectNewest(room, 102);
  // Two calls loaded the pages, and the refetch adds just one: its first page overlaps the loaded
  // ones, and the second is taken from the cache.
  expect(mockGet).toHaveBeenCalledTimes(3);

  // More than one page has been missed.
  for (let count = 0; count < 60; count++) store(`missed ${count}`);
  await act(() => room.result.current.query.refetch());
  await expectNewest(room, 112);
  // The first page read holds 50 missed messages and meets nothing loaded, so a second is read.
  // That one ends at "old 37", and the loaded page adds the 12 down to "old 49": 50 + 62 = 112.
  expect(mockGet).toHaveBeenCalledTimes(5);
});

test.each(['has failed', 'is still running'])('a live message hides nothing when a refetch %s', async (outcome) => {
  const room = await openRoom();
  await expectNewest(room, 50);
  store('missed');
  // Fails only the next read, so the refetch that `writeMessage` starts is answered again.
  if (outcome === 'has failed') mockGet.mockRejectedValueOnce(new Error('400'));
  else held = [];
  // `void` keeps `act` from waiting for the refetch, which never ends while its answer is held.
  await act(() => void room.result.current.query.refetch());
  // Must come before the write, or the refetch that follows it would be held as well.
  held = undefined;
  await act(() => writeMessage(queryClient, store('live')));
  // The 50 loaded messages, the missed one and the live one. The missed one can only come from the
  // refetch after the write.
  await expectNewest(room, 52);
  expect(room.result.current.messages[1]?.id).toBe('missed');
});

test('an older page still comes when a live message has interrupted it', async () => {
  const room = await openRoom();
  await expectNewest(room, 50);
  held = [];
  await loadOlder(room);
  held = undefined;
  await act(() => writeMessage(queryClient, store('live')));
  // The live message and two pages of 50. The write cancelled the read of the second page, so it
  // must have been asked for again.
  await expectNewest(room, 101);
  expect(room.result.current.historyStatus).toBe('ready');
});
