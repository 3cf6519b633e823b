/*
 * Checks the labels made from codes with underscores, hyphens, stray spaces, words kept in
 * capitals and no text.
 */
import { formatDisplayLabel } from './displayLabel';

test.each([
  ['deluxe_ost-edition', 'Deluxe OST-Edition'],
  ['  MINI   album ', 'Mini Album'],
  ['md_dvd', 'MD DVD'],
  ['2nd_mini', '2nd Mini'],
  ['a - b', 'A-B'],
  ['-ost-', '-OST-'],
  ['', ''],
])('%j reads %j', (code, label) => {
  expect(formatDisplayLabel(code)).toBe(label);
});
