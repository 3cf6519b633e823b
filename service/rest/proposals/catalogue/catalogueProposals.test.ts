/*
 * Runs the creation and editing of catalogue records through HTTP requests, as several users with
 * different rights. Most tests go through `create`, which sends a valid body for a kind and lets a
 * test override single values. They follow a record from proposal through rejection and correction
 * to acceptance, repeat creations, and try values and subunits that must be refused. Expected
 * results are either a status code or the state in which the record was stored.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import { query } from '../../../database/query';
import { setUpService } from '../../../testing/setUpService';
import type { TestClient } from '../../../testing/TestClient';
import { uploadPicture } from '../../../testing/uploadPicture';
import { artistIdOf, labelIdOf } from '../../catalogue/sample/planCatalogue';
import { entryOf, listOwn, patch, review } from '../proposals.testing';
import type { CatalogueType } from './RecordForm';

/**
 * Some tests compare a user's whole list of proposals, so records made in one test must not be
 * there in the next.
 */
const service = setUpService();

const kinds = ['artist', 'album', 'member', 'label', 'pob'] as const;

/** Sends what the kind's form would, for a record of these artists. */
async function create(client: TestClient, kind: CatalogueType, values: object = {}, artists = ['KORALIE']) {
  const artistIds = artists.map(artistIdOf);
  // A fresh public id makes each call a new record, unless `values` brings an earlier one.
  const publicId = `new-${randomUUID()}`;
  // Labels and POBs send no public id, so a second call with the same name counts as a repetition.
  const particulars = {
    artist: { publicId, soloist: false },
    album: { publicId, artistIds, type: 'mini', releaseDate: '2026-01-05' },
    member: {
      publicId,
      birthDate: null,
      artists: artistIds.map((artistId) => ({ artistId, joinDate: null, leaveDate: null })),
    },
    label: {},
    pob: {},
  };
  // The picture is uploaded by the same client, because a key that another user uploaded is
  // refused.
  const imageKey = kind === 'pob' ? undefined : await uploadPicture(client, kind);
  // `values` is spread last and so overrides the defaults, the name included.
  return client.request(`/api/${kind}s`, { json: { name: 'Newcomer', imageKey, ...particulars[kind], ...values } });
}

/**
 * Reads the right to edit as the artist list announces it to this client.
 */
const mayUpdate = async (client: TestClient, id?: string) =>
  (await client.request(`/api/artists?includeProposed=true&ids=${id}`)).body.data[0].actions.update;

test('the rights that a list announces are those by which a record is stored', async () => {
  const { database } = service;
  await database.write(() =>
    database.run(query.updateTable('user').set('role', 'admin').where('username', '=', 'linus')),
  );
  // One artist outside sora's rights is enough to send a record to review, and so is a member
  // without artists. LOST MITTEN is itself pending, which holds back even an admin.
  const cases: [string, CatalogueType, string[], string][] = [
    ...kinds.map((kind): (typeof cases)[number] => ['jun', kind, ['KORALIE'], 'proposed']),
    ...kinds.map((kind): (typeof cases)[number] => ['sora', kind, ['KORALIE', 'GLASS WHALE'], 'approved']),
    ['sora', 'album', ['KORALIE', 'NOVALUNE'], 'proposed'],
    ['sora', 'member', ['NOVALUNE'], 'proposed'],
    ['sora', 'member', [], 'proposed'],
    ['linus', 'album', ['NOVALUNE'], 'approved'],
    ['linus', 'member', ['LOST MITTEN'], 'proposed'],
  ];
  const clients = new Map<string, TestClient>();
  for (const [username, kind, artists, expected] of cases) {
    const client = clients.get(username) ?? (await service.signIn(username));
    clients.set(username, client);
    // The list is asked about the same artists that the creation then names, or the two answers
    // could not be compared.
    const asked = `includeCreationProposalStatus=true&fromArtistIds=${artists.map(artistIdOf).join()}`;
    const { body: list } = await client.request(`/api/${kind}s?${asked}`);
    // The client asks for approval itself; jun's records must be stored as proposed all the same.
    const { body: record } = await create(client, kind, { proposal: 'approved' }, artists);
    assert.deepEqual([list.creationProposalStatus, record.proposal], [expected, expected], `${username} ${kind}`);
  }
});

for (const kind of kinds) {
  test(`${kind}: rejected, corrected and accepted, and nobody else's to touch`, async () => {
    const [jun, sora] = [await service.signIn('jun'), await service.signIn('sora')];
    const { body: record } = await create(jun, kind);
    // A POB has no public id and is addressed by its id.
    const path = `/${kind}s/${record.publicId ?? record.id}`;
    const read = (client: TestClient) => client.request(`/api${path}?includeProposed=true`);
    const rename = (client: TestClient, expectedProposalRevision: number) =>
      patch(client, path, { name: 'Corrected', expectedProposalRevision });

    // Another user's pending record answers 404, as if it did not exist, not 403.
    assert.equal((await rename(sora, 0)).status, 404);
    // A review with a reason rejects, one without accepts.
    await review(jun, record.id, 'Misspelt');
    assert.deepEqual([(await read(sora)).status, (await read(jun)).body.proposalRevision], [404, 1]);
    // The rejection raised the revision from 0 to 1, so an edit based on 0 is out of date.
    assert.equal((await rename(jun, 0)).status, 409);
    // Apart from name and revision the record equals the one first created, so it is proposed
    // again.
    assert.deepEqual((await rename(jun, 1)).body, { ...record, name: 'Corrected', proposalRevision: 2 });
    const resubmitted = await entryOf(jun, record.id);
    assert.deepEqual([resubmitted.status, resubmitted.rejectionReason], ['pending', undefined]);

    await review(jun, record.id);
    assert.equal((await sora.request(`/api${path}`)).body.name, 'Corrected');
    // Approval is checked before the revision, so an accepted record answers 409 whichever number
    // is sent.
    assert.equal((await rename(jun, 3)).status, 409);
    // The correction cleared the current reason, but the history keeps the rejection.
    const { reviewHistory = [] } = await entryOf(jun, record.id);
    assert.deepEqual(
      reviewHistory.map(({ decision }) => decision),
      ['rejected', 'accepted'],
    );
  });
}

test('a repeated creation makes no second record', async () => {
  for (const username of ['jun', 'sora']) {
    const client = await service.signIn(username);
    for (const kind of kinds) {
      const { body: first } = await create(client, kind, { aliases: ['Old'] });
      // Labels and POBs are recognised by their name, so a repetition can't rename them; the
      // others are recognised by public id and can be.
      const again = kind === 'label' || kind === 'pob' ? {} : { publicId: first.publicId, name: 'Renamed' };
      const { body: second } = await create(client, kind, again);
      // The second creation leaves out the aliases, which for an artist or member means none:
      // "Old" must be gone.
      assert.deepEqual(
        [second.id, second.name, second.proposal, second.aliases ?? []],
        [first.id, again.name ?? first.name, first.proposal, []],
      );
    }
    // Two creations of each kind leave one proposal for each.
    assert.equal((await listOwn(client)).length, kinds.length);
  }
});

test('a repeated creation changes neither another’s record nor an accepted one', async () => {
  const [jun, sora] = [await service.signIn('jun'), await service.signIn('sora')];
  const { body: artist } = await create(jun, 'artist');
  const { publicId } = artist;
  assert.equal((await create(sora, 'artist', { publicId })).status, 409);
  // An address may be an id as well as a public id, so the id of an existing artist can't be taken
  // as a public id either.
  assert.equal((await create(sora, 'artist', { publicId: artistIdOf('Foxlight') })).status, 409);
  await review(jun, artist.id);
  // Once accepted, a repetition with another name is refused. With the same name, as below, it is
  // answered with the stored record and its other values are ignored.
  assert.equal((await create(jun, 'artist', { publicId, name: 'Smuggled' })).status, 409);
  assert.deepEqual((await create(jun, 'artist', { publicId, aliases: ['Smuggled'] })).body.aliases, []);
});

test('what a record can’t have is refused, and leaves nothing behind', async () => {
  const [jun, sora] = [await service.signIn('jun'), await service.signIn('sora')];
  const cases = [
    ['album', { artistIds: [randomUUID()] }],
    ['album', { artistIds: [artistIdOf('Kite Flyers')] }],
    ['album', { type: 'mixtape' }],
    ['album', { versions: [{ id: randomUUID(), version: 'Stolen ver.' }] }],
    ['artist', { labelId: labelIdOf('Honeycomb Sounds') }],
    ['label', { imageKey: await uploadPicture(sora, 'label') }],
    ['label', { imageKey: 'label/orbit-thirteen' }],
  ] as const;
  for (const [kind, values] of cases)
    assert.equal((await create(jun, kind, values)).status, 422, JSON.stringify(values));
  // A refused creation must not leave a proposal in its author's list.
  assert.deepEqual(await listOwn(jun), []);
});

test('an album’s edit keeps, adds and drops versions, and may keep a type that is no longer offered', async () => {
  const mina = await service.signIn('mina');
  const { body: before } = await mina.request('/api/albums/patchwork?includeProposed=true');
  // The second version is sent first under a new name, and the first is not sent at all: one keeps
  // its id, the other is dropped.
  const kept = { id: before.versions[1].id, version: 'Renamed ver.' };
  const { body: after } = await patch(mina, '/albums/patchwork', {
    versions: [kept, { id: null, version: 'New ver.' }],
  });
  // The edit sent no artists, so those of the album stay.
  assert.deepEqual([after.versions.length, after.versions[0], after.artists], [2, kept, before.artists]);
  assert.deepEqual((await mina.request(`/api/albums/versions?ids=${before.id}`)).body, after.versions);
  // A new album is refused this type in the test above; this one has it already.
  assert.equal((await patch(mina, '/albums/compost-demos', { type: 'mixtape' })).body.proposal, 'proposed');
});

test('a subunit needs the right to change it, and an approved one a published group', async () => {
  const [mina, sora] = [await service.signIn('mina'), await service.signIn('sora')];
  const [approved, minas, wrens] = ['Iden', 'QUILT CLUB', 'LOST MITTEN'].map(artistIdOf);
  // Attaching a subunit needs the right to change it, while naming a parent does not: mina may put
  // her own artist under Iden, but not Iden under hers. The 422 for mina is a circle, the one for
  // sora an approved subunit in a group held back by its pending parent.
  const cases = [
    [mina, { childIds: [approved] }, 403],
    [mina, { childIds: [wrens] }, 403],
    [mina, { childIds: [minas], parentIds: [minas] }, 422],
    [mina, { childIds: [minas], parentIds: [approved] }, 'proposed'],
    [sora, { childIds: [minas] }, 403],
    [sora, { childIds: [approved] }, 'approved'],
    [sora, { childIds: [approved], parentIds: [wrens] }, 422],
    [sora, { parentIds: [wrens] }, 'proposed'],
    [sora, { labelId: labelIdOf('Tiny Kiln Music') }, 'proposed'],
  ] as const;
  for (const [client, values, expected] of cases) {
    // A refusal has no `proposal` in its body, so the status stands in.
    const { status, body } = await create(client, 'artist', values);
    assert.equal(body.proposal ?? status, expected, JSON.stringify(values));
  }

  // Being linked to an artist by these groups gave neither user new rights to it.
  assert.deepEqual([await mayUpdate(mina, approved), await mayUpdate(mina, minas)], [false, true]);
  assert.deepEqual([await mayUpdate(sora, approved), await mayUpdate(sora, minas)], [true, false]);

  const { body: group } = await create(sora, 'artist', { parentIds: [wrens] });
  // Mina joins her own artist to sora's group from the child's side.
  const { body: unit } = await create(mina, 'artist', { parentIds: [group.id] });
  const setChildren = async (childIds: string[]) =>
    (await patch(sora, `/artists/${group.publicId}`, { childIds, expectedProposalRevision: 0 })).status;
  // Detaching mina's unit needs a right that sora lacks, but sending it unchanged does not.
  // Revision 0 fits both calls, since the refused one raised nothing.
  assert.deepEqual([await setChildren([]), await setChildren([unit.id])], [403, 200]);
});

test('a rejected group that can be published takes an approved subunit, which names it once it is accepted', async () => {
  const sora = await service.signIn('sora');
  const parentIds = [artistIdOf('LOST MITTEN')];
  const { body: group } = await create(sora, 'artist', { parentIds });
  const attach = async (parents: string[]) => {
    // Each attempt reads the current revision, so that a 422 can't be mistaken for a conflict.
    const { proposalRevision } = await entryOf(sora, group.id);
    const values = { parentIds: parents, childIds: [artistIdOf('Iden')], expectedProposalRevision: proposalRevision };
    const { status, body } = await patch(sora, `/artists/${group.publicId}`, values);
    return body.proposal ?? status;
  };
  const isNamed = async () =>
    (await sora.request('/api/artists/iden')).body.parents.some(({ id }: { id: string }) => id === group.id);

  // An edit of a pending group leaves it in review, so it can't count as publishable yet.
  assert.equal(await attach([]), 422, 'while it is pending');
  await review(sora, group.id, 'Wrong parent');
  assert.equal(await attach(parentIds), 422, 'under a pending parent');
  assert.equal(await attach([]), 'proposed');
  // The group is pending again by now, but Iden is already attached and no longer counts as added.
  assert.equal(await attach([]), 'proposed', 'a subunit that it has blocks no later edit');
  assert.equal(await isNamed(), false);
  await review(sora, group.id);
  assert.equal(await isNamed(), true);
});
