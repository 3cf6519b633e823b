/*
 * Drives the trade request routes over HTTP as signed-in sample collectors, and checks the answers
 * together with their effects on lots, conversations and stored rows. The helpers at the top pick
 * cards from the current lots, send requests and actions, and return the answer's body, so a test
 * reads either a state or a refusal code from it. Where a test needs time to pass, it moves the
 * stored times instead of waiting. Many expectations rest on the sample requests, which are looked
 * up by their story names.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { tradeRequestStates } from '@/domain/enums/trading';
import type { ChatMessage } from '@/domain/records/chat';
import type { TradeRequest } from '@/domain/records/trading';
import { query } from '../../../database/query';
import { userIdOf } from '../../../sampleData/collectors';
import { connectToChat } from '../../../testing/connectToChat';
import { setUpService } from '../../../testing/setUpService';
import type { TestClient } from '../../../testing/TestClient';
import { conversationIdOf } from '../../chat/sampleData';
import { changeCollection } from '../../collection/changeCollection';
import { selectLots, type TradeItem } from '../lots';
import { requestIdOf } from '../sample/requests';
import { mutualMatches } from '../sample/traders';

const service = setUpService();

const requests = '/api/trading/requests';

/**
 * The rows have the shape of trade items, and the fixed order lets an index name the same card as
 * long as the lot does not change.
 */
const readLot = (username: string) =>
  service.database.all(
    selectLots([userIdOf(username)])
      .select(['ownerId', 'photocardId', 'quantity'])
      .orderBy('photocardId'),
  );

/**
 * Copies paused by an accepted request are missing from the lot, so a drop in this sum is the
 * number of paused copies.
 */
const countCopies = (username: string) => readLot(username).reduce((sum, { quantity }) => sum + quantity, 0);

/**
 * The quantity comes after the spread and replaces that of the lot, so a card held three times is
 * still offered once. A missing index fails the test at once.
 */
const oneCardOf = (username: string, index = 0): TradeItem => ({
  ...(readLot(username)[index] ?? assert.fail()),
  quantity: 1,
});

const ask = async (client: TestClient, recipient: string, items: TradeItem[], source = 'mutual_match') =>
  (await client.request(requests, { json: { recipientId: userIdOf(recipient), source, items } })).body;

/**
 * A source left out stays undefined, which makes `ask` fall back to a mutual match.
 */
const swapWith = (mina: TestClient, recipient: string, source?: string) =>
  ask(mina, recipient, [oneCardOf('mina'), oneCardOf(recipient)], source);

const act = async (client: TestClient, id: string, action: string, json = {}) =>
  (await client.request(`${requests}/${id}/${action}`, { json })).body;

const read = async (client: TestClient, id: string): Promise<TradeRequest> =>
  (await client.request(`${requests}/${id}`)).body;

/** In the conversation that changed last. */
const countUnread = async (client: TestClient): Promise<number> =>
  (await client.request('/api/chat/conversations')).body[0].unreadCount;

/**
 * Messages without an event drop out. The chat lists the newest first, so the reversal gives the
 * events in the order in which they happened.
 */
async function readEvents(client: TestClient, id: string) {
  const { conversationId } = await read(client, id);
  const messages: ChatMessage[] = (await client.request(`/api/chat/conversations/${conversationId}/messages`)).body;
  return messages.flatMap(({ metadata }) => metadata?.event ?? []).toReversed();
}

/**
 * Changes the times behind the service's back, so that expiry and cooldown can be tested without a
 * wait.
 */
const setRow = (id: string, row: { expiresAt?: string; updatedAt?: string }) =>
  service.database.write(() => service.database.run(query.updateTable('tradeRequest').set(row).where('id', '=', id)));

test('a request goes through a counterproposal to a completed trade, and changes no collection', async () => {
  const [mina, tofu] = [await service.signIn('mina'), await service.signIn('tofu_trades')];
  const readStatistics = async () => (await tofu.request('/api/profiles/tofu_trades/stats')).body;
  const [statistics, ofMina, ofTofu] = [await readStatistics(), countCopies('mina'), countCopies('tofu_trades')];
  // Counted from the start of the test: [1, 2] means that one copy of mina's and two of
  // tofu_trades's are paused.
  const countPaused = () => [ofMina - countCopies('mina'), ofTofu - countCopies('tofu_trades')];

  const { id } = await swapWith(mina, 'tofu_trades');
  // Three copies allow an offer of two that still leaves one, so quantities above one are tested
  // as well.
  const ofThree = readLot('tofu_trades').find(({ quantity }) => quantity === 3) ?? assert.fail();
  const items = [oneCardOf('mina', 1), { ...ofThree, quantity: 2 }];
  const countered = await act(tofu, id, 'counter', { expectedProposalVersion: 1, items });
  assert.partialDeepStrictEqual(countered, { activeProposal: { version: 2, items }, partner: { username: 'mina' } });
  // The counterproposal has raised the version to 2, so an answer that names version 1 is about
  // cards no longer on the table.
  assert.equal((await act(mina, id, 'accept', { proposalVersion: 1 })).code, 'stale_proposal');
  assert.equal((await act(mina, id, 'decline', { expectedProposalVersion: 1 })).code, 'stale_proposal');
  // tofu_trades made version 2, and a proposer cannot accept their own proposal.
  assert.equal((await act(tofu, id, 'accept', { proposalVersion: 2 })).code, 'unexpected_actor');
  // Neither a proposal nor a refused answer pauses a card; that waits for the acceptance.
  assert.deepEqual(countPaused(), [0, 0]);

  const accepted = await act(mina, id, 'accept', { proposalVersion: 2 });
  assert.partialDeepStrictEqual(accepted, { needsUpdate: false, request: { state: 'accepted' } });
  // A repeated accept gives the same answer, and the count below shows that it pauses nothing a
  // second time.
  assert.deepEqual(await act(mina, id, 'accept', { proposalVersion: 2 }), accepted);
  assert.deepEqual(countPaused(), [1, 2]);

  assert.deepEqual([await countUnread(mina), await countUnread(tofu)], [0, 1], 'what one has done is no news');

  // Connected after the acceptance, so the room hears the later events but not `trade_accepted`,
  // which the stored messages do have.
  const room = await connectToChat(service.origin, tofu, accepted.request.conversationId);
  // Both actions run twice to show that a repeat is accepted but announces nothing, as the list of
  // events below has each of them once. The request stays accepted while one side has not
  // confirmed.
  for (const action of ['confirm-completion', 'confirm-completion', 'release-pauses', 'release-pauses']) {
    assert.equal((await act(mina, id, action)).request.state, 'accepted');
  }
  // The same request shows a confirmation time to mina and none to tofu_trades, since each reads
  // their own.
  assert.ok((await read(mina, id)).currentUserConfirmedAt && !(await read(tofu, id)).currentUserConfirmedAt);
  assert.equal((await act(tofu, id, 'confirm-completion')).request.state, 'completed');
  // mina's copy is back because she released it. Her release does not reach the other side, and
  // completion leaves those two copies paused.
  assert.deepEqual(countPaused(), [0, 2]);
  const events = ['trade_completion_declared', 'matching_pause_released', 'trade_completed'];
  assert.deepEqual([await room.heard(), await readEvents(mina, id)], [events, ['trade_accepted', ...events]]);

  // A completed request does not stand in the way of another with the same collector.
  const again = await swapWith(mina, 'tofu_trades');
  await act(tofu, again.id, 'accept', { proposalVersion: 1 });
  for (const client of [mina, tofu]) await act(client, again.id, 'confirm-completion');
  // Two completed trades with one collector count as one trading partner, and the other statistics
  // stay as they were.
  assert.deepEqual(await readStatistics(), { ...statistics, tradingPartners: 1 });
});

test("cards that are not in the two sides' lots are refused, and nothing is stored", async () => {
  const mina = await service.signIn('mina');
  const [own, theirs] = [oneCardOf('mina'), oneCardOf('dewi')];
  const id = requestIdOf('pending-sent');
  const [dewi, before] = [await service.signIn('dewi'), (await mina.request(requests)).body];
  // In order: a third owner joins in, a stranger replaces the partner, one side gives everything,
  // a card is named twice, more copies are offered than the lot has, and a card is offered that is
  // not in its owner's lot.
  const wrongItems = (other: TradeItem) => [
    [own, other, oneCardOf('annika')],
    [own, oneCardOf('annika')],
    [own, oneCardOf('mina', 1)],
    [own, other, other],
    [own, { ...other, quantity: 9 }],
    [own, { ...other, photocardId: oneCardOf('jun').photocardId }],
  ];
  for (const items of wrongItems(oneCardOf('tofu_trades'))) {
    assert.equal((await ask(mina, 'tofu_trades', items)).code, 'unavailable_quantity');
  }
  // The same lists go through a counterproposal, where dewi answers a request that mina sent her.
  for (const items of wrongItems(theirs)) {
    assert.equal((await act(dewi, id, 'counter', { expectedProposalVersion: 1, items })).code, 'unavailable_quantity');
  }
  // The whole page is compared, so both a request left behind by a refused creation and cards
  // changed by a refused counterproposal would show.
  assert.deepEqual((await mina.request(requests)).body, before);
});

test('a new request needs a pair that may trade, and room among the earlier requests', async () => {
  const mina = await service.signIn('mina');
  // These depend on whom mina asks. yuna_sleeves has an open request with her and lucia an
  // accepted one, and both count as active although mina received them.
  const refusals = {
    jun: 'TRADING_RECIPIENT_UNAVAILABLE',
    on_hiatus: 'TRADING_RECIPIENT_UNAVAILABLE',
    pushy_pete: 'TRADING_PAIR_INELIGIBLE',
    mina: 'TRADING_PAIR_INELIGIBLE',
    yuna_sleeves: 'TRADING_ACTIVE_REQUEST_EXISTS',
    lucia: 'TRADING_ACTIVE_REQUEST_EXISTS',
    sleevesandtea: 'TRADING_DECLINE_COOLDOWN',
  };
  for (const [recipient, code] of Object.entries(refusals)) {
    assert.equal((await swapWith(mina, recipient)).code, code, recipient);
  }
  // These depend on the sender. odette gets past the checks of the pair and of earlier requests,
  // and is refused for want of a match.
  const senders = {
    on_hiatus: 'TRADING_PAUSED',
    quickflip: 'PARTICIPATION_RESTRICTED',
    odette: 'TRADING_MATCH_CHANGED',
  };
  for (const [sender, code] of Object.entries(senders)) {
    const items = [oneCardOf(sender), oneCardOf('saoirse')];
    assert.equal((await ask(await service.signIn(sender), 'saoirse', items)).code, code, sender);
  }

  // The cooldown holds while less than a day has passed, so exactly 24 hours are enough to end it.
  await setRow(requestIdOf('declined-sent'), { updatedAt: new Date(Date.now() - 24 * 3_600_000).toISOString() });
  // Three of hers are open already. Her expired one to mochi_mail stands in nobody's way.
  const free = ['sleevesandtea', 'mochi_mail', ...mutualMatches.slice(0, 4), 'ninepocket'];
  // Seven new requests on top of the three open ones reach the limit of ten.
  for (const recipient of free) assert.equal((await swapWith(mina, recipient)).state, 'pending', recipient);
  // With ten open, 10 >= 10 refuses the eleventh, whoever the recipient is.
  assert.equal((await swapWith(mina, 'thiago')).code, 'TRADING_REQUEST_QUOTA');
});

test('without a match it takes a mutual follow and the consent of the recipient', async () => {
  const [mina, hana] = [await service.signIn('mina'), await service.signIn('holo_hana')];
  // Puts the eligibility answer beside the outcome of a real attempt, which must agree.
  // Eligibility is read first, because a request that succeeds would change it.
  const tryWith = async (username: string) => {
    const { eligible } = (await mina.request(`/api/trading/matches/${userIdOf(username)}/eligibility`)).body;
    const { code, state } = await swapWith(mina, username, 'mutual_follow');
    return [eligible, code ?? state];
  };
  const consent = (manualMutualFollowRequestsEnabled: boolean) =>
    hana.request('/api/trading/settings', { method: 'PATCH', json: { manualMutualFollowRequestsEnabled } });

  // The two are a match, as other tests use, but that does not help a request that claims a mutual
  // follow.
  assert.deepEqual(await tryWith('tofu_trades'), [false, 'TRADING_PAIR_INELIGIBLE']);
  assert.deepEqual(await tryWith('jun'), [false, 'TRADING_RECIPIENT_UNAVAILABLE']);
  await consent(false);
  assert.deepEqual(await tryWith('holo_hana'), [false, 'TRADING_MANUAL_REQUEST_DISABLED']);
  await consent(true);
  assert.deepEqual(await tryWith('holo_hana'), [true, 'pending']);
  // The request that just succeeded is now the one in the way.
  assert.deepEqual(await tryWith('holo_hana'), [false, 'TRADING_ACTIVE_REQUEST_EXISTS']);
});

test('a stranger can neither read a request nor act on it', async () => {
  const tofu = await service.signIn('tofu_trades');
  const path = `${requests}/${requestIdOf('accepted-sent')}`;
  const items = [oneCardOf('mina'), oneCardOf('tofu_trades')];
  // One body holds the fields that the various actions ask for, so that the answer comes from the
  // check of the participant and not from validation.
  const json = { proposalVersion: 2, expectedProposalVersion: 2, items, outcome: 'positive', reason: 'other' };
  const actions = ['accept', 'counter', 'decline', 'cancel', 'release-pauses', 'confirm-completion', 'close', 'report'];
  const answers = [
    await tofu.request(path),
    await tofu.request(`${path}/feedback`, { method: 'PUT', json }),
    ...(await Promise.all(actions.map((action) => tofu.request(`${path}/${action}`, { json })))),
  ];
  for (const { status, body } of answers) assert.deepEqual([status, body.code], [403, 'not_participant']);
  assert.deepEqual((await tofu.request(requests)).body, { items: [], nextCursor: null });
});

test('an accept that finds a card gone accepts nothing, nor does one by who has paused', async () => {
  const mina = await service.signIn('mina');
  const id = requestIdOf('pending-received');
  const setPaused = (paused: boolean) => mina.request('/api/trading/settings', { method: 'PATCH', json: { paused } });
  await setPaused(true);
  assert.equal((await act(mina, id, 'accept', { proposalVersion: 1 })).code, 'TRADING_PAUSED');
  await setPaused(false);

  // The first card on the table is taken out of its owner's lot while the request still waits.
  const { ownerId, photocardId } = (await read(mina, id)).activeProposal.items[0] ?? assert.fail();
  const removal = { photocardId, status: 'trading', quantity: 0 } as const;
  await service.database.write(() => changeCollection(service.database, ownerId, [removal]));
  // Counted after the removal, so that a difference below could come only from a pause.
  const before = countCopies('yuna_sleeves');
  const result = await act(mina, id, 'accept', { proposalVersion: 1 });
  // A missing card is no error here: the answer carries the request in a new state, and no
  // conversation is opened.
  assert.partialDeepStrictEqual(result, {
    needsUpdate: true,
    request: { state: 'needs_update', conversationId: null },
  });
  assert.equal(countCopies('yuna_sleeves'), before);
});

test('a request expires seven days after its latest proposal, and a block leaves it expired', async () => {
  const mina = await service.signIn('mina');
  const id = requestIdOf('pending-received');
  const items = [oneCardOf('mina'), oneCardOf('yuna_sleeves')];
  const { expiresAt } = await act(mina, id, 'counter', { expectedProposalVersion: 1, items });
  // The counterproposal starts the seven days afresh. A minute of tolerance covers the time that
  // the calls take.
  assert.ok(Math.abs(Date.parse(expiresAt) - Date.now() - 7 * 24 * 3_600_000) < 60_000);

  // Moves the expiry to the present, which has passed by the time of the next call. No state is
  // written here.
  await setRow(id, { expiresAt: new Date().toISOString() });
  const yuna = await service.signIn('yuna_sleeves');
  assert.equal((await act(yuna, id, 'accept', { proposalVersion: 2 })).code, 'request_expired');
  await mina.request(`/api/users/${userIdOf('yuna_sleeves')}/block`, { method: 'POST' });
  // Expired is not among the states that a block changes, so the request does not turn into a
  // blocked one.
  assert.equal((await read(yuna, id)).state, 'expired');
});

/**
 * Each row gives the sample request, the partner, the action, the state afterwards and the event
 * announced. A completed request stays completed when reported, though its conversation is locked
 * like the others.
 */
const endings = [
  ['accepted-received', 'lucia', 'close', 'closed', 'trade_closed'],
  ['accepted-received', 'lucia', 'report', 'blocked', 'trade_blocked'],
  ['completed-received', 'minji-binds', 'report', 'completed', 'trade_blocked'],
] as const;
for (const [story, partner, action, state, event] of endings) {
  test(`${story}: "${action}" locks the conversation and releases the pauses of both`, async () => {
    const mina = await service.signIn('mina');
    const id = requestIdOf(story);
    const [own, theirs, events] = [countCopies('mina'), countCopies(partner), await readEvents(mina, id)];
    // The second round must change nothing, which the single new event below confirms.
    for (const _ of ['once', 'again']) await act(mina, id, action, { reason: 'spam-or-scam' });

    const request = await read(mina, id);
    // Both lots grow by two, the copies that the sample request had paused on each side.
    assert.deepEqual([request.state, countCopies('mina') - own, countCopies(partner) - theirs], [state, 2, 2]);
    assert.deepEqual(await readEvents(mina, id), [...events, event]);
    const room = await connectToChat(service.origin, mina, request.conversationId ?? '');
    assert.deepEqual(await room.send('Hello?'), { success: false, error: 'CONVERSATION_READ_ONLY' });
  });
}

test('feedback and reports need an accepted contact; feedback is replaceable and private', async () => {
  const [mina, lucia] = [await service.signIn('mina'), await service.signIn('lucia')];
  const [id, pendingId] = [requestIdOf('accepted-received'), requestIdOf('pending-sent')];
  // Kept for the last line of the test: neither the feedback nor the report may change what lucia
  // sees.
  const seenByLucia = await read(lucia, id);
  const rate = (requestId: string, json: object) =>
    mina.request(`${requests}/${requestId}/feedback`, { method: 'PUT', json });
  assert.equal((await rate(pendingId, { outcome: 'positive' })).body.code, 'invalid_state');
  assert.equal((await act(mina, pendingId, 'report', { reason: 'other' })).code, 'invalid_state');

  await rate(id, { outcome: 'safety_concern', safetyReason: 'fraud_concern', comment: 'Slow' });
  await rate(id, { outcome: 'positive' });
  // Without the block the request stays accepted, so this report leaves no trace in it.
  await act(mina, id, 'report', { reason: 'other', blockUser: false });
  const feedback = service.database.all(
    query.selectFrom('tradeFeedback').select(['outcome', 'safetyReason', 'comment']),
  );
  // The second feedback has cleared the reason and comment of the first. The clone gives the rows
  // plain prototypes, which a strict comparison takes into account.
  assert.deepEqual(structuredClone(feedback), [{ outcome: 'positive', safetyReason: null, comment: null }]);
  const reports = (await mina.request('/dev/reports')).body;
  assert.partialDeepStrictEqual(reports, [{ entityId: id, reportedUserId: userIdOf('lucia') }]);
  assert.deepEqual(await read(lucia, id), seenByLucia);
});

test('the list goes on behind its cursor, and the sample has every state sent and received', async () => {
  const mina = await service.signIn('mina');
  const first = (await mina.request(requests)).body;
  // A new request arrives between the two pages. The cursor marks a place in the order and not an
  // offset, so nothing is repeated and the newcomer is absent from the 21.
  await swapWith(mina, 'tofu_trades');
  const second = (await mina.request(`${requests}?cursor=${first.nextCursor}`)).body;
  const all: TradeRequest[] = [...first.items, ...second.items];
  assert.deepEqual([all.length, new Set(all.map(({ id }) => id)).size, second.nextCursor], [21, 21, null]);
  // A kind is a state with a direction, such as "pending true" for one that mina sent, which makes
  // two for each state.
  const kinds = new Set(all.map(({ state, initiatorId }) => `${state} ${initiatorId === userIdOf('mina')}`));
  assert.equal(kinds.size, tradeRequestStates.length * 2);
});

test('when an account goes, its partners keep their history and get their paused cards back', async () => {
  const [mina, lucia, jun] = [await service.signIn('mina'), await service.signIn('lucia'), await service.signIn('jun')];
  const id = requestIdOf('accepted-received');
  const before = countCopies('lucia');
  assert.equal((await mina.request('/api/auth/delete-user', { json: {} })).status, 200);

  // The partner's profile can no longer be read and becomes null, while the request itself stays
  // in the list.
  assert.partialDeepStrictEqual((await lucia.request(requests)).body.items, [{ id, state: 'closed', partner: null }]);
  assert.deepEqual(
    [countCopies('lucia'), await readEvents(lucia, id)],
    [before + 2, ['trade_accepted', 'trade_closed']],
  );
  // A report is still possible after the partner is gone; there is just nobody left to block.
  assert.equal((await lucia.request(`${requests}/${id}/report`, { json: { reason: 'other' } })).status, 204);

  // jun keeps the conversation and its two messages, but as the sole participant and without being
  // able to write.
  const [conversation] = (await jun.request('/api/chat/conversations')).body;
  assert.ok(conversation.readOnlyAt && conversation.participants.length === 1);
  assert.equal((await jun.request(`/api/chat/conversations/${conversationIdOf('jun')}/messages`)).body.length, 2);
  const withStaff = query.selectFrom('conversation').select('id').where('isFeedbackConversation', '=', true);
  assert.deepEqual(service.database.all(withStaff), []);
});
