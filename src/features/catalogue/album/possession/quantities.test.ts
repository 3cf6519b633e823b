/*
 * Follows the total through `withQuantity`: 3 falls to 2 without 'a', then rises to 6 with four of
 * 'b'. The second check starts from the same `summary`, which must therefore stay unchanged.
 */
import { UNKNOWN_VERSION, withQuantity } from './quantities';

const summary = { totalQuantity: 3, unknownVersionQuantity: 2, versions: [{ albumVersionId: 'a', quantity: 1 }] };

test('a changed quantity keeps the total right, and a version without copies leaves the list', () => {
  const changed = withQuantity(withQuantity(summary, 'a', 0), 'b', 4);
  expect(changed).toEqual({
    totalQuantity: 6,
    unknownVersionQuantity: 2,
    versions: [{ albumVersionId: 'b', quantity: 4 }],
  });
  expect(withQuantity(summary, UNKNOWN_VERSION, 5)).toEqual({
    ...summary,
    totalQuantity: 6,
    unknownVersionQuantity: 5,
  });
});
