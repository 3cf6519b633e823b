/*
 * Reads another collector's collection through the HTTP route, page after page, and holds it
 * against the profile's statistics and against its own unfiltered result. A second test makes sure
 * that the sample data has a card with many owners.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { UserCollectionEntry } from '@/domain/records/collection';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import { artistIdOf } from '../catalogue/sample/planCatalogue';
import { popularCardId } from './sample/popularCard';

const service = setUpService();

test('another’s collection comes in pages, sorted and filtered, each card once', async () => {
  const jun = await service.signIn('jun');
  async function readAll(parameters: string) {
    const entries: UserCollectionEntry[] = [];
    // `totalPages` starts at 1 so that the first page is asked for; its answer then sets the real
    // number.
    for (let page = 0, totalPages = 1; page < totalPages; page++) {
      const { body } = await jun.request(
        `/api/user-photocards/users/${userIdOf('natsumi')}?page=${page}&pageSize=100&${parameters}`,
      );
      entries.push(...body.data);
      totalPages = body.totalPages;
    }
    return entries.map(({ photocard }) => photocard);
  }
  const { have, want, getting } = (await jun.request('/api/profiles/natsumi/stats')).body.collection;

  const owned = await readAll('status=have&sort=album_date_desc');
  // The latest release among a card's albums, or an empty text without albums, which comes last in
  // descending order.
  const dates = owned.map(
    ({ albums }) =>
      albums
        .map(({ releaseDate }) => releaseDate)
        .toSorted()
        .at(-1) ?? '',
  );
  assert.deepEqual([owned.length, dates], [have, dates.toSorted().toReversed()]);

  // What she offers for trade, she also owns.
  const ids = (await readAll('sort=artist_group_asc')).map(({ id }) => id);
  // The set has as many ids as the list, so no card appears twice, though an offered card has two
  // rows.
  assert.deepEqual([ids.length, new Set(ids).size], [have + want + getting, have + want + getting]);

  // The parameter is repeated for each artist, and a card of either one passes. The filtered list
  // must also keep the order of the full one.
  const artistIds = ['Foxlight', 'KORALIE'].map(artistIdOf);
  assert.deepEqual(
    await readAll(`status=have&sort=album_date_desc&artistIds=${artistIds.join('&artistIds=')}`),
    owned.filter(({ artists }) => artists.some(({ id }) => artistIds.includes(id))),
  );
  assert.equal((await jun.request(`/api/user-photocards/users/${userIdOf('nobody')}`)).status, 404);
});

test('the owners of one sample card fill more than a page', async () => {
  const jun = await service.signIn('jun');
  assert.ok((await jun.request(`/api/user-photocards/${popularCardId}/community-stats`)).body.have > 20);
});
