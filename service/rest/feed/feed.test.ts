/*
 * Runs the feed, promotion, album, birthday and stans routes over HTTP against a service filled
 * with sample data. The tests sign in as sample collectors and compare what the routes return with
 * what the sample files put there. One test also makes its own news by changing the cards of one
 * collector under a mocked clock, then reads the feed as a follower, as another collector and as
 * the one who acted.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Album, Member } from '@/domain/records/catalogue';
import type { ActivityEntry, Promotion, StansFeedModule } from '@/domain/records/feed';
import { query } from '../../database/query';
import { dayOf } from '../../days';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { artistIdOf } from '../catalogue/sample/planCatalogue';
import { cardsOfArtists } from '../photocards/cardsOf';

const service = setUpService();

const HOUR = 3_600_000;

const readFeed = async (client: TestClient, page = 0): Promise<ActivityEntry[]> =>
  (await client.request(`/api/activities/feed?page=${page}&pageSize=20`)).body.data;
const countUnread = async (client: TestClient) => (await client.request('/api/activities/unread-count')).body.count;

test('reading the news clears their count', async () => {
  const mina = await service.signIn('mina');
  // The sample sets its read mark so that three entries are later than it.
  assert.equal(await countUnread(mina), 3);
  await mina.request('/api/activities/mark-read', { method: 'POST' });
  assert.equal(await countUnread(mina), 0);
});

test('the sample news fill three pages with every type, the latest first', async () => {
  const mina = await service.signIn('mina');
  // Twenty entries a page with three pages filled and the fourth empty means between 41 and 60
  // entries in all.
  const pages = await Promise.all([0, 1, 2, 3].map((page) => readFeed(mina, page)));
  assert.deepEqual(
    pages.map((page) => page.length > 0),
    [true, true, true, false],
  );
  const times = pages.flat().map(({ latestCreatedAt }) => latestCreatedAt);
  // Entries with equal times may stand in either order here, since the times alone are compared.
  assert.deepEqual(times, times.toSorted().toReversed());
  assert.equal(new Set(pages.flat().map(({ type }) => type)).size, 11);
  assert.ok(!JSON.stringify(pages).includes('@'), 'no mail address');
});

test('new cards reach the followers by type and hour, and never somebody who is blocked', async (t) => {
  // Starting on a full hour keeps the first changes in one hourly group however long they take. At
  // 10:20 the clock is set to 11:00, never backwards, so these entries are later than news from
  // the past.
  const nextHour = Math.ceil(Date.now() / HOUR) * HOUR;
  // Mocking Date alone leaves the real timers running, which the HTTP requests may need.
  t.mock.timers.enable({ apis: ['Date'], now: nextHour });
  const [pete, jun, mina] = [
    await service.signIn('pushy_pete'),
    await service.signIn('jun'),
    await service.signIn('mina'),
  ];
  await jun.request(`/api/profiles/${userIdOf('pushy_pete')}/follow`, { method: 'POST' });
  const unreadOfMina = await countUnread(mina);
  const cardIds = service.database.column(
    query
      .selectFrom('photocard')
      .select('id')
      .where('id', 'in', cardsOfArtists([artistIdOf('Iden')]))
      .limit(7),
  );
  const set = (index: number, status: string, quantity = 1) =>
    pete.request('/api/user-photocards/quantity', { json: { photocardId: cardIds[index], status, quantity } });

  // One after the other, because the order decides which card stands first in the entry.
  for (const index of [0, 1, 2, 3, 4]) await set(index, 'have');
  // Card 0 is raised to two, removed and added again. The hour's entry already has it, so its
  // count stays 5 and card 4 stays in front.
  for (const quantity of [2, 0, 1]) await set(0, 'have', quantity);
  await set(5, 'want');
  // This status is neither owned nor wanted, so the move must add no row to the expected news.
  await set(5, 'getting');
  // The clock moves on exactly one hour, so card 6 gets a group of its own instead of joining the
  // first five.
  t.mock.timers.tick(HOUR);
  await set(6, 'have');

  const news = (await readFeed(jun)).filter(
    ({ user, type }) => user?.username === 'pushy_pete' && type !== 'badge_unlocked',
  );
  // The count covers the five cards of the entry while the previews stop at four. The entry for a
  // first card has no cards, so its artist's public id is compared instead.
  assert.deepEqual(
    news.map(({ type, count, photocards, photocardId, artistId }) => [
      type,
      count,
      photocards.length,
      photocardId ?? artistId,
    ]),
    [
      ['photocard_added', 1, 1, cardIds[6]],
      ['photocard_wanted', 1, 1, cardIds[5]],
      ['photocard_added', 5, 4, cardIds[4]],
      ['started_collecting', 0, 0, 'iden'],
    ],
  );
  assert.equal(await countUnread(mina), unreadOfMina);
  assert.ok((await readFeed(pete)).every(({ type }) => !type.startsWith('photocard')));
});

test('home shows the running promotions, the releases from today on and the birthdays of a day', async () => {
  const jun = await service.signIn('jun');
  const promotions: Promotion[] = (await jun.request('/api/promotions/active')).body;
  // Priorities 15, 10 and 5. The two sample promotions with priority 20 are missing because one
  // has ended and the other hasn't begun.
  assert.deepEqual(
    promotions.map(({ artist, album, label }) => artist?.name ?? album?.name ?? label),
    ['AURORA TAXI', 'Cider', 'Foxlight at Lantern Hall'],
  );
  assert.equal((await fetch(promotions[2]?.imageUrl ?? '')).status, 200);

  const albums: Album[] = (await jun.request('/api/albums/upcoming?limit=10')).body;
  const today = new Date();
  assert.equal(albums[0]?.releaseDate, dayOf(today));
  assert.ok(['Thaw', 'Last Slice', 'Airport, Please'].every((name) => albums.some((album) => album.name === name)));

  const birthdays = async (month: number, day: number): Promise<Member[]> =>
    (await jun.request(`/api/members/birthdays?month=${month}&day=${day}`)).body;
  // getUTCMonth counts from 0 and the route from 1, hence the added one.
  assert.ok((await birthdays(today.getUTCMonth() + 1, today.getUTCDate())).some(({ name }) => name === 'Hodu'));
  assert.ok(
    (await birthdays(1, 19)).every(({ name }) => name !== 'Pomul'),
    'he is only proposed',
  );
});

test('the stans feed follows the order of the favourites', async () => {
  const jun = await service.signIn('jun');
  const favourites = ['Iden', 'KORALIE', 'Foxlight', 'Yeoul', 'NOVALUNE'];
  await jun.request('/api/profiles/stans', { json: { artistIds: favourites.map(artistIdOf) } });
  const modules: StansFeedModule[] = [];
  // Five favourites at four a page make pages of four and one, so the order is also checked across
  // the page break.
  for (const page of [0, 1]) modules.push(...(await jun.request(`/api/feed/stans?page=${page}&pageSize=4`)).body.data);
  assert.deepEqual(
    modules.map(({ data }) => data.artist.name),
    favourites,
  );
  assert.deepEqual(
    modules[0]?.data.albums.map(({ name }) => name),
    ['Voicemail', 'Apartment on Io'],
  );
});
