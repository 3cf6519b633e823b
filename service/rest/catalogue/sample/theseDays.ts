import { slugify } from '@/domain/slugify';
import { query } from '../../../database/query';
import { dayOf } from '../../../days';
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';
import { albumIdOf, artistIdOf, memberIdOf } from './planCatalogue';

/** Nobody has added their cards yet. */
const releases = [
  { artist: 'SNOWGLOBE', name: 'Thaw', palette: 'mint', inDays: 0 },
  { artist: 'MIDNIGHT BAKERY', name: 'Last Slice', palette: 'tangerine', inDays: 1 },
];

/** Also yesterday and tomorrow, which are today in other time zones. Leap years, so that every day exists in them. */
const birthdays = [
  { member: 'Hodu', year: 2000, inDays: 0 },
  { member: 'Gyulmi', year: 2004, inDays: 0 },
  { member: 'Pulip', year: 2004, inDays: 1 },
  { member: 'Selbi', year: 2000, inDays: -1 },
];

/** What the home page announces on the day on which the sample data is made. */
export function addTheseDays(sample: Sample): void {
  for (const { artist, name, palette, inDays } of releases) {
    const id = albumIdOf(artist, name);
    sample.add('album', {
      id,
      publicId: slugify(`${artist} ${name}`),
      name,
      type: 'single',
      releaseDate: dayOf(sample.daysAgo(-inDays)),
      imageKey: `cover/${slugify(name)}/${palette}`,
      createdAt: sample.daysAgo(20),
    });
    sample.add('albumArtist', { albumId: id, artistId: artistIdOf(artist), rank: 0 });
    sample.add('albumVersion', { id: stableId(`version:${id}:0`), albumId: id, version: 'Photobook ver.', rank: 0 });
  }
  for (const { member, year, inDays } of birthdays) {
    const birthDate = `${year}${dayOf(sample.daysAgo(-inDays)).slice(4)}`;
    sample.database.run(query.updateTable('member').set({ birthDate }).where('id', '=', memberIdOf(member)));
  }
}
