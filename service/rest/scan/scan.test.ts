import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';
import sharp, { type Sharp } from 'sharp';
import type { ScanResultResponse } from '@/domain/records/scan';
import { query } from '../../database/query';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { plainPicture, uploadPicture } from '../../testing/uploadPicture';
import { memberIdOf } from '../catalogue/sample/planCatalogue';
import { specialCardIds } from '../photocards/sample/specialCards';
import { drawUnknownCard } from './drawUnknownCard';

const service = setUpService();

const download = async (address: string) => (await fetch(new URL(address, service.origin))).bytes();

async function submit(client: TestClient, photo: Uint8Array): Promise<string> {
  const imageKey = await uploadPicture(client, 'photocard', photo);
  return `/api/scan/result/${(await client.request('/api/scan/submit', { json: { imageKey } })).body.jobId}`;
}

/** The ids of the matches. On the way, progress must never fall. */
async function scan(client: TestClient, photo: Uint8Array): Promise<string[]> {
  const job = await submit(client, photo);
  for (let reached = 0; ; await sleep(30)) {
    const { status, progress = -1, matches = [] }: ScanResultResponse = (await client.request(job)).body;
    assert.ok(status !== 'failed' && progress >= reached);
    reached = progress;
    if (status === 'completed') return matches.map(({ photocard }) => photocard.id);
  }
}

test('a card is found first, lying on a table or cropped', async () => {
  const jun = await service.signIn('jun');
  const approved = query.selectFrom('photocard').select('id').where('proposal', '=', 'approved');
  for (const id of [...service.database.column(approved.orderBy('id').limit(3)), specialCardIds.landscape]) {
    const { body: card } = await jun.request(`/api/photocards/${id}`);
    for (const address of [`/dev/photos/${id}`, card.imageVariants.download]) {
      const found = await scan(jun, await download(address));
      assert.ok(found[0] === id && found.length <= 5, address);
    }
  }
});

/** Upright but for a few degrees, and smaller than the photo; so dark a table hides the outline of many cards. */
async function layOnDarkTable(card: Sharp): Promise<Uint8Array> {
  const input = await card.resize({ height: 1440 }).rotate(3.4, { background: '#0a0a0c' }).png().toBuffer();
  const table = sharp({ create: { width: 1500, height: 2000, channels: 3, background: '#0a0a0c' } });
  return table.composite([{ input }]).jpeg().toBuffer();
}

test('a card is found on a table that is as dark as its frame', async () => {
  const jun = await service.signIn('jun');
  const approved = query.selectFrom('photocard').select(['id', 'imageKey']).where('proposal', '=', 'approved');
  const dark = service.database.all(approved.orderBy('id')).filter(({ imageKey }) => imageKey.includes('/night/'));
  for (const { id } of dark.slice(0, 3)) {
    const { body: card } = await jun.request(`/api/photocards/${id}`);
    const front = sharp(await download(card.imageVariants.download));
    assert.equal((await scan(jun, await layOnDarkTable(front)))[0], id);
  }
});

test('a photo without a card finds none', async () => {
  const jun = await service.signIn('jun');
  assert.deepEqual(await scan(jun, await layOnDarkTable(plainPicture(1000, 1400))), []);
  assert.deepEqual(await scan(jun, await plainPicture(900, 1200).jpeg().toBuffer()), []);
  assert.deepEqual(await scan(jun, await download('/pictures/label/orbit-thirteen/download.jpg')), []);
});

test('an unknown card is found from the moment at which it is accepted', async () => {
  const jun = await service.signIn('jun');
  const photo = await download('/dev/photos/unknown');
  const cropped = `<svg xmlns="http://www.w3.org/2000/svg" width="1000" height="1400">${drawUnknownCard()}</svg>`;
  const front = await sharp(Buffer.from(cropped)).jpeg().toBuffer();
  const json = { imageKey: await uploadPicture(jun, 'photocard', front), memberIds: [memberIdOf('Nari')] };
  const { body: card } = await jun.request('/api/photocards', { json });
  assert.deepEqual([await scan(jun, photo), await scan(jun, front)], [[], []]);

  const [{ id }] = (await jun.request('/api/users/proposals')).body.data;
  await jun.request(`/dev/proposals/${id}/review`, { json: { status: 'accepted' } });
  assert.deepEqual(await scan(jun, photo), [card.id]);
  assert.deepEqual(await scan(jun, await download(`/dev/photos/${card.id}`)), [card.id]);
});

test('photos and jobs are their owner’s', async () => {
  const [jun, mina] = [await service.signIn('jun'), await service.signIn('mina')];
  const imageKey = await uploadPicture(jun, 'photocard');
  assert.equal((await mina.request('/api/scan/submit', { json: { imageKey } })).status, 422);
  const job = await submit(jun, await download(`/dev/photos/${specialCardIds.twoAlbums}`));
  assert.deepEqual([(await mina.request(job)).status, (await jun.request(job)).status], [404, 200]);
});
