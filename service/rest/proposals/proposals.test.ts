/*
 * Checks over HTTP how a collector's proposals are listed, decided and withdrawn, using the sample
 * proposals of `mina`. The tests act through signed-in clients, and the decisions go through the
 * `/dev` routes. Where an answer alone proves too little, a test also looks at the activities, the
 * search or the list afterwards. The expected numbers and orders come from the sample data, so a
 * change there can break them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { catalogProposalEntityTypes, userProposalStatuses } from '@/domain/enums/proposals';
import type { UserProposal } from '@/domain/records/proposals';
import { query } from '../../database/query';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { albumIdOf, artistIdOf } from '../catalogue/sample/planCatalogue';
import { specialCardIds } from '../photocards/sample/specialCards';
import { entryOf, listOwn, review } from './proposals.testing';
import { changeIds, proposedCardIds } from './sample/cardProposals';

/**
 * Each test counts on finding the sample as it was laid: the second one accepts QUILT CLUB, and
 * the third still withdraws it as pending.
 */
const service = setUpService();

/**
 * The duo and its first album are both pending in the sample, and the album's link to the duo is
 * what holds it back.
 */
const duoId = artistIdOf('QUILT CLUB');
const albumId = albumIdOf('QUILT CLUB', 'Patchwork');

/**
 * `revision` is a whole query string with its question mark, not a bare number.
 */
const remove = async (client: TestClient, id: string, revision = '') =>
  (await client.request(`/api/users/proposals/${id}${revision}`, { method: 'DELETE' })).status;

test('the list pages, filters and searches a collector’s own proposals, the newest first', async () => {
  const mina = await service.signIn('mina');
  const all = await listOwn(mina);
  const times = all.map(({ createdAt }) => createdAt);
  // Timestamps of one ISO format sort as text in the order of time.
  assert.deepEqual(times, times.toSorted().toReversed());
  // Pages count from 0, so page 1 starts at the 21st entry. Two pages of 20 mean that the sample
  // must keep between 21 and 40 proposals for `mina`.
  const { body: second } = await mina.request('/api/users/proposals?page=1&pageSize=20');
  assert.deepEqual([second.totalPages, second.data], [2, all.slice(20)]);

  for (const status of userProposalStatuses) {
    const found = await listOwn(mina, `status=${status}`);
    assert.ok(found.every((proposal) => proposal.status === status));
    // This also guards the check above, which an empty list would pass. The sample therefore needs
    // a proposal of every kind in every status.
    assert.deepEqual(new Set(found.map(({ entityType }) => entityType)), new Set(catalogProposalEntityTypes));
  }
  assert.deepEqual(
    (await listOwn(mina, 'search=PATCHW')).map(({ entityPublicId }) => entityPublicId),
    ['patchwork'],
  );
  // The payload of this change holds only a type and a pob. The album's name belongs to the card
  // that it is about.
  assert.ok((await listOwn(mina, 'search=marble+run')).some(({ id }) => id === changeIds.pending));
  assert.equal((await entryOf(mina, proposedCardIds.rejectedTwice)).reviewHistory?.length, 2);
  assert.deepEqual(await listOwn(await service.signIn('jun')), []);
});

test('a proposal is accepted only after what it links, and its author hears of each decision', async () => {
  const mina = await service.signIn('mina');
  // Clears older news, so that the count below covers only the decisions made here.
  await mina.request('/api/activities/mark-read', { method: 'POST' });
  assert.deepEqual((await entryOf(mina, albumId)).dependencyBlocks, [{ name: 'QUILT CLUB', proposal: 'proposed' }]);
  // The calls run from left to right: the album waits for the duo, the duo is accepted, a second
  // decision on it is refused, and then the album is free.
  assert.deepEqual(
    [await review(mina, albumId), await review(mina, duoId), await review(mina, duoId), await review(mina, albumId)],
    [409, 200, 409, 200],
  );
  assert.equal(await review(mina, proposedCardIds.pending, 'Blurred'), 200);

  assert.ok((await mina.request('/api/search/global?q=patchwork')).text.includes(albumId));
  // Two acceptances and one rejection. The two refused attempts leave no news.
  assert.equal((await mina.request('/api/activities/unread-count')).body.count, 3);
  // The two newest are the card and the album. The album is named by its public id, the card by
  // its plain id because it has no public one.
  const news = query.selectFrom('activity').select(['type', 'metadata']).orderBy('createdAt', 'desc').limit(2);
  assert.deepEqual(
    service.database.all(news).map(({ type, metadata }) => [type, metadata]),
    [
      ['proposal_rejected', { entityType: 'photocard', entityId: proposedCardIds.pending, rejectionReason: 'Blurred' }],
      ['proposal_accepted', { entityType: 'album', entityId: 'patchwork' }],
    ],
  );
  const pending: UserProposal[] = (await mina.request('/dev/proposals')).body;
  const pendingIds = pending.map(({ entityId }) => entityId);
  assert.ok(pendingIds.includes(artistIdOf('LOST MITTEN')) && !pendingIds.includes(duoId));
});

test('only its author deletes a proposal, only while it is pending and as they have seen it', async () => {
  const [mina, sora] = [await service.signIn('mina'), await service.signIn('sora')];
  const before = await listOwn(mina);
  const [duo, card] = [await entryOf(mina, duoId), await entryOf(mina, specialCardIds.proposed)];
  // Someone else's proposal is answered as if it did not exist.
  assert.equal(await remove(sora, duo.id), 404);
  assert.equal(await remove(mina, duo.id, '?expectedProposalRevision=7'), 409);
  assert.deepEqual([await remove(mina, changeIds.rejected), await remove(mina, changeIds.approved)], [409, 409]);

  for (const id of [duo.id, card.id, changeIds.pending]) {
    // Revision 0 is the current one, so the first call succeeds. The second finds nothing left to
    // withdraw.
    assert.deepEqual([await remove(mina, id, '?expectedProposalRevision=0'), await remove(mina, id)], [204, 404]);
  }
  assert.equal((await listOwn(mina)).length, before.length - 3);
  // Withdrawing a creation takes the card itself away too.
  assert.equal((await mina.request(`/api/photocards/${card.entityId}`)).status, 404);
  // The album outlives the duo's withdrawal and goes on naming it as what it waits for.
  assert.deepEqual((await entryOf(mina, albumId)).dependencyBlocks, [{ name: 'QUILT CLUB', proposal: 'withdrawn' }]);
});
