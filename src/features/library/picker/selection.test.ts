/*
 * Checks the selection limit at its edge, with 100 cards already chosen.
 */
import { toggleBinderPhotocardSelection } from './selection';

test('a full selection takes no further card, but lets one go, which then comes back at the end', () => {
  const full = Array.from({ length: 100 }, (_, index) => ({ id: String(index) }));
  // `toBe` matters here: the picker recognises a refused card by getting the identical array back.
  expect(toggleBinderPhotocardSelection(full, { id: 'another' })).toBe(full);

  const without = toggleBinderPhotocardSelection(full, { id: '0' });
  expect(without).toEqual(full.slice(1));
  expect(toggleBinderPhotocardSelection(without, { id: '0' }).at(-1)).toEqual({ id: '0' });
});
