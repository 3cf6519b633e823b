/*
 * Tests the daily challenge through its HTTP routes, with direct looks into the database where a
 * response hides the solution. Most of the timing rests on a stopped clock that a test moves by
 * hand, so elapsed times are exact. signIn gives each player helpers that start, answer and play
 * through a challenge, and players of one service share its rounds and leaderboards.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import type { DailyChallengeAttempt, DailyChallengeRound } from '@/domain/records/games';
import { query } from '../../../database/query';
import { DAY } from '../../../days';
import { userIdOf } from '../../../sampleData/collectors';
import { setUpService } from '../../../testing/setUpService';
import { readSolution } from '../readSolution';
import { drawRounds } from './drawRounds';

const service = setUpService();

const base = '/api/gamification/daily-challenge';

/** Noon on the first of the next month: no sample result lies in that month. */
function stopClock(t: TestContext) {
  const today = new Date();
  // Month 12 rolls over, so a run in December lands on the first of January. Only Date is mocked;
  // real timers go on running.
  t.mock.timers.enable({ apis: ['Date'], now: Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + 1, 1, 12) });
  return t.mock.timers;
}

/**
 * A round as the player gets it does not carry the right member, so it is read from the database.
 */
const rightOf = (round: DailyChallengeRound) => readSolution(service.database, round.id)[0];

async function signIn(username: string) {
  const client = await service.signIn(username);
  const read = async (path: string) => (await client.request(`${base}/${path}`)).body;
  const start = async () => {
    const attempt: DailyChallengeAttempt = (await client.request(`${base}/start`, { method: 'POST' })).body;
    // The last revealed round is the open one while the attempt is running.
    return { ...attempt, round: attempt.rounds.at(-1) as DailyChallengeRound };
  };
  // A selectedMemberId of null stands for no choice. The service scores by remainingMs and its own
  // clock; recordAnswer does not read elapsedMs.
  const answer = ({ id }: { id: string }, selectedMemberId: unknown, remainingMs = 20_000) =>
    client.request(`${base}/rounds/${id}/answer`, { json: { selectedMemberId, remainingMs, elapsedMs: 0 } });
  async function play(pick: (round: DailyChallengeRound) => unknown) {
    let { round } = await start();
    // nextRound is null after the last answer, which ends the loop.
    while (round) round = (await answer(round, pick(round))).body.nextRound;
  }
  return { client, read, start, answer, play };
}

test('each card shows one of five members, and no name', () => {
  // Each letter serves as a challenge id of its own, so ten draws are checked. drawRounds returns
  // its rounds without storing them.
  for (const challengeId of 'abcdefghij') {
    for (const { imageKey, choices, memberId } of drawRounds(service.database, challengeId)) {
      const shown = query.selectFrom('photocardMember').innerJoin('photocard', 'id', 'photocardId').select('memberId');
      assert.deepEqual(service.database.column(shown.where('imageKey', '=', imageKey)), [memberId]);
      assert.doesNotMatch(imageKey, /frame|signed/);
      const ids = new Set(choices.map((choice) => choice.memberId));
      // Five distinct ids prove that no member is offered twice, and the right one has to be among
      // them.
      assert.deepEqual([ids.size, ids.has(memberId)], [5, true]);
    }
  }
});

test('rounds are revealed one by one, the same for all, and starting again resets no clock', async (t) => {
  const clock = stopClock(t);
  const [mina, jun] = [await signIn('mina'), await signIn('jun')];
  const started = await mina.start();
  assert.deepEqual(
    [started.rounds.length, started.config],
    [1, { roundCount: 3, roundDurationMs: 20_000, choiceCount: 5 }],
  );
  // Jun has not started yet, so even a valid round id is refused.
  assert.equal((await jun.answer(started.round, null)).status, 409);
  // Jun's start finds the stored rounds and draws no new ones.
  assert.deepEqual((await jun.start()).rounds, started.rounds);
  clock.tick(5000);
  assert.deepEqual(await mina.start(), started);
  // The refusal comes before anything is recorded, so the same round can still be answered below.
  assert.equal((await mina.answer(started.round, userIdOf('jun'))).status, 422);

  const { body: result } = await mina.answer(started.round, rightOf(started.round), 15_000);
  // The next round's clock starts 1300 ms ahead, once the verdict has been shown.
  assert.equal(Date.parse(result.attempt.currentRoundStartedAt), Date.now() + 1300);
  clock.tick(500);
  // The second answer differs and comes later, yet the recorded result is returned unchanged.
  assert.deepEqual((await mina.answer(started.round, null)).body, result);
  // Jun has started by now, but his second round stays closed until he answers the first.
  assert.equal((await jun.answer(result.nextRound, null)).status, 409);
});

test('points follow the time left, as far as the service’s clock bears it out', async (t) => {
  const clock = stopClock(t);
  const mina = await signIn('mina');
  const wrongOf = (round: DailyChallengeRound) =>
    round.choices.find(({ memberId }) => memberId !== rightOf(round))?.memberId;
  // Each case holds the pick, the time that passes, the time left that the device claims, then the
  // expected time left and points. In the second, 15,800 is within 20,000 - 5000 + 1000 = 16,000,
  // so it counts in full: 500 * (1 + 0.79) = 895. In the third, the claim is cut to 10,000, which
  // gives 750.
  const cases = [
    [rightOf, 0, 99_000, 20_000, 1000],
    [rightOf, 5000, 15_800, 15_800, 895],
    [rightOf, 11_000, 20_000, 10_000, 750],
    [rightOf, 21_000, 20_000, 0, 0],
    [wrongOf, 1000, 19_000, 19_000, 0],
    [() => null, 1000, 19_000, 0, 0],
  ] as const;
  for (const [pick, elapsedMs, claimedMs, ...expected] of cases) {
    // A fresh challenge for each case lets the same player answer a first round again.
    await mina.client.request('/dev/daily-challenge/next', { method: 'POST' });
    const { round } = await mina.start();
    clock.tick(elapsedMs);
    const { body } = await mina.answer(round, pick(round), claimedMs);
    assert.deepEqual([body.timing.usedRemainingMs, body.awardedPoints], expected);
  }
});

test('a result is final for its day, and is ranked among the others, equal scores alike', async (t) => {
  const clock = stopClock(t);
  const [mina, jun, linus] = [await signIn('mina'), await signIn('jun'), await signIn('linus')];
  assert.deepEqual(await mina.read('leaderboard/monthly'), { currentUserRank: null, currentUser: null });
  await mina.play(rightOf);
  await jun.play(rightOf);
  await linus.play(() => null);
  const ranks = await Promise.all([mina, jun, linus].map(({ read }) => read('leaderboard/daily')));
  // Linus has no points, so rank 15 means that fourteen results lie ahead of him: the two full
  // scores and twelve others.
  assert.deepEqual(
    ranks.map(({ currentUserRank }) => currentUserRank),
    [1, 1, 15],
  );
  const { attempt, answers } = await mina.start();
  // Later rounds are answered before their clock starts, yet the time left is capped at the full
  // duration, so each gives exactly 1000 points.
  assert.deepEqual([attempt.state, attempt.totalScore, answers.length], ['completed', 3000, 3]);
  const [recent] = (await mina.client.request('/api/gamification/games/profile')).body.recentAttempts;
  assert.deepEqual([recent.mode, recent.score, recent.maximumScore], ['daily_challenge', 3000, 3000]);

  clock.tick(DAY);
  await mina.play(rightOf);
  assert.deepEqual(await mina.read('leaderboard/monthly'), {
    currentUserRank: 1,
    currentUser: { totalScore: 6000, daysPlayed: 2 },
  });
});

test('midnight and a new challenge both end the running one', async (t) => {
  const clock = stopClock(t);
  const mina = await signIn('mina');
  const endings = [
    async () => clock.setTime(Date.parse((await mina.read('status')).nextResetAt)),
    () => mina.client.request('/dev/daily-challenge/next', { json: { roundDurationMs: 2000 } }),
  ];
  for (const end of endings) {
    const { round, challengeId } = await mina.start();
    await end();
    const status = await mina.read('status');
    assert.deepEqual([status.playState, status.challengeId === challengeId], ['not_started', false]);
    // Starting the new challenge first makes sure that the 409 is due to the old round, not to a
    // missing attempt.
    await mina.start();
    assert.equal((await mina.answer(round, rightOf(round))).status, 409);
  }
  // The duration given to the second ending is stored with its challenge and shows up in the
  // status.
  assert.equal((await mina.read('status')).config.roundDurationMs, 2000);
});
