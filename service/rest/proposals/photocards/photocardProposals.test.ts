/*
 * Runs card proposals through the service's HTTP interface, from sending through editing and
 * review to the sync of the holders' devices. The tests sign in as sample users with different
 * rights and share one service, so cards and revisions changed by one test stay changed for the
 * next. Expected ids are computed from the names in the sample catalogue.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import type { Photocard } from '@/domain/records/photocards';
import { stableId } from '../../../sampleData/stableId';
import { setUpService } from '../../../testing/setUpService';
import type { TestClient } from '../../../testing/TestClient';
import { uploadPicture } from '../../../testing/uploadPicture';
import { albumIdOf, artistIdOf, memberIdOf, pobIdOf } from '../../catalogue/sample/planCatalogue';
import { specialCardIds } from '../../photocards/sample/specialCards';
import { entryOf, listOwn, patch, review } from '../proposals.testing';
import { changeIds, proposedCardIds } from '../sample/cardProposals';

const service = setUpService();

const openAlbumId = albumIdOf('KORALIE', 'Last Ferry');
const completedAlbumId = albumIdOf('KORALIE', 'Shell Phone');
const links = { artistIds: [artistIdOf('KORALIE')], memberIds: [memberIdOf('Badam')], albumIds: [openAlbumId] };
/**
 * Rebuilds the id of an album's first sample card from the same text that the sample data hashes,
 * so it must change together with it.
 */
const firstCardOf = (albumId: string) => stableId(`card:${albumId}:0`);
/**
 * This card lies in a complete album on purpose: changing it must work although new cards are
 * refused there.
 */
const cardId = firstCardOf(completedAlbumId);

/**
 * Sends a valid card unless told otherwise: `values` come last and replace the defaults. A fresh
 * front is uploaded on each call, even if `values` bring their own.
 */
const propose = async (client: TestClient, values: object = {}) =>
  client.request('/api/photocards', {
    json: { ...links, imageKey: await uploadPicture(client, 'photocard'), ...values },
  });

const proposeChange = (client: TestClient, entityId: string, proposedPayload: object) =>
  client.request('/api/users/change-proposals', { json: { entityType: 'photocard', entityId, proposedPayload } });

const readCard = async (client: TestClient, id: string): Promise<Photocard> =>
  (await client.request(`/api/photocards/${id}`)).body;

const readContext = (client: TestClient, path: string) => client.request(`/api${path}/edit-context`);

const countBacks = async (client: TestClient) =>
  (await client.request(`/api/versos?albumIds=${openAlbumId}`)).body.total;

test('a batch’s cards go to review once each, as they came last, and share their back, also the staff’s', async () => {
  const sora = await service.signIn('sora');
  assert.equal(await countBacks(sora), 1);

  const imageVersoKey = await uploadPicture(sora, 'photocard');
  const clientSubmissionId = randomUUID();
  // The client's claims to be approved and 9 wide must have no effect; the card comes out as
  // proposed and with the picture's real width of 600.
  const { body: first } = await propose(sora, {
    imageVersoKey,
    clientSubmissionId,
    proposal: 'approved',
    imageWidth: 9,
  });
  const { body: second } = await propose(sora, { imageVersoKey, clientSubmissionId: randomUUID() });
  // The third card borrows the back by card id, where the second reused the upload's key. Both
  // ways must lead to the same picture.
  const { body: third } = await propose(sora, { existingVersoPhotocardId: first.id });

  assert.deepEqual([first.proposal, first.imageWidth], ['proposed', 600]);
  assert.deepEqual([second.imageVerso, third.imageVerso], [first.imageVerso, first.imageVerso]);
  assert.equal((await listOwn(sora)).length, 3);
  const jun = await service.signIn('jun');
  // Three cards with one shared back add one to sora's count, from 1 to 2. Jun still sees 1, as
  // proposed cards of others don't count for him.
  assert.deepEqual([await countBacks(sora), await countBacks(jun)], [2, 1]);
  // A submission id is looked up among the author's own cards, so the same id from jun makes a new
  // card.
  assert.notEqual((await propose(jun, { clientSubmissionId })).body.id, first.id);

  // A repeated submission replaces the values as a whole: the back isn't sent this time and is
  // therefore gone.
  const { body: corrected } = await propose(sora, { clientSubmissionId, type: 'event' });
  assert.deepEqual([corrected.id, corrected.type, corrected.imageVerso], [first.id, 'event', null]);
  // A repeat is checked like a first attempt; the unknown member is refused and the card stays as
  // it was.
  assert.equal((await propose(sora, { clientSubmissionId, memberIds: [randomUUID()] })).status, 422);
  const { sourceId } = await entryOf(sora, first.id);
  await patch(sora, `/users/photocard-proposals/creation/${sourceId}`, { type: 'fan_sign' });
  // The edit has raised the card's revision above 0. From then on a repeat returns the card
  // untouched, so the type stays fan_sign and isn't reset to the default.
  assert.equal((await propose(sora, { clientSubmissionId })).body.type, 'fan_sign');
  assert.equal((await listOwn(sora)).length, 3);
});

test('a new card’s links and pictures are checked', async () => {
  const [jun, mina] = [await service.signIn('jun'), await service.signIn('mina')];
  const foreignKey = await uploadPicture(mina, 'photocard');
  // Each case breaks one rule, except the last: a member that is still proposed may be named, and
  // a version fits if it belongs to the chosen album. The complete album gives 409 since the card
  // would be new to it.
  const cases = [
    [{ memberIds: [] }, 400],
    [{ memberIds: [randomUUID()] }, 422],
    [{ memberIds: [memberIdOf('Gosari')] }, 422],
    [{ pobIds: [pobIdOf('Shop gift')] }, 422],
    [{ versionIds: [stableId(`version:${completedAlbumId}:0`)] }, 422],
    [{ albumIds: [openAlbumId, completedAlbumId] }, 409],
    [{ imageKey: foreignKey }, 422],
    [{ imageVersoKey: foreignKey }, 422],
    [{ imageKey: await uploadPicture(jun, 'album') }, 422],
    [{ existingVersoPhotocardId: proposedCardIds.pending }, 422],
    [{ memberIds: [memberIdOf('Pomul')], versionIds: [stableId(`version:${openAlbumId}:0`)] }, 201],
  ] as const;
  for (const [values, status] of cases)
    assert.equal((await propose(jun, values)).status, status, JSON.stringify(values));
  // A single entry in the list proves that the refused cases stored no proposal. The accepted one
  // names the member that has to be approved first.
  assert.deepEqual(
    (await listOwn(jun)).map(({ dependencyBlocks }) => dependencyBlocks),
    [[{ name: 'Pomul', proposal: 'proposed' }]],
  );
});

test('a rejected card is its author’s alone, until it is corrected and accepted', async () => {
  const [mina, jun] = [await service.signIn('mina'), await service.signIn('jun')];
  const id = proposedCardIds.rejected;
  const path = `/users/photocard-proposals/creation/${(await entryOf(mina, id)).sourceId}`;
  assert.equal((await jun.request(`/api/photocards/${id}`)).status, 404);
  // Jun gets 404 for reading and for editing, the same answer as for a proposal that doesn't
  // exist.
  assert.deepEqual([(await readContext(jun, path)).status, (await patch(jun, path, {})).status], [404, 404]);

  const { body: context } = await readContext(mina, path);
  assert.deepEqual([context.status, context.basePhotocard.id, context.draftPhotocard.id], ['rejected', id, id]);
  const seen = `${path}?proposalRevision=${context.proposalRevision}`;
  assert.equal((await patch(mina, seen, {})).body.status, 'pending');
  // The edit above has moved the revision on, so the one seen before is outdated. The next line
  // sends no revision, and then none is compared.
  assert.equal((await patch(mina, seen, {})).status, 409);
  assert.equal((await patch(mina, path, { type: 'fan_sign' })).status, 200);

  await review(mina, id);
  const { proposal, type } = await readCard(jun, id);
  // Once accepted, the card is visible to jun with the last edit in it, and its proposal can't be
  // edited any more.
  assert.deepEqual([proposal, type, (await patch(mina, path, {})).status], ['approved', 'fan_sign', 409]);
});

test('a change shows as a draft, and reaches the card when it is accepted', async () => {
  const jun = await service.signIn('jun');
  const before = await readCard(jun, cardId);
  const imageKey = await uploadPicture(jun, 'photocard');
  // The null for the back is part of the change and must survive storing, as the payload is
  // compared as a whole below.
  const change = { memberIds: [memberIdOf('Sanho')], imageKey, imageWidth: 600, imageHeight: 900, imageVersoKey: null };
  const { body: entry } = await proposeChange(jun, cardId, change);
  // Sending the same change twice yields the same entry.
  assert.equal((await proposeChange(jun, cardId, change)).body.id, entry.id);

  const { body: context } = await readContext(jun, `/users/photocard-proposals/change/${entry.sourceId}`);
  const { members, image, imageVerso } = context.draftPhotocard;
  assert.deepEqual([context.proposedPayload, context.basePhotocard], [change, before]);
  assert.deepEqual([members[0].name, image.includes(imageKey), imageVerso], ['Sanho', true, null]);
  // Building the draft writes to the card for a moment; this makes sure that nothing of it
  // remains.
  assert.deepEqual(await readCard(jun, cardId), before);

  await review(jun, cardId);
  // The whole card is compared, so the draft must foretell what accepting does in each field, not
  // just in the changed ones.
  assert.deepEqual(await readCard(jun, cardId), context.draftPhotocard);
});

test('an edited change replaces the old one, unless it or its card has changed meanwhile', async () => {
  const [mina, jun] = [await service.signIn('mina'), await service.signIn('jun')];
  const path = `/users/photocard-proposals/change/${changeIds.rejected}`;
  const { basePhotocard, proposedPayload } = (await readContext(mina, path)).body;
  // Another user's accepted change raises the card's revision from 0 to 1 after mina has opened
  // her proposal.
  await proposeChange(jun, basePhotocard.id, { type: 'event' });
  await review(jun, basePhotocard.id);

  const kept = { imageVersoKey: proposedPayload.imageVersoKey };
  const save = async (own: number, target: number, payload: object = kept) =>
    (await patch(mina, `${path}?proposalRevision=${own}&expectedTargetProposalRevision=${target}`, payload)).status;
  // Both revisions stand at 1 by now. An outdated one on either side gives 409, an empty change
  // gives 400, and only then does the save go through. The order matters: a successful save would
  // raise the proposal's revision and spoil the cases after it.
  assert.deepEqual([await save(1, 0), await save(0, 1), await save(1, 1, {}), await save(1, 1)], [409, 409, 400, 200]);
  const { status, proposedPayload: stored } = (await readContext(mina, path)).body;
  // Just the back is left of the old payload, which shows that an edit replaces it and isn't
  // merged into it.
  assert.deepEqual([status, stored], ['pending', kept]);
});

test('only those who answer for all artists concerned change a card at once', async () => {
  const [sora, jun] = [await service.signIn('sora'), await service.signIn('jun')];
  const foreignCardId = firstCardOf(albumIdOf('NOVALUNE', 'Perigee'));
  // Jun lacks the rights altogether, and sora has them for some artists only. Giving a foreign
  // card her own artist fails because of the artists before, giving her card a foreign one because
  // of those after, and Pomul because that member isn't approved yet. In the 409 case, the card's
  // own complete album is no obstacle; the added one is.
  const cases = [
    [jun, cardId, { type: 'event' }, 403],
    [sora, foreignCardId, { type: 'event' }, 403],
    [sora, foreignCardId, { artistIds: links.artistIds }, 403],
    [sora, cardId, { artistIds: [artistIdOf('NOVALUNE')] }, 403],
    [sora, cardId, { memberIds: [memberIdOf('Pomul')] }, 403],
    [sora, cardId, { albumIds: [completedAlbumId, albumIdOf('KORALIE', 'Mermaid Hours')] }, 409],
    [sora, cardId, { imageKey: null }, 400],
    [sora, cardId, { type: 'lucky_draw' }, 200],
  ] as const;
  for (const [client, id, change, status] of cases) {
    assert.equal((await patch(client, `/photocards/${id}`, change)).status, status, JSON.stringify(change));
  }
  // The change is on the card for jun as well, and sora has an approved entry for it without any
  // review.
  assert.deepEqual(
    [(await readCard(jun, cardId)).type, (await entryOf(sora, cardId)).status],
    ['lucky_draw', 'approved'],
  );
});

test('the devices of a card’s holders hear of its change, also in a view that it leaves', async () => {
  const [mina, sora] = [await service.signIn('mina'), await service.signIn('sora')];
  const filters = {
    status: 'have',
    memberIds: [memberIdOf('Hayul')],
    albumIds: [albumIdOf('Foxlight', 'Tail of Autumn')],
  };
  // Without a cursor the whole view is sent, with one only what has happened since.
  const sync = async (cursor?: string) =>
    (await mina.request('/api/collection-sync', { json: { action: 'refresh', filters, cursor } })).body;
  const id = specialCardIds.proposed;
  const first = await sync();

  await review(mina, id);
  const accepted = await sync(first.cursor);
  // Accepting leaves the links alone, so the device gets that one card and no reset.
  assert.deepEqual(
    [accepted.reset, accepted.entries.length, accepted.entries[0].photocard.proposal],
    [false, 1, 'approved'],
  );

  await patch(sora, `/photocards/${id}`, { memberIds: [memberIdOf('Rumin')] });
  const moved = await sync(accepted.cursor);
  // The new member takes the card out of the filtered view. The sync starts over, and the view
  // arrives again with one card less than at first.
  assert.deepEqual([moved.reset, moved.entries.length], [true, first.entries.length - 1]);
});
