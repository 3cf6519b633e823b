/*
 * Switches accounts through the auth store while the provider is mounted, and checks what the card
 * shows, how often it was fetched and what was stored. A test signs in before it renders, so that
 * the provider opens that account's cache from the start. Timers are faked, so the throttled
 * snapshot is written only when `settle` or the test itself moves the clock.
 */
import { type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { publishOfflineImageChange } from '@/core/offline/imageChanges';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionRecord, SessionUser } from '@/core/session/types';
import { observedStorage } from '@/core/storage/observedStorage';
import { AccountQueryProvider, AccountScope } from './AccountQueryProvider';

/**
 * The answer names whoever is signed in at the moment of the call, so the text on the screen tells
 * for whom it was fetched.
 */
const fetchCard = jest.fn(async () => `card of ${useAuthStore.getState().user?.id ?? 'nobody'}`);
const appMounted = jest.fn();

function Card() {
  const { data } = useQuery({ queryKey: ['photocards', 'detail', 'p1'], queryFn: fetchCard });
  return <Text>{data ?? 'loading'}</Text>;
}

let client: QueryClient;

function App({ showsCard }: { showsCard: boolean }) {
  const queryClient = useQueryClient();
  useEffect(() => {
    // The provider swaps the client without mounting `App` anew; the effect then runs again, and
    // `client` follows the current account.
    client = queryClient;
  }, [queryClient]);
  useEffect(() => appMounted(), []);
  return <AccountScope>{showsCard && <Card />}</AccountScope>;
}

const renderApp = (showsCard = true) => (
  <AccountQueryProvider>
    <App showsCard={showsCard} />
  </AccountQueryProvider>
);

/** Lets restores, fetches and the delayed writing of the snapshot run. */
const settle = () => act(() => jest.advanceTimersByTimeAsync(1500));

const signIn = (id: string) =>
  act(() => useAuthStore.getState().setSession({ id: `s-${id}` } as SessionRecord, { id } as SessionUser));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Storage and session live in modules and outlast a test: ann's snapshot would otherwise be
  // restored in the next one.
  observedStorage.clear();
  useAuthStore.getState().removeSession();
});

afterEach(() => jest.useRealTimers());

test('accounts that follow each other see nothing of one another, and the app stays mounted', async () => {
  await signIn('ann');
  await render(renderApp());
  await settle();
  expect(screen.getByText('card of ann')).toBeTruthy();

  await signIn('ben');
  expect(screen.queryByText('card of ann')).toBeNull();
  await settle();
  expect(screen.getByText('card of ben')).toBeTruthy();

  // Her snapshot shows while the service is asked again.
  fetchCard.mockReturnValueOnce(new Promise<never>(() => {}));
  await signIn('ann');
  expect(screen.queryByText('card of ben')).toBeNull();
  await settle();
  expect(screen.getByText('card of ann')).toBeTruthy();
  // One fetch for ann, one for ben, and ann's second, which never answers: her card above can only
  // come from the snapshot.
  expect(fetchCard).toHaveBeenCalledTimes(3);
  expect(appMounted).toHaveBeenCalledTimes(1);
});

test('an answer that arrives after the sign-out reaches nobody', async () => {
  await signIn('ann');
  const answer = Promise.withResolvers<string>();
  fetchCard.mockReturnValueOnce(answer.promise);
  await render(renderApp());
  await settle();

  await signIn('ben');
  await settle();
  answer.resolve('late card of ann');
  await settle();
  expect(screen.getByText('card of ben')).toBeTruthy();
  // The matcher throws on null, so this also requires that ben's snapshot was written.
  expect(observedStorage.getItem('vellumtrove-query-cache:user:ben')).not.toContain('ann');
});

test('a screen that opens with an old or invalidated record reads it again, and shows it meanwhile', async () => {
  await signIn('ann');
  await render(renderApp());
  await settle();

  const leaveAndReturn = async (meanwhile: () => Promise<void>) => {
    await screen.rerender(renderApp(false));
    await act(meanwhile);
    await screen.rerender(renderApp(true));
    expect(screen.getByText('card of ann')).toBeTruthy();
    await settle();
  };

  // The stale time is 60 seconds. Here the record is about 32 seconds old and is not read again;
  // after the next wait it is about 93, and is.
  await leaveAndReturn(() => jest.advanceTimersByTimeAsync(30_000));
  expect(fetchCard).toHaveBeenCalledTimes(1);
  await leaveAndReturn(() => jest.advanceTimersByTimeAsync(60_000));
  expect(fetchCard).toHaveBeenCalledTimes(2);
  // No card is mounted at this moment, so the invalidation only marks the entry; the fetch comes
  // when the card mounts.
  await leaveAndReturn(() => client.invalidateQueries({ queryKey: ['photocards'] }));
  expect(fetchCard).toHaveBeenCalledTimes(3);
});

test("only the account's own image notices invalidate its offline library", async () => {
  await signIn('ann');
  await render(renderApp(false));
  await settle();
  const key = ['offline-library', 'binders', 'ann'];
  // Seeded after `settle`, because opening the cache ends with an invalidation of everything in
  // it, which would mark this entry too early.
  client.setQueryData(key, []);

  publishOfflineImageChange('ben');
  expect(client.getQueryState(key)?.isInvalidated).toBe(false);
  publishOfflineImageChange('ann');
  expect(client.getQueryState(key)?.isInvalidated).toBe(true);
});
