/*
 * Compares built keys with literal ones, a row for each rule that is easy to break: sorted artist
 * ids, null in the place of a missing part, the owner before the binder, and defaults filled in.
 */
import { queryKeysV3 as keys } from './keys';

/** These orders and shapes are what prefixes elsewhere rely on. */
test.each<[name: string, key: readonly unknown[], expected: readonly unknown[]]>([
  ['albums whatever the order of artists', keys.members.albums('m', ['b', 'a']), ['members', 'albums', 'm', 'a,b']],
  ['albums of no artist', keys.members.albums('m', []), ['members', 'albums', 'm', null]],
  ['a binder, its owner first', keys.binders.detail('B', 'U'), ['binders', 'detail', 'U', 'B']],
  ['preferences without a user', keys.notifications.preferences(), ['notifications', 'preferences', null]],
  ['all own proposals', keys.proposals.mine(), ['proposals', 'mine']],
  ['unfiltered own proposals', keys.proposals.mine({}), ['proposals', 'mine', null, null]],
  [
    'a list of photocards with its defaults',
    keys.photocard.byContext({ context: { type: 'home' } }),
    ['photocards', 'by-context', 'v3', 'full', { type: 'home' }, null, null, null, null],
  ],
])('%s', (_name, key, expected) => {
  // Length counts too: `mine({})` must have four elements and `mine()` only two, or it would stop
  // being a prefix.
  expect(key).toEqual(expected);
});
