/*
 * Checks that an album is told by its artists, type and day, and that a null type or date, once
 * through fillRecord, drops out of the list.
 */
import type { Album } from '@/domain/records/catalogue';
import { fillRecord } from '../queries';
import { getCatalogueProposalMatchDetails } from './matchDetails';

it.each([
  [{ type: 'mini', releaseDate: '2024-03-05T10:00:00Z' }, ['A, B', 'mini', '2024-03-05']],
  [{ type: null, releaseDate: null }, ['A, B']],
])('tells albums apart by what is known of them: %j', (fields, details) => {
  const album = { ...fields, artists: [{ name: 'A' }, { name: 'B' }] };
  expect(getCatalogueProposalMatchDetails(fillRecord(album as object as Album))).toEqual(details);
});
