import { getAlbumPossessionQuantities, UNKNOWN_VERSION, withQuantity } from './quantities';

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

test('a chosen 0 wins over the album, and a version that the album has lost gets no number', () => {
  const album = { versions: [{ id: 'b', version: 'Night' }], possessionSummary: summary };
  expect(getAlbumPossessionQuantities(album, { [UNKNOWN_VERSION]: 0 })).toEqual({ [UNKNOWN_VERSION]: 0, b: 0 });
});
