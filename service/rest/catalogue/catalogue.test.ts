import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ArtistDetail, ArtistModerator, MemberDetail } from '@/domain/records/catalogue';
import type { SearchResult } from '@/domain/records/search';
import { query } from '../../database/query';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { albumIdOf, artistIdOf, memberIdOf } from './sample/planCatalogue';

const service = setUpService();

test('artists are searched by name and alias, sorted and paged', async () => {
  const mina = await service.signIn('mina');
  const all = await mina.request('/api/artists?page=0&pageSize=100&sortBy=name&sortOrder=asc');
  const names = all.body.data.map((artist: { name: string }) => artist.name);
  assert.deepEqual(
    names,
    names.toSorted((a: string, b: string) => (a.toLowerCase() < b.toLowerCase() ? -1 : 1)),
  );
  const second = await mina.request('/api/artists?page=1&pageSize=5&sortBy=name&sortOrder=asc');
  assert.deepEqual([second.body.data[0].name, second.body.totalPages], [names[5], Math.ceil(names.length / 5)]);

  const found = async (name: string) =>
    (await mina.request(`/api/artists?name=${encodeURIComponent(name)}`)).body.data.map(
      (artist: { name: string }) => artist.name,
    );
  assert.deepEqual(await found('marble'), ['MARBLE SODA']);
  assert.deepEqual(await found('마블'), ['MARBLE SODA']);
  for (const sign of ['%', '[', '"', '","']) assert.deepEqual(await found(sign), [], sign);
  assert.deepEqual((await mina.request('/api/artists?sortBy=constructor&pageSize=100')).body, all.body);
  const [unit] = (await mina.request('/api/artists?name=soda%20pop')).body.data;
  assert.equal(unit.parents[0].name, 'MARBLE SODA');
});

/** The names of what a list holds, in its order. */
async function namesAt(client: TestClient, path: string): Promise<string[]> {
  const { body } = await client.request(`/api${path}`);
  return body.data.map((record: { name?: string; username?: string }) => record.name ?? record.username);
}

const from = (...names: string[]) => `fromArtistIds=${names.map(artistIdOf).join()}`;
const readAlbum = async (client: TestClient) => (await client.request('/api/albums/foxlight-nine-small-fires')).body;
const titlesOf = (hits: SearchResult[] = []) => hits.map((hit) => hit.title);

test('a record under review is shown on request only, a rejected or withdrawn one never', async () => {
  const mina = await service.signIn('mina');
  const records = [
    ['artist', 'lost-mitten', 'LOST MITTEN'],
    ['album', 'lost-mitten-found-at-last', 'Found at Last'],
    ['member', 'pomul', 'Pomul'],
    ['label', 'attic-window-records', 'Attic Window Records'],
  ] as const;
  for (const [table, publicId, name] of records) {
    const sightings = async (flag: string) => [
      (await mina.request(`/api/${table}s/${publicId}?${flag}`)).status === 200,
      (await namesAt(mina, `/${table}s?name=${name}&${flag}`)).includes(name),
      (await mina.request(`/api/search/global?q=${name}&${flag}`)).text.includes(name),
    ];
    assert.deepEqual(await sightings(''), [false, false, false], name);
    assert.deepEqual(await sightings('includeProposed=true'), [true, true, true], name);
    for (const proposal of ['rejected', 'withdrawn'] as const) {
      const { database } = service;
      await database.write(() => database.run(query.updateTable(table).set({ proposal }).where('name', '=', name)));
      assert.deepEqual(await sightings('includeProposed=true'), [false, false, false], `${name}, ${proposal}`);
    }
  }
  const { body: suggestions } = await mina.request('/api/search/suggestions');
  assert.ok(!JSON.stringify(suggestions).includes('"proposed"'));
});

test('an artist and a member are found by either id, with those who belong to them', async () => {
  const mina = await service.signIn('mina');
  const { body: foxlight } = await mina.request('/api/artists/foxlight');
  assert.deepEqual((await mina.request(`/api/artists/${foxlight.id}`)).body, foxlight);
  assert.deepEqual(
    [foxlight.label.name, foxlight.children[0].name, foxlight.albums[0].name, foxlight.members.length],
    ['Moss Garden Records', 'Yeoul', 'Firefly Radio', 6],
  );
  const { body: moderators } = await mina.request(`/api/artists/${foxlight.id}/moderators`);
  assert.deepEqual(
    moderators.map(({ username, roles }: ArtistModerator) => [username, ...roles].join()),
    ['annika,maintainer', 'sora,moderator,maintainer'],
  );

  const { body: yeoul }: { body: MemberDetail } = await mina.request(`/api/members/${memberIdOf('Yeoul')}`);
  assert.deepEqual((await mina.request('/api/members/yeoul')).body, yeoul);
  assert.deepEqual(
    [yeoul.mainArtist?.name, ...yeoul.artists.map(({ artist }) => artist.name)],
    ['Foxlight', 'Foxlight', 'Yeoul'],
  );
});

test('lists are narrowed to some artists; one artist’s members stand as on its page', async () => {
  const mina = await service.signIn('mina');
  assert.deepEqual(await namesAt(mina, `/albums?${from('Yeoul', 'SODA POP UNIT')}&sortBy=releaseDate&sortOrder=desc`), [
    'Refill',
    'River Names',
    'Two Straws',
  ]);
  assert.deepEqual(await namesAt(mina, `/members?${from('Iden', 'SODA POP UNIT')}&sortBy=name`), [
    'Chacha',
    'Iden',
    'Nari',
  ]);
  for (const [name, last] of [
    ['KORALIE', 'Moarin'],
    ['Halo Orchard', 'Noémie'],
  ] as const) {
    const { body }: { body: ArtistDetail } = await mina.request(`/api/artists/${artistIdOf(name)}`);
    const onPage = body.members.map(({ member }) => member.name);
    assert.deepEqual(await namesAt(mina, `/members?${from(name)}&sortOrder=asc`), onPage);
    assert.equal(onPage.at(-1), last);
  }
});

test('every count is that of the list of cards behind it', async () => {
  const mina = await service.signIn('mina');
  const { database } = service;
  const albumId = albumIdOf('SODA POP UNIT', 'Two Straws');
  const cards = query.selectFrom('photocardAlbum').select('photocardId').where('albumId', '=', albumId);
  await database.write(() => {
    database.run(query.updateTable('photocard').set('proposal', 'proposed').where('id', 'in', cards.limit(4)));
    database.run(query.updateTable('photocard').set('proposal', 'rejected').where('id', 'in', cards.limit(2)));
  });
  const countListed = async (context: object) => {
    const ids = new Set<string>();
    let cursor: string | undefined;
    do {
      const { body } = await mina.request('/api/photocards/by-context/v3', { json: { context, cursor, limit: 50 } });
      for (const item of body.items) ids.add(item.photocardId);
      cursor = body.nextCursor ?? undefined;
    } while (cursor);
    return ids.size;
  };

  const { body: artist } = await mina.request('/api/artists/soda-pop-unit');
  assert.equal(artist.photocardsCount, await countListed({ type: 'artist', artistId: artist.id }));
  for (const publicId of ['soda-pop-unit-two-straws', 'foxlight-thicket']) {
    const { body: album } = await mina.request(`/api/albums/${publicId}`);
    assert.equal(album.photocardCount, await countListed({ type: 'album', albumId: album.id }));
  }
  const { body: options } = await mina.request(`/api/members/nari/albums?artistIds=${artist.id}`);
  assert.equal(options.length, 2);
  for (const { id, count } of options) {
    assert.equal(count, await countListed({ type: 'member', memberId: memberIdOf('Nari'), albumIds: [id] }));
  }
});

test('search ignores case and accents, takes signs literally and puts beginnings first', async () => {
  const mina = await service.signIn('mina');
  const search = async (q: string, more = '') =>
    (await mina.request(`/api/search/global?q=${encodeURIComponent(q)}${more}`)).body.byType;
  const cases = [
    ['soda', 'artists', ['SODA POP UNIT', 'MARBLE SODA']],
    ['pkc', 'artists', ['PAPER KITE CLUB']],
    ['NOÉM', 'members', ['Noémie']],
    ['noem', 'members', ['Noémie']],
    ['노에', 'members', ['Noémie']],
    ['foxlight songi', 'members', ['Songi']],
    ['hour lantern fox', 'albums', ['Lantern Hour']],
    ['foxlight', 'members', []],
    ['f_x', 'artists', []],
    ['%%', 'albums', []],
    ['t_o', 'users', ['ghost of pob']],
    ['sleeves', 'users', ['sleeves and tea', 'Yuna']],
    ['  ', 'artists', []],
  ] as const;
  for (const [q, kind, titles] of cases) assert.deepEqual(titlesOf((await search(q))[kind]), titles, q);

  assert.equal((await search('er')).albums.length, 5);
  const narrowed = await search('er', '&type=ALBUM&limit=30');
  assert.deepEqual([Object.keys(narrowed), narrowed.albums.length > 5], [['albums'], true]);
});

test('suggestions and the personal order start from the collector’s favourites', async () => {
  const mina = await service.signIn('mina');
  const { body } = await mina.request('/api/search/suggestions');
  assert.deepEqual(titlesOf(body.artists).slice(0, 3), ['Foxlight', 'MARBLE SODA', 'NOVALUNE']);
  assert.deepEqual(titlesOf(body.members), ['Yeoul', 'Nari', 'Iden', 'Bitsol', 'Hayul']);
  assert.deepEqual(titlesOf(body.albums).slice(0, 3), ['Marble Run', 'Afterglow Atlas', 'Firefly Radio']);
  assert.equal(body.labels[0].title, 'Moss Garden Records');
  assert.deepEqual(titlesOf(body.users).toSorted(), ['Annika', 'Lucía', 'Natsumi', 'poca poca', 'sleeves and tea']);

  const { body: members } = await mina.request('/api/members?sortBy=personalized&pageSize=4');
  assert.deepEqual(
    members.data.map((member: MemberDetail) => member.isBias),
    [true, true, true, false],
  );
});

test('album copies are kept by version and collector, and only for what can be owned', async () => {
  const jun = await service.signIn('jun');
  const mina = await service.signIn('mina');
  const album = await readAlbum(jun);
  const versionId = album.versions[0].id;
  const put = (albumVersionId: string | null, quantity: number, albumId = album.id) =>
    jun.request(`/api/albums/${albumId}/possessions`, { method: 'PUT', json: { albumVersionId, quantity } });

  await put(null, 5);
  await put(null, 2);
  const versions = [{ albumVersionId: versionId, quantity: 3 }];
  assert.deepEqual((await put(versionId, 3)).body, { totalQuantity: 5, unknownVersionQuantity: 2, versions });
  await put(versionId, 0);
  assert.deepEqual((await readAlbum(jun)).possessionSummary, {
    totalQuantity: 2,
    unknownVersionQuantity: 2,
    versions: [],
  });
  assert.equal((await readAlbum(mina)).possessionSummary.totalQuantity, 4);

  const refusals = [
    await put(versionId, 1, albumIdOf('Foxlight', 'Thicket')),
    await put(null, 1, albumIdOf('LOST MITTEN', 'Found at Last')),
    await put(null, 1, album.publicId),
    await put(null, 1000),
  ];
  assert.deepEqual(
    refusals.map(({ status }) => status),
    [422, 422, 404, 400],
  );
});

test('every group keeps a released album that takes new cards', async () => {
  const jun = await service.signIn('jun');
  const today = new Date().toISOString().slice(0, 10);
  const { body: artists } = await jun.request('/api/artists?pageSize=100');
  for (const { id, name } of artists.data) {
    const { body }: { body: ArtistDetail } = await jun.request(`/api/artists/${id}`);
    assert.ok(
      body.albums.some(({ releaseDate, isCompleted }) => releaseDate <= today && !isCompleted),
      name,
    );
  }
});

test('the options of the proposal forms are open to every collector', async () => {
  const jun = await service.signIn('jun');
  assert.deepEqual(await namesAt(jun, '/pobs?name=SHOP'), ['Sparrow Shop pre-order']);
  assert.deepEqual(await namesAt(jun, '/pobs?name=SHOP&includeProposed=true'), [
    'Sparrow Shop pre-order',
    'Video call, Kiln Shop',
  ]);
  for (const list of ['album-types', 'member-positions']) {
    assert.ok((await jun.request(`/api/admin/${list}?page=0&pageSize=100`)).body.data.length > 0, list);
  }
});
