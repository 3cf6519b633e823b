/*
 * Tests free-play games on two levels: drawRounds is called directly to check what is drawn, and
 * the HTTP routes are used for the life of an attempt. startGame signs a player in, starts a game
 * and builds right and wrong answers from the stored solution. The later tests follow a game
 * through answers, completion and leaving, and then look at the profile that results from it.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import type { GameAttempt, GameMode, GameRound, GameScope, GamesProfile } from '@/domain/records/games';
import { picksFor } from '../../../art/picks';
import { query } from '../../../database/query';
import { DAY } from '../../../days';
import { userIdOf } from '../../../sampleData/collectors';
import { setUpService } from '../../../testing/setUpService';
import type { TestClient } from '../../../testing/TestClient';
import { artistIdOf } from '../../catalogue/sample/planCatalogue';
import { readSolution } from '../readSolution';
import { drawRounds } from './drawRounds';

const service = setUpService();

const attempts = '/api/gamification/games/attempts';
const ofArtist = (name: string): GameScope => ({ type: 'artist', artistId: artistIdOf(name) });
const readProfile = async (client: TestClient): Promise<GamesProfile> =>
  (await client.request('/api/gamification/games/profile')).body;

async function startGame(username: string, mode: GameMode) {
  const player = await service.signIn(username);
  const attempt: GameAttempt = (await player.request(attempts, { json: { mode, scope: { type: 'all' } } })).body;
  const roundAt = (index: number) => attempt.rounds[index] as GameRound;
  // Option ids in the order they are displayed. The two modes keep them under different names.
  const optionsAt = (index: number) => {
    const round = roundAt(index);
    return (round.mode === 'chronology' ? round.items : round.choices).map(({ id }) => id);
  };
  /** The right answer where so many options are shown. */
  const right = (index: number, shown = 3) => {
    // Dropping the options that are not shown yet keeps the rest in the order of the solution. A
    // game begins with three shown.
    const ids = readSolution(service.database, roundAt(index).id).filter((id) => optionsAt(index).indexOf(id) < shown);
    // Chronology expects the ordered list of ids, the album mode a single id.
    return mode === 'chronology' ? ids : ids[0];
  };
  // The first three as displayed are a wrong chronology, because no round comes in its right
  // order.
  const wrong = (index: number) =>
    mode === 'chronology' ? optionsAt(index).slice(0, 3) : optionsAt(index).find((id) => id !== right(index));
  const path = `${attempts}/${attempt.id}`;
  return {
    player,
    attempt,
    path,
    optionsAt,
    right,
    wrong,
    allRight: attempt.rounds.map(({ id }, index) => ({ roundId: id, answer: right(index), difficulty: 1 })),
    answer: (index: number, answer: unknown) =>
      player.request(`${path}/rounds/${roundAt(index).id}/answer`, { json: { answer } }),
    // Each call makes a new completionId, so completing twice sends two different ids.
    complete: (answers: unknown[], completedAt = new Date().toISOString()) =>
      player.request(`${path}/complete`, { json: { completionId: randomUUID(), completedAt, answers } }),
  };
}

const scopes: GameScope[] = [{ type: 'all' }, { type: 'saved_artists' }, ofArtist('Foxlight'), ofArtist('RADIO FERN')];
/**
 * Four scopes with three seeds give twelve games for each mode, drawn without storing an attempt.
 */
const drawAll = (mode: GameMode) =>
  scopes.flatMap((scope) =>
    ['a', 'b', 'c'].map((seed) => drawRounds(service.database, userIdOf('jun'), { mode, scope }, picksFor(seed))),
  );

test('"Which album?" shows no card twice, and its one album among the first three choices', () => {
  const places = new Set<number>();
  for (const rounds of drawAll('guess_album')) {
    // Ten different pictures in a game of ten rounds mean that none is repeated.
    assert.equal(new Set(rounds.map(({ imageKey }) => imageKey)).size, 10);
    for (const { imageKey, options, solution } of rounds) {
      const albumIds = service.database.column(
        query
          .selectFrom('photocardAlbum')
          .innerJoin('photocard', 'id', 'photocardId')
          .select('albumId')
          .where('imageKey', '=', imageKey),
      );
      const ids = options.map(({ id }) => id);
      // Of all options, just the solution may belong to the card. A second album of the same card
      // would lengthen the list and fail.
      assert.deepEqual(
        ids.filter((id) => albumIds.includes(id)),
        solution,
      );
      places.add(ids.findIndex((id) => solution.includes(id)));
    }
  }
  // Over all games the right album has to turn up in each of the first three places, and nowhere
  // else.
  assert.deepEqual(places, new Set([0, 1, 2]));
});

test('"Chronology" has one order of release, and never comes in it', () => {
  const albums = service.database.all(query.selectFrom('album').select(['id', 'releaseDate']));
  const datesOf = (ids: string[]) => ids.map((id) => albums.find((album) => album.id === id)?.releaseDate ?? '');
  for (const { options, solution } of drawAll('chronology').flat()) {
    const dates = datesOf(options.map(({ id }) => id));
    // The set drops equal dates, so a tie among the options would make the expected list shorter
    // than the solution and fail.
    assert.deepEqual(datesOf(solution), [...new Set(dates)].toSorted());
    // The first three are checked on their own, since that is all the easiest level shows.
    assert.notDeepEqual(dates.slice(0, 3), dates.slice(0, 3).toSorted());
  }
});

test('a scope bounds the albums, and one that is too small is refused', async () => {
  const jun = await service.signIn('jun');
  const start = (mode: GameMode, scope: GameScope) => jun.request(attempts, { json: { mode, scope } });
  for (const mode of ['guess_album', 'chronology'] as const) {
    for (const name of ['Iden', 'LOST MITTEN']) assert.equal((await start(mode, ofArtist(name))).status, 422, name);
  }
  // The refused starts must not leave an attempt behind.
  assert.equal((await jun.request(`${attempts}/active`)).text, 'null');

  const { body, text } = await start('chronology', { type: 'saved_artists' });
  const favourite = query
    .selectFrom('albumArtist')
    .select('albumId')
    .where('artistId', '=', artistIdOf('PAPER KITE CLUB'));
  const albumIds = service.database.column(favourite);
  const { rounds } = body as GameAttempt;
  // Of the artists in the sample, the saved scope of jun must lead to the albums of this one.
  assert.ok(rounds.every((round) => 'items' in round && round.items.every(({ id }) => albumIds.includes(id))));
  // The whole response text is searched, so a leak would be found at any depth.
  assert.doesNotMatch(text, /solution|releaseDate/);
  // The chronology game is still running, and a second one is refused even in another mode.
  assert.equal((await start('guess_album', { type: 'all' })).status, 409);
});

test('an attempt is its owner’s alone, and gone once it is left', async () => {
  const { player, path, attempt, right, answer, complete, allRight } = await startGame('jun', 'guess_album');
  const mina = await service.signIn('mina');
  // The body is complete and right, so that the refusal below is due to the player and not to the
  // content.
  const completion = { completionId: randomUUID(), completedAt: new Date().toISOString(), answers: allRight };
  const foreign = [
    await mina.request(`${path}/rounds/${attempt.rounds[0]?.id}/answer`, { json: { answer: right(0) } }),
    await mina.request(`${path}/complete`, { json: completion }),
    await mina.request(path, { method: 'DELETE' }),
  ];
  // This succeeds only because the attempt is still there, so the foreign DELETE above has removed
  // nothing.
  assert.equal((await player.request(path, { method: 'DELETE' })).status, 204);
  const late = [await answer(0, allRight[0]?.answer), await complete(allRight)];
  // One value in the set means that all five requests got the same status, whether foreign or too
  // late.
  assert.deepEqual(new Set([...foreign, ...late].map(({ status }) => status)), new Set([404]));
});

test('answers are judged on what the round showed, and only once', async () => {
  const { answer, right, wrong, optionsAt } = await startGame('jun', 'chronology');
  const [first, second] = optionsAt(0);
  // Three items are shown in the first round, so these are refused: four items, two, one given
  // twice, an unknown id, and a bare id in place of a list. None is recorded, as the round is
  // answered anew below.
  for (const refused of [right(0, 4), [first, second], [first, second, second], [first, second, randomUUID()], first]) {
    assert.equal((await answer(0, refused)).status, 422);
  }
  // Each step holds the round, the answer, the expected verdict and the next difficulty. It goes
  // up after rounds 0 and 1 are right, again after 2 and 3, and down by one after the mistake in
  // round 5. The repeated round 1 gets its recorded verdict, although the second answer is wrong.
  const steps = [
    [0, right(0), true, 1],
    [1, right(1), true, 2],
    [1, wrong(1), true, 2],
    [2, right(2, 4), true, 2],
    [3, right(3, 4), true, 3],
    // The device has missed the last verdict, and still shows four.
    [4, right(4, 4), true, 3],
    [5, optionsAt(5), false, 2],
  ] as const;
  for (const [index, given, isCorrect, nextDifficulty] of steps) {
    assert.deepEqual((await answer(index, given)).body, { isCorrect, nextDifficulty }, `round ${index}`);
  }
});

test('a completion fills the gaps, keeps what is recorded and counts once', async () => {
  const { player, path, answer, right, wrong, optionsAt, complete, allRight } = await startGame('jun', 'guess_album');
  // At the first difficulty the fourth option is not shown yet, so it cannot be chosen.
  assert.equal((await answer(0, optionsAt(0)[3])).status, 422);
  await answer(0, right(0));
  // Round 1 is left out on purpose: it is the gap that the completion has to fill.
  await answer(2, wrong(2));
  const readAnswers = async () => (await player.request(`${attempts}/active`)).body.answers;
  // Nine answers leave the last round open, which is not enough to complete the game.
  assert.equal((await complete(allRight.slice(0, 9))).status, 422);
  assert.equal((await complete(allRight.map((given) => ({ ...given, difficulty: 3 })))).status, 422);
  // Neither refused completion has stored anything. The answer to round 2 is not listed while
  // round 1 is open, though the score below shows that it was kept.
  assert.deepEqual(await readAnswers(), [{ ...allRight[0], isCorrect: true }]);

  const { body: result } = await complete(allRight);
  // The completion claims ten right answers, but the wrong one recorded for round 2 stands, hence
  // 9.
  assert.deepEqual([result.score, result.answers.length, result.newlyCompleted], [9, 10, true]);
  // A repeat needs no answers and returns the stored result; newlyCompleted alone differs.
  assert.deepEqual((await complete([])).body, { ...result, newlyCompleted: false });
  assert.equal((await player.request(path, { method: 'DELETE' })).status, 409);
  assert.equal((await answer(0, right(0))).status, 409);

  const { playStreak, personalBests, badges, recentAttempts } = await readProfile(player);
  assert.deepEqual([playStreak, personalBests, recentAttempts.length], [1, { guess_album: 9 }, 1]);
  // Progress of 1 shows that the second completion was not counted as another game.
  assert.deepEqual(
    badges.map(({ badge, progress }) => [badge.code, progress]),
    [
      ['game_player', 1],
      ['guess_album_player', 1],
    ],
  );
});

test('a device’s clock moves no game out of its time, and a day without one ends the streak', async (t) => {
  const mina = await service.signIn('mina');
  // Her last game was a day before the sample data was made, and midnight may have passed since.
  const [last] = (await readProfile(mina)).recentAttempts;
  // The clock stands still exactly one day after the last game, so completion times can be
  // compared to the millisecond.
  t.mock.timers.enable({ apis: ['Date'], now: Date.parse(last?.completedAt ?? '') + DAY });
  // Nothing has been played today, but yesterday's game still keeps the streak alive.
  assert.equal((await readProfile(mina)).playStreak, 5);
  for (const claimed of ['2001-01-01T00:00:00Z', '2999-01-01T00:00:00Z']) {
    const { complete, allRight } = await startGame('mina', 'chronology');
    await complete(allRight, claimed);
    const { playStreak, recentAttempts } = await readProfile(mina);
    // Both claimed times are replaced by the service's own. The second game falls on the same day,
    // so the streak rises from 5 to 6 just once.
    assert.deepEqual([playStreak, recentAttempts[0]?.completedAt], [6, new Date().toISOString()]);
  }
  // One day after the last game the streak still stands at 6; after a second day without one it is
  // 0.
  for (const streak of [6, 0]) {
    t.mock.timers.tick(DAY);
    assert.equal((await readProfile(mina)).playStreak, streak);
  }
});
