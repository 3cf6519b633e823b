/*
 * Tests the trade request rules by changing one base request, `pending`, and sending it an event.
 * `decide` flattens the decision to one text: the next state followed by its effects, or the
 * denial code alone. Some rows break two rules at once, which pins the order of the guards. The
 * later tests cover strangers, the independence of returned decisions, and the state lists derived
 * from the rules.
 */
import { tradeRequestStates } from '@/domain/enums/trading';
import {
  BLOCKABLE_TRADE_REQUEST_STATES,
  CLOSABLE_TRADE_REQUEST_STATES,
  decideTradeRequest,
  EXPIRABLE_TRADE_REQUEST_STATES,
  hasAcceptedTradeContact,
  type TradeDecisionInput,
  type TradeEvent,
} from './decideTradeRequest';

/**
 * The time is an argument, so expiry can be placed exactly: `pending` ends at 1001 and is still
 * open at 1000, while a request with `expiresAt: NOW` has already expired.
 */
const NOW = 1000;

/** Ana has asked Ben, and her own proposal is on the table. */
const pending: TradeDecisionInput = {
  state: 'pending',
  initiatorId: 'ana',
  recipientId: 'ben',
  expiresAt: NOW + 1,
  proposal: { id: 'offer', version: 3, proposerId: 'ana' },
};
/**
 * Makes Ben the proposer while Ana stays the initiator. This tells two rules apart: declining
 * depends on who proposed, cancelling on who initiated.
 */
const countered = { proposal: { id: 'offer', version: 3, proposerId: 'ben' } };
/**
 * The accepted id equals that of the proposal in `pending`, so accepting version 3 again is a
 * replay that succeeds without effects. With the state alone, the same event is refused.
 */
const accepted = { state: 'accepted', acceptedProposalId: 'offer', acceptedAt: '2026-01-01T00:00:00Z' } as const;
/**
 * `state` has to follow the spread, or 'accepted' would win.
 */
const completed = { ...accepted, state: 'completed' } as const;

/**
 * The default version matches the proposal in `pending`, so a row passes a number only to be stale
 * or to show that the version is not compared.
 */
const accept = (actorId: string, proposalVersion = 3): TradeEvent => ({ type: 'accept', actorId, proposalVersion });
const counter = (actorId: string, proposalVersion = 3): TradeEvent => ({ type: 'counter', actorId, proposalVersion });
const confirm: TradeEvent = { type: 'confirm_completion', actorId: 'ana' };
const correct: TradeEvent = { type: 'correct_completion', participantId: 'ana' };

/**
 * The merge is shallow, and an explicit undefined clears a field of `pending`. Messages of denials
 * are not compared.
 */
function decide(change: Partial<TradeDecisionInput>, event: TradeEvent): string {
  const decision = decideTradeRequest({ ...pending, ...change }, event, NOW);
  return decision.allowed ? [decision.state, ...decision.effects].join(' ') : decision.code;
}

// Where two rules fail, the earlier guard answers: Ana accepting version 2 is stale before she is
// the wrong actor, and at `NOW` an old version is reported as expired. NaN is never less than or
// equal to a time, so that request stays open.
test.each<[Partial<TradeDecisionInput>, TradeEvent, string]>([
  [{}, accept('ben'), 'accepted accept_contact'],
  [{}, accept('ana'), 'unexpected_actor'],
  [{}, accept('ana', 2), 'stale_proposal'],
  [{ expiresAt: NOW }, accept('ben', 2), 'request_expired'],
  [{ expiresAt: Number.NaN }, accept('ben'), 'accepted accept_contact'],
  [{ proposal: undefined, expiresAt: undefined }, accept('ana', 9), 'accepted accept_contact'],
  [{ quantitiesAvailable: false }, accept('ben'), 'needs_update mark_needs_update'],
  [{ state: 'needs_update', quantitiesAvailable: false }, accept('ben'), 'needs_update mark_needs_update'],
  [{ state: 'needs_update' }, counter('ben'), 'pending create_proposal'],
  [{}, counter('ben', 4), 'stale_proposal'],
  [countered, counter('ben'), 'unexpected_actor'],
  [countered, { type: 'decline', actorId: 'ana' }, 'declined resolve_request'],
  [{}, { type: 'decline', actorId: 'ana' }, 'unexpected_actor'],
  [countered, { type: 'cancel', actorId: 'ana' }, 'cancelled resolve_request'],
  [countered, { type: 'cancel', actorId: 'ben' }, 'unexpected_actor'],
  [{}, { type: 'expire' }, 'invalid_state'],
  [{ expiresAt: NOW }, { type: 'expire' }, 'expired expire_request'],
  [{}, confirm, 'invalid_state'],
  [{ ...accepted, expiresAt: 0 }, accept('ben'), 'accepted'],
  [accepted, accept('ben', 2), 'invalid_state'],
  [{ state: 'accepted' }, accept('ben'), 'invalid_state'],
  [accepted, counter('ben'), 'invalid_state'],
  [accepted, { type: 'release_pauses', actorId: 'ben' }, 'accepted release_pauses'],
  [accepted, { type: 'close', actorId: 'ben' }, 'closed close_contact'],
  [{ ...accepted, confirmationCount: 1 }, confirm, 'accepted record_completion'],
  [{ ...accepted, confirmationCount: 2 }, confirm, 'completed complete_trade'],
  [completed, confirm, 'completed'],
  [completed, { type: 'close', actorId: 'ben' }, 'invalid_state'],
  [completed, { type: 'block' }, 'completed block_contact'],
  [{ state: 'closed' }, { type: 'block' }, 'invalid_state'],
  [{ state: 'closed' }, correct, 'invalid_state'],
  [accepted, { ...correct, participantId: 'eve' }, 'invalid_state'],
  [{ ...accepted, state: 'closed', confirmationCount: 2 }, correct, 'closed correct_completion'],
  [{ ...completed, pairBlocked: true, confirmationCount: 2 }, correct, 'blocked correct_completion'],
  [{ ...accepted, confirmationCount: 2 }, correct, 'completed correct_completion'],
  [{ ...completed, confirmationCount: 1 }, correct, 'accepted correct_completion'],
])('%j meets %j: %s', (change, event, outcome) => {
  expect(decide(change, event)).toBe(outcome);
});

// With `expiresAt` at 0 the requests are long past their time, so this also shows that the
// participant check comes before expiry. The set reduces all outcomes to one code, and any other
// code would appear beside it.
test.each(['eve', undefined])('the stranger %s can do nothing in any state', (actorId) => {
  const types = ['accept', 'counter', 'decline', 'cancel', 'release_pauses', 'confirm_completion', 'close'] as const;
  const outcomes = tradeRequestStates.flatMap((state) =>
    types.map((type) => decide({ state, expiresAt: 0 }, { type, actorId, proposalVersion: 3 })),
  );
  expect(new Set(outcomes)).toEqual(new Set(['not_participant']));
});

// The rule tables hold ready decisions that all calls share. If one were returned without copying,
// `pop` would empty it and the second call would give 'accepted' alone.
test('changing a decision leaves the next one as it was', () => {
  const decision = decideTradeRequest(pending, accept('ben'), NOW);
  if (decision.allowed) decision.effects.pop();
  expect(decide({}, accept('ben'))).toBe('accepted accept_contact');
});

// The lists keep the order of `tradeRequestStates`, which `toEqual` compares as well.
test('the service may expire, block and close only what is still going on', () => {
  expect(EXPIRABLE_TRADE_REQUEST_STATES).toEqual(['pending', 'needs_update']);
  expect(CLOSABLE_TRADE_REQUEST_STATES).toEqual(['pending', 'needs_update', 'accepted']);
  expect(BLOCKABLE_TRADE_REQUEST_STATES).toEqual(['pending', 'needs_update', 'accepted', 'completed']);
});

// The filter passes no `acceptedAt`, so 'blocked' drops out there; the last check adds the time
// and the same state counts.
test('a blocked request counts as a contact only if it had been accepted', () => {
  const contacts = tradeRequestStates.filter((state) => hasAcceptedTradeContact({ state }));
  expect(contacts).toEqual(['accepted', 'completed', 'closed']);
  expect(hasAcceptedTradeContact({ ...accepted, state: 'blocked' })).toBe(true);
});
