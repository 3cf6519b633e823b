import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import type { Photocard, ByContextV3SummaryItem, PhotocardListPage } from '@/domain/records/photocards';
import { query } from '../../database/query';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { albumIdOf, artistIdOf, memberIdOf } from '../catalogue/sample/planCatalogue';
import { specialCardIds } from './sample/specialCards';

const service = setUpService();

const PATH = '/api/photocards/by-context/v3';
const album = { type: 'album', albumId: albumIdOf('Foxlight', 'Firefly Radio') };
const home = { type: 'home', sort: 'recent' };

async function readPage(client: TestClient, request: object): Promise<PhotocardListPage> {
  const { status, body } = await client.request(PATH, { json: { limit: 50, ...request } });
  assert.equal(status, 200, body.message);
  return body;
}

/** The whole list, read in both directions from the page that the request gives. */
async function readList(client: TestClient, context: object, request: object = {}): Promise<ByContextV3SummaryItem[]> {
  const start = await readPage(client, { context, ...request });
  const items = [...start.items];
  for (let page = start; page.hasNext; items.push(...page.items)) {
    page = await readPage(client, { context, cursor: page.nextCursor });
  }
  for (let page = start; page.hasPrev; items.unshift(...page.items)) {
    page = await readPage(client, { context, cursor: page.prevCursor, direction: 'backward' });
  }
  return items;
}

async function readCards(client: TestClient, context: object): Promise<Photocard[]> {
  const ids = (await readList(client, context)).map(({ photocardId }) => photocardId).slice(0, 100);
  const cards: Photocard[] = (await client.request('/api/photocards/reduced/batch', { json: { ids } })).body;
  return ids.map((id) => cards.find((card) => card.id === id) ?? assert.fail(id));
}

const contexts = [
  album,
  home,
  { type: 'artist', artistId: artistIdOf('Foxlight'), sort: 'createdAt' },
  { type: 'member', memberId: memberIdOf('Rumin'), albumIds: [], sort: 'albumReleaseDate' },
  { type: 'search', query: 'thicket' },
  { type: 'collection', userId: userIdOf('sora'), sort: 'album_date_desc', initialMemberId: 'dropped' },
];

for (const context of contexts) {
  test(`the ${context.type} list is the same from its start and from any card in it`, async () => {
    const jun = await service.signIn('jun');
    const items = await readList(jun, context);
    assert.equal(new Set(items.map((item) => `${item.photocardId}${item.memberId}`)).size, items.length);

    for (const index of [0, 31, items.length - 1]) {
      const { photocardId: initialPhotocardId, memberId: initialMemberId } = items[index] ?? assert.fail();
      const request = { limit: 19, includeTotal: true, includePosition: true, initialPhotocardId, initialMemberId };
      const { position = NaN, currentIndex = NaN, ...page } = await readPage(jun, { context, ...request });
      assert.deepEqual([position + currentIndex, page.total], [index, items.length]);
      assert.deepEqual(page.items, items.slice(position, position + 19));
      assert.equal(page.items.length, 19);
      if (index === 31) assert.deepEqual(await readList(jun, context, request), items);
    }
  });
}

test('cards that come or go between two pages cause no gap and no repeat', async () => {
  const jun = await service.signIn('jun');
  const { items } = await readPage(jun, { context: home, limit: 20 });
  const first = await readPage(jun, { context: home, limit: 10 });
  const newCard = { type: 'photocard', imageKey: 'card/girls/nari', createdAt: new Date().toISOString() } as const;
  await service.database.write(() => {
    service.database.run(query.insertInto('photocard').values([1, 2].map(() => ({ ...newCard, id: randomUUID() }))));
    service.database.run(query.deleteFrom('photocard').where('id', '=', items[9]?.photocardId ?? ''));
  });
  const second = await readPage(jun, { context: home, limit: 10, cursor: first.nextCursor });
  assert.deepEqual(second.items, items.slice(10));
});

test('an album lists a card once for each member, member by member with the POBs last', async () => {
  const jun = await service.signIn('jun');
  const items = await readList(jun, album);
  const sitters = items.filter(({ photocardId }) => photocardId === specialCardIds.landscape);
  assert.deepEqual(new Set(sitters.map(({ memberName }) => memberName)), new Set(['Bitsol', 'Yeoul']));

  const runs = items.filter((item, index) => item.memberId !== items[index - 1]?.memberId);
  assert.equal(runs.length, 6);
  assert.ok(items.every((item, index) => item.isPob || !items[index - 1]?.isPob || runs.includes(item)));

  const initial = { initialPhotocardId: specialCardIds.landscape, initialMemberId: sitters[1]?.memberId };
  const page = await readPage(jun, { context: album, includePosition: true, ...initial });
  assert.deepEqual(page.items[page.currentIndex ?? -1], sitters[1]);
});

test('filters keep exactly the cards that they name', async () => {
  const jun = await service.signIn('jun');
  const items = await readList(jun, album);
  const cards = await readCards(jun, album);
  const version = cards.flatMap(({ versions }) => versions).find((entry) => entry.version === 'FM ver.');
  const hasVersion = (card: Photocard) => card.versions.some(({ id }) => id === version?.id);
  const cases: [object, (card: Photocard, item: ByContextV3SummaryItem) => boolean][] = [
    [{ memberIds: [memberIdOf('Yeoul')] }, (_, item) => item.memberName === 'Yeoul'],
    [{ query: 'bits' }, (_, item) => item.memberName === 'Bitsol'],
    [{ versionId: version?.id }, hasVersion],
    [{ query: 'fm VER' }, hasVersion],
    [{ isPob: true }, (card) => card.pobs.length > 0],
    [{ query: 'sparrow' }, (card) => card.pobs.some(({ name }) => name.includes('Sparrow'))],
  ];
  for (const [filter, keeps] of cases) {
    const expected = items.filter((item, index) => keeps(cards[index] ?? assert.fail(), item));
    assert.ok(expected.length > 0 && expected.length < items.length);
    assert.deepEqual(await readList(jun, { ...album, ...filter }), expected, JSON.stringify(filter));
  }
});

test("a member's cards come by album, the newest first, and can be narrowed to albums", async () => {
  const jun = await service.signIn('jun');
  const context = { type: 'member', memberId: memberIdOf('Songi'), sort: 'albumReleaseDate' };
  const dates = (await readCards(jun, context)).map(({ albums }) => albums[0]?.releaseDate ?? '');
  assert.deepEqual(dates, dates.toSorted().toReversed());
  const narrowed = await readCards(jun, { ...context, albumIds: [albumIdOf('Foxlight', 'Thicket')] });
  assert.deepEqual(new Set(narrowed.map(({ albums }) => albums[0]?.name)), new Set(['Thicket']));
});

test('each word of a search matches an artist, a member or an album, and none is a wildcard', async () => {
  const jun = await service.signIn('jun');
  const cases = { foxLIGHT: true, 'rumin firefly': true, 'rumin novalune': false, '%': false };
  for (const [text, isFound] of Object.entries(cases)) {
    const items = await readList(jun, { type: 'search', query: text });
    assert.equal(items.map((item) => item.photocardId).includes(specialCardIds.twoAlbums), isFound, text);
  }
});

test("a proposed card is listed only in its holder's collection, but opens by its id", async () => {
  const jun = await service.signIn('jun');
  const albumId = albumIdOf('Foxlight', 'Tail of Autumn');
  const isListed = async (context: object) => {
    const request = { context, includePosition: true, initialPhotocardId: specialCardIds.proposed };
    return (await readPage(jun, request)).currentIndex !== undefined;
  };
  assert.equal(await isListed(home), false);
  assert.equal(await isListed({ type: 'album', albumId }), false);
  assert.equal(await isListed({ type: 'collection', userId: userIdOf('mina'), albumIds: [albumId] }), true);
  assert.equal(await isListed({ type: 'collection', userId: userIdOf('mina'), status: 'want' }), false);
  assert.equal((await jun.request(`/api/photocards/${specialCardIds.proposed}`)).body.proposal, 'proposed');
});

test('an unreadable cursor is refused', async () => {
  const jun = await service.signIn('jun');
  const { status, body } = await jun.request(PATH, { json: { context: home, cursor: 'nonsense' } });
  assert.deepEqual([status, body.field], [400, 'cursor']);
});
