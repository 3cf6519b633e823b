/*
 * Pins down which actions a trade request offers each viewer, and which text key the composer
 * gives when it blocks a proposal. Both tables lay a partial change over one pending request from
 * ana to ben, then judge it at a fixed moment, so no row depends on the real clock.
 */
import type { TradeRequest, TradingSettings } from '@/domain/records/trading';
import { getTradeComposerError, getTradeRequestActions } from './tradeRequestActions';

const NOW = Date.parse('2026-03-01T12:00:00Z');

const pending: TradeRequest = {
  id: 'request',
  state: 'pending',
  initiatorId: 'ana',
  recipientId: 'ben',
  source: 'mutual_match',
  expiresAt: '2026-03-02T12:00:00Z',
  activeProposal: { id: 'offer', version: 1, proposerId: 'ana', items: [] },
};
/**
 * The spread of a change is shallow and replaces activeProposal whole, so the id and version are
 * copied here and only the proposer differs.
 */
const countered = { activeProposal: { ...pending.activeProposal, proposerId: 'ben' } };
/**
 * Exactly NOW, not a moment before it: the rows that use this expect a request to be over at the
 * very instant it expires.
 */
const overdue = { expiresAt: '2026-03-01T12:00:00Z' };

test.each<[Partial<TradeRequest>, string, string[]]>([
  [{}, 'ben', ['canRespond', 'canAccept']],
  [{}, 'ana', ['canCancel']],
  [{}, 'eve', []],
  [countered, 'ana', ['canRespond', 'canAccept']],
  [countered, 'ben', []],
  [overdue, 'ben', []],
  [{ expiresAt: 'soon' }, 'ben', ['canRespond', 'canAccept']],
  [{ state: 'needs_update' }, 'ben', ['canRespond']],
  [{ state: 'accepted', ...overdue }, 'ana', ['canReleasePauses', 'canConfirmCompletion', 'canClose']],
  [{ state: 'accepted', currentUserConfirmedAt: '2026-03-01T11:00:00Z' }, 'ana', ['canReleasePauses', 'canClose']],
  [{ state: 'completed' }, 'ben', ['canReleasePauses']],
  [{ state: 'closed' }, 'ben', []],
])('%j offers %s %j', (change, viewer, offered) => {
  // Object.entries follows the order in which the actions object is built, so the names in a row
  // must stand in that same order.
  const actions = Object.entries(getTradeRequestActions({ ...pending, ...change }, viewer, NOW));
  expect(actions.filter(([, isOffered]) => isOffered).map(([name]) => name)).toEqual(offered);
});

test.each<[TradingSettings['status'], string, Partial<TradeRequest>, string | null]>([
  ['active', 'ben', {}, null],
  ['active', 'ben', { id: 'another' }, 'trading.errors.request'],
  ['active', 'ben', { state: 'expired' }, 'trading.errors.expired'],
  ['paused', 'ben', overdue, 'trading.errors.expired'],
  ['active', 'eve', {}, 'trading.errors.restricted'],
  ['active', 'ana', {}, 'trading.errors.invalidState'],
  ['paused', 'ben', {}, 'trading.errors.personallyPaused'],
])('%s %s, countering %j, is told %s', (status, viewer, change, key) => {
  // The requested id stays 'request', so the row that changes the id to 'another' checks a
  // mismatch.
  expect(getTradeComposerError({ status }, viewer, 'request', { ...pending, ...change }, NOW)).toBe(key);
});

test('a new request depends on the status alone, a counterproposal needs its request', () => {
  expect(getTradeComposerError({ status: 'active' }, 'ana')).toBeNull();
  expect(getTradeComposerError({ status: 'not_activated' }, 'ana')).toBe('trading.errors.notActivated');
  expect(getTradeComposerError({ status: 'active' }, 'ana', 'request')).toBe('trading.errors.request');
});
