import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { createRefusedRequestError } from '@/core/api/ApiError';
import { apiClient } from '@/core/api/client';
import { createMobileQueryClientOptions } from '@/core/query/accountClient';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionRecord, SessionUser } from '@/core/session/types';
import type { Binder } from '@/domain/records/binders';
import { requestOfflineLibrarySync } from '@/features/offline/preparation/runtime';
import { useDeleteBinder, useReorderBinderPages, useUpdateBinderPage, useUpdateBinderSlot } from './mutations';
import { sortBinderPages } from './pageModel';
import { useBinder } from './queries';

jest.mock('@/core/api/client');
jest.mock('@/features/offline/preparation/runtime', () => ({ requestOfflineLibrarySync: jest.fn(async () => {}) }));

const binderId = 'binder';
const binder = {
  id: binderId,
  pages: [
    { id: 'a', name: 'A', position: 0, slots: [{ pageId: 'a', slotIndex: 0, photocardId: 'x', isPlaceholder: false }] },
    { id: 'b', name: 'B', position: 1, slots: [] },
  ],
} as Binder;

type Answer = PromiseWithResolvers<{ data: unknown }>;
let reads: Answer[];
let writes: Answer[];

const holdIn = (answers: Answer[]) => () => {
  const answer: Answer = Promise.withResolvers();
  answers.push(answer);
  return answer.promise as never;
};

const settle = (action?: () => unknown) =>
  act(async () => {
    action?.();
    await jest.advanceTimersByTimeAsync(10);
  });
const accept = (index: number) => settle(() => writes[index]?.resolve({ data: null }));
const refuse = (index: number) => settle(() => writes[index]?.reject(new Error('refused')));

async function renderBinder() {
  const client = new QueryClient(createMobileQueryClientOptions());
  const { result } = await renderHook(
    () => ({
      binder: useBinder(binderId).data,
      rename: useUpdateBinderPage(),
      reorder: useReorderBinderPages(),
      slot: useUpdateBinderSlot(),
      remove: useDeleteBinder(),
    }),
    { wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider> },
  );
  await settle(() => reads.pop()?.resolve({ data: binder }));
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
  api.put.mockImplementation(holdIn(writes));
  api.delete.mockImplementation(holdIn(writes));
  useAuthStore.getState().setSession({ id: 's' } as SessionRecord, { id: 'ann' } as SessionUser);
});

afterEach(() => jest.useRealTimers());

test('a failed change takes back only itself, and the binder is read again', async () => {
  const { result, shown } = await renderBinder();
  await settle(() => {
    result.current.reorder.mutate({ binderId, pageIds: ['b', 'a'] });
    result.current.rename.mutate({ binderId, pageId: 'a', name: 'A2' });
    result.current.rename.mutate({ binderId, pageId: 'b', name: 'B2' });
    result.current.slot.mutate({ binderId, pageId: 'a', slotIndex: 0, photocardId: null });
    result.current.slot.mutate({ binderId, pageId: 'b', slotIndex: 3, photocardId: 'y' });
  });
  expect(shown()).toBe('B2:y A2:');

  for (const [index, expected] of ['A2: B2:y', 'A: B2:y', 'A: B:y', 'A:x B:y', 'A:x B:'].entries()) {
    await refuse(index);
    expect(shown()).toBe(expected);
    expect(reads).toHaveLength(index + 1);
  }
  expect(requestOfflineLibrarySync).not.toHaveBeenCalled();
});

test('a failed pick leaves the card that was put into its slot since', async () => {
  const { result, shown } = await renderBinder();
  await settle(() => result.current.slot.mutate({ binderId, pageId: 'a', slotIndex: 0, photocardId: 'y' }));
  await settle(() => result.current.slot.mutate({ binderId, pageId: 'a', slotIndex: 0, photocardId: 'z' }));
  await accept(1);
  await refuse(0);
  expect(shown()).toBe('A:z B:');
});

test('a page that a failed order left out comes back', async () => {
  const { result, shown } = await renderBinder();
  await settle(() => result.current.reorder.mutate({ binderId, pageIds: ['gone', 'b'] }));
  expect(shown()).toBe('B:');
  await refuse(0);
  expect(shown()).toBe('A:x B:');
});

test('a change is done, and the offline library told, once the binder was read again', async () => {
  const { result } = await renderBinder();
  await settle(() => result.current.rename.mutate({ binderId, pageId: 'a', name: null }));
  await accept(0);
  expect(result.current.rename.isPending).toBe(true);
  expect(requestOfflineLibrarySync).not.toHaveBeenCalled();

  await settle(() => reads[0]?.resolve({ data: binder }));
  expect(result.current.rename.isSuccess).toBe(true);
  expect(requestOfflineLibrarySync).toHaveBeenCalledWith(
    expect.objectContaining({ trigger: 'binder_mutation', userId: 'ann' }),
  );
});

test('a binder that the service no longer knows is gone, though it was cached', async () => {
  const { result } = await renderBinder();
  await settle(() => result.current.rename.mutate({ binderId, pageId: 'a', name: null }));
  await refuse(0);
  await settle(() => reads[0]?.reject(createRefusedRequestError()));
  expect(result.current.binder).toBeNull();
});

test('a deleted binder stays on its closing screen', async () => {
  const { result, shown } = await renderBinder();
  await settle(() => result.current.remove.mutate(binderId));
  await accept(0);
  expect(result.current.remove.isSuccess).toBe(true);
  expect(reads).toEqual([]);
  expect(shown()).toBe('A:x B:');
});
