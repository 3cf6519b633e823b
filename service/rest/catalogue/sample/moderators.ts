/*
 * Gives sample users their roles at artists by adding one row for each entry of a fixed table.
 * Someone may hold two roles at the same artist, as sora does at Foxlight.
 */
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { artistIdOf } from './planCatalogue';

const appointments = [
  ['Foxlight', 'sora', 'moderator'],
  ['Foxlight', 'sora', 'maintainer'],
  ['Foxlight', 'annika', 'maintainer'],
  ['MARBLE SODA', 'lucia', 'moderator'],
  ['NOVALUNE', 'natsumi', 'maintainer'],
  ['KORALIE', 'sora', 'moderator'],
  ['GLASS WHALE', 'sora', 'moderator'],
] as const;

export function addModerators(sample: Sample): void {
  for (const [artist, username, role] of appointments) {
    sample.add('artistModerator', { artistId: artistIdOf(artist), userId: userIdOf(username), role });
  }
}
