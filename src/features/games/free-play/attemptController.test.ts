import type { RoundSubmission } from './api';
import { createAttempt, refusal } from './attempt.testing';
import { createGameAttemptController } from './attemptController';
import { useGamesStore } from './session/gamesStore';

/**
 * Good for its actions only: `session` on this snapshot goes stale with the first change, so
 * getSession reads the state anew.
 */
const store = useGamesStore.getState();
const getSession = () => useGamesStore.getState().session;

function setUp(attempt = createAttempt()) {
  store.startAttempt(attempt, 'mina');
  const device = { userId: 'mina', isOnline: true };
  const submit = jest.fn(async ({ answer }: RoundSubmission) => ({ answer, isCorrect: true, nextDifficulty: 2 }));
  const track = jest.fn();
  const controller = createGameAttemptController({
    getSession,
    getUserId: () => device.userId,
    isOnline: () => device.isOnline,
    answer: store.answer,
    clear: store.clearSession,
    abandon: async () => {},
    submit,
    track,
  });
  return { controller, device, submit, track };
}

test('two quick taps send one answer, and the last one reports the score', async () => {
  // With round 1 answered, the session stands at round 2 with score 1 and difficulty 2. The second
  // tap finds the controller busy and returns at once, and the right verdict makes the score 2.
  const attempt = createAttempt([5, 5], [true]);
  const { controller, submit, track } = setUp(attempt);
  await Promise.all([controller.submit('c1'), controller.submit('c2')]);
  expect(submit.mock.calls).toEqual([[{ attemptId: 'attempt', roundId: 'r2', answer: 'c1' }]]);
  expect(track.mock.calls).toEqual([
    ['game_round_answer', attempt, { round: 2, difficulty: 2, correct: true }],
    ['game_attempt_complete', attempt, { score: 2 }],
  ]);
});

// Only the first row keeps the answer unjudged, as null. A refusal with a status proves that the
// service was reached, so it is thrown even if the device is offline by then.
test.each([
  { failure: new TypeError('Failed to fetch'), isOnline: false, correctness: [null], outcome: 'fulfilled' },
  { failure: new TypeError('Failed to fetch'), isOnline: true, correctness: [], outcome: 'rejected' },
  { failure: refusal(500), isOnline: false, correctness: [], outcome: 'rejected' },
])(
  '$failure.name while online is $isOnline leaves $correctness',
  async ({ failure, isOnline, correctness, outcome }) => {
    const { controller, device, submit } = setUp();
    submit.mockRejectedValue(failure);
    const answering = controller.submit('c1');
    // Must follow the submit call: the controller checks the connection before sending and again
    // after the failure, and the change has to fall between the two.
    device.isOnline = isOnline;
    expect(await Promise.allSettled([answering])).toMatchObject([{ status: outcome }]);
    expect(getSession()?.correctness).toEqual(correctness);
  },
);

test('a verdict that arrives under another account is dropped', async () => {
  const { controller, device } = setUp();
  const answering = controller.submit('c1');
  device.userId = 'jun';
  await answering;
  expect(getSession()?.answers).toEqual([]);
});

// After one of two answers the session is in feedback. Moving on changes its status but not its
// attempt, so it is still cleared; an attempt with another id stays.
test.each([
  ['a verdict ends', store.continueAfterFeedback, undefined],
  ['another game begins', () => store.startAttempt({ ...createAttempt(), id: 'next' }, 'mina'), 'next'],
])('leaving clears its own game only, when meanwhile %s', async (_, meanwhile, remaining) => {
  const { controller } = setUp();
  await controller.submit('c1');
  const leaving = controller.abandon();
  meanwhile();
  await leaving;
  expect(getSession()?.attempt.id).toBe(remaining);
});
