/*
 * Checks how the one login field tells an address from a username.
 */
import { resolveLoginCredentials } from './credentials';

test.each([
  ['  ab@c.d  ', { type: 'email', email: 'ab@c.d' }],
  ['AB@C.D', { type: 'email', email: 'AB@C.D' }],
  ['ab@c.d.', { type: 'email', email: 'ab@c.d.' }],
  ['ab@cd.', { type: 'username', username: 'ab@cd.' }],
  ['ab@.cd', { type: 'username', username: 'ab@.cd' }],
  ['ab@@c.d', { type: 'username', username: 'ab@@c.d' }],
  ['a b@c.d', { type: 'username', username: 'a b@c.d' }],
  [' @@ab ', { type: 'username', username: 'ab' }],
  ['@ab.cd', { type: 'username', username: 'ab.cd' }],
])('%j is understood as %j', (identifier, credentials) => {
  expect(resolveLoginCredentials(identifier)).toEqual(credentials);
});
