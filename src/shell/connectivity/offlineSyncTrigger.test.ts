/*
 * Checks which changes of account count as an arrival, each given as the state before, the state
 * after and the expected trigger.
 */
import { deriveOfflineSyncTrigger } from './offlineSyncTrigger';

const guest = { isAuthenticated: false, userId: null };
const mina = { isAuthenticated: true, userId: 'mina' };
const juno = { isAuthenticated: true, userId: 'juno' };

// In the third row the id was known before isAuthenticated turned true, so nobody new has arrived.
test.each([
  ['a sign-in', guest, mina, 'login'],
  ['another account', mina, juno, 'login'],
  ['a start with a remembered user', { isAuthenticated: false, userId: 'mina' }, mina, null],
  ['the same user again', mina, mina, null],
  ['a sign-out', mina, guest, null],
])('%s', (_, previous, current, expected) => {
  expect(deriveOfflineSyncTrigger({ previous, current })).toBe(expected);
});
