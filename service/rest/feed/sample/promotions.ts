/*
 * Adds sample promotions whose periods are counted from the day the sample is made, so the same
 * ones are running whenever that is. Three are running, one is over and one is still to come.
 */
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';
import { albumIdOf, artistIdOf } from '../../catalogue/sample/planCatalogue';

/** `days` are its first and its last, counted from today. */
const promotions = [
  { type: 'album', albumId: albumIdOf('Halo Orchard', 'Cider'), priority: 10, days: [-9, 19.5] },
  { type: 'artist', artistId: artistIdOf('AURORA TAXI'), priority: 15, days: [-4, 12.5] },
  {
    type: 'concert',
    label: 'Foxlight at Lantern Hall',
    message: 'Three nights, and a new card for each',
    ctaLabel: 'Get tickets',
    imageKey: 'wide-card/girls/songi.rumin/violet/stage/blazer/1/plain',
    targetUrl: 'https://lantern-hall.test/foxlight',
    priority: 5,
    days: [-2, 27.5],
  },
  { type: 'artist', artistId: artistIdOf('KORALIE'), priority: 20, days: [-40, -10] },
  { type: 'album', albumId: albumIdOf('Peach Compass', 'Next Stop, Summer'), priority: 20, days: [24, 52] },
] as const;

export function addPromotions(sample: Sample): void {
  // daysAgo counts backwards, hence the minus signs: days of -9 and 19.5 become 9 days ago and
  // 19.5 days ahead. The id comes from the place in the list, so a new promotion belongs at the
  // end if the others are to keep theirs.
  promotions.forEach(({ days: [first, last], ...promotion }, index) =>
    sample.add('promotion', {
      ...promotion,
      id: stableId(`promotion:${index}`),
      startAt: sample.daysAgo(-first),
      endAt: sample.daysAgo(-last),
    }),
  );
}
