/*
 * Checks that a known code picks its own text and that anything else falls back to the general
 * one.
 */
import { getTradingErrorKey } from './errorKey';

/**
 * The schema reads `data` directly on the error, so the helper puts it there.
 */
const failure = (data: unknown) => Object.assign(new Error('Request failed'), { data });

test('a refusal is told by its code', () => {
  expect(getTradingErrorKey(failure({ code: 'TRADING_PAUSED' }))).toBe('trading.errors.personallyPaused');
});

test.each([
  ['a code in another case', failure({ code: 'trading_paused' })],
  ['a name that every object has', failure({ code: 'constructor' })],
  ['a number', failure({ code: 409 })],
  ['a body that is no JSON', failure('Bad gateway')],
  ['a lost connection', new TypeError('Failed to fetch')],
  ['nothing', null],
])('%s gives the general text', (_, error) => {
  expect(getTradingErrorKey(error)).toBe('trading.errors.action');
});
