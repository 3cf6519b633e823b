/*
 * Pins down how form text becomes what the service takes, and how stored dates become field
 * values. The random end is mocked to a row of x, so whole ids can be compared.
 */
import { zPublicId } from '@/domain/schemas/fields';
import { inTimeZone } from '@/ui/dates/timeZone.testing';
import { createCatalogueProposalPublicId, formatProposalDate, splitProposalLines } from './formValues';

jest.mock('@/platform/random', () => ({ randomId: (length: number) => 'x'.repeat(length) }));

// A name of 128 letters is cut to 41, which with the hyphen and 8 random characters makes 50. In
// the last row the cut falls right after the hyphen, which is then dropped, leaving 40.
it.each([
  ['Noémie & Co', 'noemie-co'],
  ['달빛', 'member'],
  ['a'.repeat(128), 'a'.repeat(41)],
  [`${'a'.repeat(40)} b`, 'a'.repeat(40)],
])('makes a public id that the service takes of "%s"', (name, slug) => {
  expect(zPublicId.parse(createCatalogueProposalPublicId(name, 'member'))).toBe(`${slug}-xxxxxxxx`);
});

it('reads one entry from each line that has any', () => {
  expect(splitProposalLines(' Dawn \r\n\r\n \nDusk ver.\n')).toEqual(['Dawn', 'Dusk ver.']);
});

// 00:30 at +09:00 is 15:30 UTC on the day before, hence 2024-03-04. In Seoul the local day is
// still the 5th, so reading the local day would fail there.
describe.each(['Asia/Seoul', 'America/Los_Angeles'])('a stored date in %s', (timeZone) => {
  it.each([
    ['2024-03-05', '2024-03-05'],
    ['2024-03-05T00:30:00+09:00', '2024-03-04'],
    ['soon', ''],
    [null, ''],
  ])('%s fills its field with "%s"', (stored, shown) => {
    expect(inTimeZone(timeZone, () => formatProposalDate(stored))).toBe(shown);
  });
});
