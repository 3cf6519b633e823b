/*
 * Sorts one mixed list to check how leaving, birthday and given order rank against each other.
 */
import { compareArtistMembers } from './compareArtistMembers';

const entry = (name: string, birthDate: string | null, leaveDate: string | null = null) => ({
  member: { name, birthDate },
  leaveDate,
});

test('current members come first, the oldest leading; those without a birthday follow as given', () => {
  // The member born in 1990 is the oldest but has left, which is compared first; 'undated Z' stays
  // before 'undated A' because the sort is stable.
  const entries = [
    entry('former, undated', null, '2020-01-01'),
    entry('undated Z', null),
    entry('former, oldest of all', '1990-01-01', '2021-03-31'),
    entry('younger', '2003-02-01T00:00:00.000Z'),
    entry('undated A', null),
    entry('older', '1999-12-31'),
  ];
  expect(entries.sort(compareArtistMembers).map(({ member }) => member.name)).toEqual([
    'older',
    'younger',
    'undated Z',
    'undated A',
    'former, oldest of all',
    'former, undated',
  ]);
});
