/*
 * Runs the daily challenge's session against a fake service under fake timers. `play` starts an
 * attempt and returns the session, the mocked `submit` and a `view` of what the screen reads; the
 * tests then move the clock, tap, and check the submissions or the view. Fake timers move `Date`
 * as well, so timers and the time left agree.
 */
import type { DailyChallengeAnswerResult } from '@/domain/records/games';
import type { DailyChallengeSubmission } from './api';
import { formatSeconds } from './attempt';
import { projectDailyChallengeSession } from './challengeMachine';
import { createDailyChallengeSession } from './createDailyChallengeSession';

/**
 * The async variant lets promises settle as the timers run, so `wait(0)` is enough for a resolved
 * call to reach the session.
 */
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);
/**
 * A negative number gives a time to come: -3600 is one hour ahead.
 */
const secondsAgo = (seconds: number) => new Date(Date.now() - seconds * 1000).toISOString();

/**
 * Completes the attempt on any answer, right or wrong, so the session ends after one verdict.
 */
const judge = ({ roundId, selectedMemberId, remainingMs }: DailyChallengeSubmission): DailyChallengeAnswerResult => ({
  roundId,
  selectedMemberId,
  isCorrect: selectedMemberId === 'nari',
  correctAnswer: { memberId: 'nari', name: 'Nari' },
  awardedPoints: 900,
  timing: { usedRemainingMs: remainingMs },
  attempt: { state: 'completed', completedAt: secondsAgo(0), totalScore: 900 },
  nextRound: null,
});

/** A challenge of one round of 20 seconds. */
async function play(startedSecondsAgo = 0) {
  const startedAt = secondsAgo(startedSecondsAgo);
  const submit = jest.fn(async (submission: DailyChallengeSubmission, _signal: AbortSignal) => judge(submission));
  const session = createDailyChallengeSession({
    start: async () => ({
      challengeId: 'today',
      nextResetAt: secondsAgo(-3600),
      config: { roundCount: 1, roundDurationMs: 20_000, choiceCount: 5 },
      attempt: { state: 'started', startedAt, currentRoundStartedAt: startedAt, completedAt: null, totalScore: 0 },
      rounds: [{ id: 'r1', position: 0, photocard: { image: 'card' }, choices: [] }],
      answers: [],
    }),
    submit,
    refetchStatus() {},
    feedback() {},
  });
  const leave = session.subscribe(() => {});
  // Must come before `start`: the machine ignores a start while it knows no challenge.
  session.syncStatus({ challengeId: 'today', completed: false });
  session.start();
  await wait(0);
  return { session, submit, leave, view: () => projectDailyChallengeSession(session.getSnapshot()) };
}

beforeEach(() => jest.useFakeTimers());

// 20,000 less 3200 leaves 16,800 ms. The second tap is dropped, as no choice is taken while an
// answer is being sent. The completed status arrives during the verdict and doesn't cut it short:
// it still stands at 1299 ms and ends at 1300.
test('a tap sends its timing, and the last verdict keeps its whole time', async () => {
  const { session, submit, view } = await play();
  await wait(3200);
  session.selectChoice('nari');
  session.selectChoice('yeoul');
  await wait(0);
  expect(submit.mock.calls.map(([sent]) => sent)).toEqual([
    { roundId: 'r1', selectedMemberId: 'nari', remainingMs: 16_800, elapsedMs: 3200 },
  ]);
  session.syncStatus({ challengeId: 'today', completed: true });
  await wait(1299);
  expect(view()).toMatchObject({ phase: 'feedback', feedback: { round: { id: 'r1' }, timedOut: false } });
  await wait(1);
  expect(view()).toMatchObject({ phase: 'completed', feedback: null });
});

// 25 seconds gone from a round of 20 leave 0, not -5, so the deadline fires at once and the
// elapsed time stops at 20,000 ms.
test('a round whose time ran out while the player was away ends at once', async () => {
  const { submit, view } = await play(25);
  await wait(1);
  expect(submit.mock.calls[0]?.[0]).toMatchObject({ selectedMemberId: null, remainingMs: 0, elapsedMs: 20_000 });
  expect(view().feedback?.timedOut).toBe(true);
});

// The wait spans three round lengths, long enough for a second timeout to show itself.
test('after a failed tap the deadline still answers, but only once', async () => {
  const { session, submit, view } = await play();
  submit.mockRejectedValue(new Error('Lost'));
  session.selectChoice('nari');
  await wait(60_000);
  expect(submit.mock.calls.map(([sent]) => sent.selectedMemberId)).toEqual(['nari', null]);
  expect(view().phase).toBe('submitError');
});

test('a tick changes the time left, and nothing that the rest of the screen reads', async () => {
  // The round starts one second ahead of the device's clock. The time left is held at 20,000 until
  // then, so two seconds of waiting take off just one.
  const { session, view } = await play(-1);
  const before = view();
  expect(session.getSnapshot().context.remainingMs).toBe(20_000);
  await wait(2000);
  expect(session.getSnapshot().context.remainingMs).toBe(19_000);
  expect(view()).toEqual(before);
});

test.each(['a new challenge', 'leaving'])('%s stops the call that is under way', async (cause) => {
  const { session, submit, leave, view } = await play();
  session.selectChoice('nari');
  if (cause === 'leaving') {
    leave();
    // Coming back after leaving must find a fresh session, not the old attempt.
    session.subscribe(() => {});
  } else session.syncStatus({ challengeId: 'tomorrow', completed: false });
  await wait(0);
  expect(submit.mock.calls[0]?.[1].aborted).toBe(true);
  expect(view()).toMatchObject({ phase: 'ready', activeAttempt: null, feedback: null });
});

test('seconds are rounded up', () => {
  expect([20_000, 4001, 1000, 1, 0].map(formatSeconds)).toEqual(['20', '05', '01', '01', '00']);
});
