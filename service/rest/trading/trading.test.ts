/*
 * Tests the trading routes over HTTP, signed in as collectors of the sample data. The helpers at
 * the top send requests and gather paged lists, and the tests compare the replies from both sides
 * of a pair. Expected names, counts and refusals come from the cast and stories of the sample, so
 * changes there can break tests here.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { TRADING_TERMS_VERSION } from '@/domain/legal';
import type { CollectionGoal } from '@/domain/records/goals';
import type { TradingLot, TradingMatch } from '@/domain/records/trading';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { goalIdOf } from '../goals/sampleData';
import { requestIdOf } from './sample/requests';

/**
 * The tests rely on finding the sample data as it was seeded: one of them hides the hub of
 * `tofu_trades`, and a later one expects that collector among the mutual matches.
 */
const service = setUpService();

/**
 * The country is in lower case on purpose, since the replies are expected in upper case.
 */
const activation = { countryCode: 'fr', reach: 'worldwide', adultAttested: true, termsVersion: TRADING_TERMS_VERSION };

/**
 * `change` overrides single fields, so a test can spoil just one of them, such as the attestation.
 */
const activate = (client: TestClient, change = {}) =>
  client.request('/api/trading/settings/activation', { method: 'PUT', json: { ...activation, ...change } });

const change = (client: TestClient, json: object) => client.request('/api/trading/settings', { method: 'PATCH', json });

const showHub = (client: TestClient, visible: boolean) =>
  client.request('/api/trading/settings/hub-visibility', { method: 'PUT', json: { visible } });

/**
 * Follows `nextCursor` until a page has none and joins the pages in order. The cursor is appended
 * with `&`, so `path` must already contain a `?`. On the first call the empty cursor adds nothing.
 */
async function readAll<Item>(client: TestClient, path: string, cursor = ''): Promise<Item[]> {
  const { items, nextCursor } = (await client.request(`/api/trading/${path}${cursor && `&cursor=${cursor}`}`)).body;
  return nextCursor ? [...items, ...(await readAll<Item>(client, path, nextCursor))] : items;
}

const readMatches = (client: TestClient, search: string) => readAll<TradingMatch>(client, `matches?${search}`);

/**
 * Looks through all pages, so a missing name is not just one on a later page.
 */
const isMutual = async (client: TestClient, username: string) =>
  (await readMatches(client, 'section=mutual')).some((match) => match.username === username);

test('activation needs the attestation, writes the country into the profile and brings the matches', async () => {
  const [jun, mina] = [await service.signIn('jun'), await service.signIn('mina')];
  // There is no `reach` here, and `deepEqual` would notice an extra key: before activation the
  // reply must leave it out.
  const untouched = { status: 'not_activated', hubVisible: true, manualMutualFollowRequestsEnabled: true };
  assert.deepEqual((await jun.request('/api/trading/settings')).body, { ...untouched, countryCode: 'FR' });
  assert.equal((await jun.request('/api/trading/matches')).body.code, 'TRADING_NOT_ACTIVATED');
  assert.equal((await change(jun, { paused: false })).body.code, 'TRADING_NOT_ACTIVATED');
  assert.equal((await activate(jun, { adultAttested: false })).status, 400);
  // The hub can be hidden before activation, and doing so must not activate anything.
  assert.partialDeepStrictEqual((await showHub(jun, false)).body, { status: 'not_activated', hubVisible: false });
  // Checked beforehand, so that the match further down is known to come from the activation.
  assert.equal(await isMutual(mina, 'jun'), false);

  // `hubVisible` is expected to be true again, although it was switched off above: activation
  // shows the hub.
  const settings = (await activate(jun, { countryCode: 'be' })).body;
  assert.deepEqual(settings, { ...untouched, status: 'active', countryCode: 'BE', reach: 'worldwide' });
  assert.equal((await jun.request('/api/profiles/jun')).body.country, 'BE');
  assert.deepEqual([await isMutual(mina, 'jun'), await isMutual(jun, 'mina')], [true, true]);
});

test('a pause outlasts other changes, and nobody lifts their own restriction', async () => {
  const [paused, restricted] = [await service.signIn('on_hiatus'), await service.signIn('quickflip')];
  // A change that doesn't mention `paused` must leave the pause in place.
  assert.partialDeepStrictEqual((await change(paused, { reach: 'region' })).body, {
    status: 'paused',
    reach: 'region',
  });
  assert.equal((await change(paused, { paused: false })).body.status, 'active');
  // Neither way to become active, resuming or activating anew, may lift a restriction.
  for (const { body } of [await change(restricted, { paused: false }), await activate(restricted)]) {
    assert.equal(body.code, 'PARTICIPATION_RESTRICTED');
  }
});

test('matches come page by page, each once, those with the most cards first', async () => {
  const mina = await service.signIn('mina');
  for (const section of ['mutual', 'partial']) {
    const matches = await readMatches(mina, `section=${section}`);
    // Each match becomes a pair of lots: what the viewer wants and what the candidate wants. Lots
    // of 3 and 4 cards give a count of 7 below.
    const sides = matches.map((match) => [match.viewerWantsFromCandidate, match.candidateWantsFromViewer]);
    const counts = sides.map((lots) => lots.flat().length);
    // With more than 12 matches, a limit of 5 needs at least three pages, so the next check really
    // crosses page borders.
    assert.ok(matches.length > 12, section);
    assert.deepEqual(await readMatches(mina, `section=${section}&limit=5`), matches);
    // Sorting a copy from high to low must change nothing.
    assert.deepEqual(
      counts.toSorted((a, b) => b - a),
      counts,
    );
    // In a mutual match both lots hold cards, in a partial one exactly one does.
    assert.ok(sides.every((lots) => lots.filter((lot) => lot.length > 0).length === (section === 'mutual' ? 2 : 1)));
  }
  // These are paused, restricted, blocked by `mina`, and `mina` herself.
  for (const username of ['on_hiatus', 'quickflip', 'pushy_pete', 'mina']) {
    assert.equal(await isMutual(mina, username), false, username);
  }
  assert.equal(await isMutual(await service.signIn('pushy_pete'), 'mina'), false, 'a block counts both ways');
});

test("each must be within the other's reach, and have a visible hub", async () => {
  const [mina, tofu] = [await service.signIn('mina'), await service.signIn('tofu_trades')];
  // Each row holds the reach of `mina`, the country and reach of `tofu_trades`, and whether they
  // match. The country of `mina` stays as seeded; the first row shows that it is DE. Without a
  // country, the two match only if both reach worldwide.
  const cases = [
    ['country', 'DE', 'country', true],
    ['country', 'NL', 'worldwide', false],
    ['worldwide', 'NL', 'country', false],
    ['region', 'NL', 'region', true],
    ['region', 'KR', 'worldwide', false],
    ['worldwide', '', 'worldwide', true],
    ['worldwide', '', 'region', false],
    ['region', 'AQ', 'worldwide', false],
    ['worldwide', 'KR', 'worldwide', true],
  ] as const;
  // All three values are set in each round, so no row depends on the one before.
  for (const [reachOfMina, country, reach, expected] of cases) {
    await change(mina, { reach: reachOfMina });
    await change(tofu, { reach });
    await tofu.request(`/api/profiles/${userIdOf('tofu_trades')}`, { method: 'PATCH', json: { country } });
    assert.equal(await isMutual(mina, 'tofu_trades'), expected, `${reachOfMina} and ${reach} of "${country}"`);
  }
  // The last row left the two matching, so only the hidden hub can explain the missing match.
  await showHub(tofu, false);
  assert.equal(await isMutual(mina, 'tofu_trades'), false);
  assert.equal((await tofu.request('/api/trading/matches')).body.code, 'TRADING_HIDDEN');
});

test('a goal narrows the matches to the cards that it lacks, for its owner only', async () => {
  const mina = await service.signIn('mina');
  const goalId = goalIdOf('The whole moon');
  const goal: CollectionGoal = (await mina.request(`/api/collection-goals/${goalId}`)).body;
  // The ids of the goal's cards that `mina` doesn't own yet.
  const lacking = new Set(goal.cards.filter(({ owned }) => !owned).map(({ id }) => id));
  for (const section of ['mutual', 'partial']) {
    const offers = (await readMatches(mina, `section=${section}&goalId=${goalId}`)).map(
      (match) => match.viewerWantsFromCandidate,
    );
    assert.ok(offers.length > 0, section);
    // `every` is true for an empty list, hence the separate checks that there are offers and that
    // no lot is empty.
    assert.ok(offers.every((lot) => lot.length > 0 && lot.every(({ photocardId }) => lacking.has(photocardId))));
  }
  assert.deepEqual(await readMatches(mina, `section=partial&goalId=${goalIdOf('My first Foxlight page')}`), []);
  const tofu = await service.signIn('tofu_trades');
  // Somebody else's goal is answered as if it did not exist, not with a refusal.
  assert.equal((await tofu.request(`/api/trading/matches?goalId=${goalId}`)).status, 404);
});

test('lot pages list the whole lot, the wanted cards first', async () => {
  const mina = await service.signIn('mina');
  const match = (await readMatches(mina, 'section=mutual')).find(({ username }) => username === 'tofu_trades');
  const read = (side: string) => readAll<TradingLot>(mina, `matches/${match?.userId}/lots/page?side=${side}`);
  const [theirs, own] = [await read('candidate'), await read('viewer')];
  const { collection } = (await mina.request('/api/profiles/tofu_trades/stats')).body;

  // The start of each lot must equal the cards named in the match, in the same order. If no match
  // was found, the comparison with `undefined` fails.
  assert.deepEqual(theirs.slice(0, match?.viewerWantsFromCandidate.length), match?.viewerWantsFromCandidate);
  assert.deepEqual(own.slice(0, match?.candidateWantsFromViewer.length), match?.candidateWantsFromViewer);
  // Comparing with the size of the set shows that no card turns up on two pages.
  assert.ok(theirs.length > 100 && new Set(theirs.map(({ photocardId }) => photocardId)).size === theirs.length);
  assert.equal(theirs.length, collection.trading);
});

/**
 * Returns the body even of a refusal, so that tests can read its `code`. `more` has to start with
 * `&`.
 */
const readLotOf = async (client: TestClient, username: string, more = '') =>
  (await client.request(`/api/trading/matches/${userIdOf(username)}/lots/page?side=candidate${more}`)).body;

test('lots are read only by a pair that may trade, or by the two of an open request', async () => {
  const [mina, tofu] = [await service.signIn('mina'), await service.signIn('tofu_trades')];
  const ofRequest = `&requestId=${requestIdOf('needs_update-received')}`;
  assert.equal((await readLotOf(mina, 'jun')).code, 'TRADING_RECIPIENT_UNAVAILABLE');
  assert.equal((await readLotOf(mina, 'pushy_pete')).code, 'TRADING_PAIR_INELIGIBLE');
  assert.equal((await readLotOf(mina, 'lucia')).code, 'TRADING_ACTIVE_REQUEST_EXISTS');
  // `mina` is part of this request but `jun` is not: both must belong to it.
  assert.equal((await readLotOf(mina, 'jun', ofRequest)).code, 'not_participant');
  assert.equal((await readLotOf(tofu, 'coral-reefer', ofRequest)).code, 'not_participant');
  const ofBlocked = `&requestId=${requestIdOf('blocked-received')}`;
  // Naming a request doesn't get around a block.
  assert.equal((await readLotOf(mina, 'pushy_pete', ofBlocked)).code, 'TRADING_PAIR_INELIGIBLE');

  // A paused partner could not be matched any more, yet the open request still gives access to the
  // lot.
  await change(await service.signIn('coral-reefer'), { paused: true });
  const { selectedItems } = await readLotOf(mina, 'coral-reefer', ofRequest);
  assert.equal(selectedItems.length, 1, 'the other card of the proposal has left the lot');
});
