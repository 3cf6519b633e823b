/*
 * Runs the hooks that talk to the service inside a real query client, with the API module mocked
 * and time under the test's control. The session store and the auth store are the real ones, so
 * the tests observe what a reply leaves behind there. They cover a change of account during a
 * start, a lost verdict, and the repeated sending of a finished game.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { gamesApi } from './api';
import { createAttempt, refusal } from './attempt.testing';
import { useStartGameAttempt, useSubmitGameRoundAnswer } from './mutations';
import { useGamesStore } from './session/gamesStore';
import { useGameCompletionSync } from './useGameCompletionSync';

/**
 * The `mock` prefix matters: Jest lifts the factory below above the imports and lets it refer only
 * to outer variables named this way. The value is read at each render, so a change shows after a
 * rerender.
 */
let mockNetworkOnline = true;
jest.mock('@/core/network/NetworkStatusProvider', () => ({
  useNetworkStatus: () => ({ networkOnline: mockNetworkOnline }),
}));
jest.mock('./api');

const { completeAttempt, getActiveAttempt, startAttempt, submitRoundAnswer } = jest.mocked(gamesApi);
/**
 * The async variant also lets promises settle between timers, which a retry needs before it can
 * schedule the next one.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const signIn = (id: string) => useAuthStore.setState({ user: { id } as SessionUser });
const getSession = () => useGamesStore.getState().session;

async function render<Result>(useHook: () => Result) {
  // An infinite gcTime keeps the client from scheduling cleanup timers.
  const client = new QueryClient({
    defaultOptions: { queries: { gcTime: Infinity }, mutations: { gcTime: Infinity } },
  });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  return renderHook(useHook, { wrapper });
}

beforeEach(() => {
  jest.useFakeTimers();
  mockNetworkOnline = true;
  signIn('mina');
  useGamesStore.getState().clearSession();
});

test('an attempt that arrives under another account is dropped', async () => {
  // The account changes while the request is under way, so the user id taken before it no longer
  // matches the one read after it.
  startAttempt.mockImplementation(async () => {
    signIn('jun');
    return createAttempt();
  });
  const { result } = await render(useStartGameAttempt);
  await act(() => result.current.mutateAsync({ mode: 'guess_album', scope: { type: 'all' } }));
  expect(getSession()).toBeNull();
});

test('a verdict is never taken for that of another answer', async () => {
  const verdict = { isCorrect: false, nextDifficulty: 1 };
  const { result } = await render(useSubmitGameRoundAnswer);
  const submit = (roundId: string, answer: string) =>
    act(() => result.current.mutateAsync({ attemptId: 'attempt', roundId, answer }).catch(() => 'lost'));

  // The first submission looks for a recorded answer, finds none and sends c3. Its verdict
  // arrives, so the second skips the lookup; when that one fails, the next has to look again.
  getActiveAttempt.mockResolvedValue(createAttempt());
  submitRoundAnswer.mockResolvedValueOnce(verdict).mockRejectedValueOnce(new TypeError()).mockResolvedValue(verdict);
  expect(await submit('r1', 'c3')).toEqual({ ...verdict, answer: 'c3' });
  expect(await submit('r2', 'c1')).toBe('lost');

  // Only the reply was.
  getActiveAttempt.mockResolvedValue(createAttempt([5, 5], [true, false]));
  // The service now holds c1 for r2, so c1 is sent in place of c2 and the result names c1.
  expect(await submit('r2', 'c2')).toEqual({ ...verdict, answer: 'c1' });
  expect(submitRoundAnswer).toHaveBeenLastCalledWith(expect.objectContaining({ answer: 'c1' }), expect.anything());
});

describe('a finished game', () => {
  // Its only round is answered already, so the session opens as pending_sync, ready to be sent.
  const finished = createAttempt([5], [true]);
  beforeEach(() => {
    completeAttempt.mockReset();
    useGamesStore.getState().startAttempt(finished, 'mina');
  });

  test('is sent again after 1, 2, 4 and 15 seconds, and at once when the connection is back', async () => {
    completeAttempt.mockRejectedValue(refusal(500));
    const { rerender } = await render(useGameCompletionSync);
    // Sendings fall at 0, 1, 3 and 7 seconds, which makes four. The next waits 15 seconds, until
    // second 22: there is none at 21.1, and by 29.3 those at 22, 23, 25 and 29 bring the total to
    // eight.
    await wait(7100);
    expect(completeAttempt).toHaveBeenCalledTimes(4);
    await wait(14_000);
    expect(completeAttempt).toHaveBeenCalledTimes(4);
    await wait(1100);
    await wait(7100);
    expect(completeAttempt).toHaveBeenCalledTimes(8);

    completeAttempt.mockResolvedValue({ ...finished, newlyCompleted: true });
    // Going offline first matters, since the return of the connection is what sets off the
    // immediate sending.
    for (const isOnline of [false, true]) {
      mockNetworkOnline = isOnline;
      await rerender(undefined);
    }
    await wait(10);
    expect(getSession()?.status).toBe('synced');
    // All sendings carry one completionId, so they count as the same completion.
    expect(new Set(completeAttempt.mock.calls.map(([, { completionId }]) => completionId)).size).toBe(1);
  });

  test('is not sent again once it is refused', async () => {
    completeAttempt.mockRejectedValue(refusal(422));
    await render(useGameCompletionSync);
    // The short wait lets the refusal be handled; the minute after it is longer than the longest
    // pause of 15 seconds.
    await wait(100);
    await wait(60_000);
    expect(completeAttempt).toHaveBeenCalledTimes(1);
    expect(getSession()).toMatchObject({ status: 'pending_sync', isRefused: true });
  });
});
