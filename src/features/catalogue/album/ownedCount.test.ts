/*
 * Checks when the owned count is taken from the loaded cards and when from the service's number,
 * for an album of three cards.
 */
import type { StatusesByPhotocard } from '@/domain/records/collection';
import { getAlbumOwnedPhotocardCount } from './ownedCount';

/**
 * Only "a" counts as owned: "b" has no copies left and "c" is merely wanted.
 */
const held: StatusesByPhotocard = {
  a: [{ status: 'have', quantity: 2 }],
  b: [{ status: 'have', quantity: 0 }],
  c: [{ status: 'want', quantity: 1 }],
};

test.each([
  ['all cards are loaded', ['a', 'a', 'b', 'c'], held, 2, 1],
  ['a card comes twice and another is missing', ['a', 'a', 'b'], held, 2, 2],
  ['the statuses are not known', ['a', 'b', 'c'], undefined, 2, 2],
  ['the service counts more than the album has', [], held, 9, 3],
])('the owned count when %s', (_, ids, statuses, fallbackCount, count) => {
  const photocards = ids.map((id) => ({ id }));
  expect(getAlbumOwnedPhotocardCount({ photocardCount: 3, fallbackCount, photocards, statuses })).toBe(count);
});
