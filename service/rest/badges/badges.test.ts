import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { UserBadge } from '@/domain/records/badges';
import type { ActivityEntry } from '@/domain/records/feed';
import { query } from '../../database/query';
import { DAY } from '../../days';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { artistIdOf } from '../catalogue/sample/planCatalogue';
import { selectHoldings } from '../collection/holdings';
import { cardsOfArtists } from '../photocards/cardsOf';
import { proposedCardIds } from '../proposals/sample/cardProposals';
import { creationIdOf } from '../proposals/sample/reviews';

const service = setUpService();

/** Tier and progress. */
async function readBadge(client: TestClient, username: string, code: string) {
  const badges: UserBadge[] = (await client.request(`/api/gamification/users/${userIdOf(username)}/badges`)).body;
  const found = badges.find(({ badge }) => badge.code === code);
  return [found?.currentTier, found?.progress];
}

test('a tier is announced once, to its owner and the followers, and never taken back', async () => {
  const [jun, mina] = [await service.signIn('jun'), await service.signIn('mina')];
  const artistId = artistIdOf('Iden');
  const cardIds = service.database.column(
    query
      .selectFrom('photocard')
      .select('id')
      .where('id', 'in', cardsOfArtists([artistId]))
      .limit(10),
  );
  const set = (photocardId: string | undefined, quantity: number) =>
    jun.request('/api/user-photocards/quantity', { json: { photocardId, status: 'have', quantity } });
  for (const id of service.database.column(selectHoldings(userIdOf('jun')).select('photocardId'))) await set(id, 0);
  assert.deepEqual(await readBadge(mina, 'jun', 'archivist'), [1, 0]);

  for (const id of cardIds) await set(id, 1);
  await jun.request('/api/profiles/stans', { json: { artistIds: [artistId] } });
  for (const quantity of [0, 1]) await set(cardIds[0], quantity);
  assert.deepEqual(await readBadge(mina, 'jun', 'bias_worshipper'), [1, 10]);

  for (const reader of [jun, mina]) {
    const news: ActivityEntry[] = (await reader.request('/api/activities/feed?pageSize=4')).body.data;
    assert.deepEqual(
      news.filter(({ type }) => type === 'badge_unlocked').map(({ metadata }) => metadata),
      [{ badgeCode: 'bias_worshipper', badgeName: 'badges.bias_worshipper.name', category: 'collection', tier: 1 }],
    );
  }
  assert.equal((await jun.request('/api/activities/unread-count')).body.count, 0);
});

test('only a card of an album from before 2018 makes a time traveler', async () => {
  const jun = await service.signIn('jun');
  const held = selectHoldings(userIdOf('jun')).select('photocardId');
  const card = service.database.get(
    query.selectFrom('photocardAlbum').selectAll().where('photocardId', 'not in', held),
  );
  assert.ok(card);
  for (const [releaseDate, tier] of [
    ['2018-01-01', 0],
    ['2017-12-31', 1],
  ] as const) {
    const redate = query.updateTable('album').set({ releaseDate }).where('id', '=', card.albumId);
    await service.database.write(() => service.database.run(redate));
    for (const quantity of [0, 1]) {
      await jun.request('/api/user-photocards/quantity', {
        json: { photocardId: card.photocardId, status: 'have', quantity },
      });
    }
    assert.equal((await readBadge(jun, 'jun', 'time_traveler'))[0], tier);
  }
});

test('an accepted card counts as a contribution, and a rejection ends the run of accepted ones', async () => {
  const mina = await service.signIn('mina');
  const read = async () => [
    (await readBadge(mina, 'mina', 'contributor'))[1],
    (await readBadge(mina, 'mina', 'trustworthy'))[1],
  ];
  const review = (cardId: string, json: object) =>
    mina.request(`/dev/proposals/${creationIdOf(cardId)}/review`, { json });
  const [cards = 0, run = 0] = await read();
  await review(proposedCardIds.pending, { status: 'accepted' });
  assert.deepEqual(await read(), [cards + 1, run + 1]);
  await review(proposedCardIds.resubmitted, { status: 'rejected', rejectionReason: 'Blurred' });
  assert.deepEqual(await read(), [cards + 1, 0]);
});

test('visits count once a day, and begin anew after a day without one', async (t) => {
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() });
  const mina = await service.signIn('mina');
  for (const [days, streak] of [
    [1, 43],
    [0, 43],
    [2, 1],
  ] as const) {
    t.mock.timers.tick(days * DAY);
    assert.deepEqual(await readBadge(mina, 'mina', 'daily_stan'), [2, streak]);
  }
  assert.deepEqual(await readBadge(mina, 'mina', 'veteran'), [4, 903]);
  assert.equal((await mina.request(`/api/gamification/users/${userIdOf('nobody')}/badges`)).status, 404);
});
