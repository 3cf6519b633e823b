/*
 * Sends uploads to a running service as signed-in users and reads the pictures back over HTTP.
 * `look` boils a picture down to its size and format, or to the failing status, while `remove` and
 * `updateUser` give the status alone, so the assertions compare short plain values. The order of
 * the requests within a test matters, since each one builds on what those before it have claimed
 * or deleted.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import sharp from 'sharp';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { plainPicture, sendUpload, uploadPicture } from '../../testing/uploadPicture';

const service = setUpService();

const png = (width: number, height: number) => plainPicture(width, height).png().toBuffer();

/** "600x900 webp", or the status of a failure. */
async function look(key: string, variant = 'original.webp') {
  const answer = await fetch(`${service.origin}/pictures/${key}/${variant}`);
  if (!answer.ok) return answer.status;
  const { width, height, format } = await sharp(await answer.bytes()).metadata();
  return `${width}x${height} ${format}`;
}

/**
 * `:key` in the route matches a single path segment, so a slash within the key has to be escaped.
 */
const remove = async (client: TestClient, key: string) =>
  (await client.request(`/api/upload/${encodeURIComponent(key)}`, { method: 'DELETE' })).status;

const updateUser = async (client: TestClient, json: object) =>
  (await client.request('/api/auth/update-user', { json })).status;

test('an upload is judged by its content and its profile', async () => {
  const jun = await service.signIn('jun');
  const svg = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="900" height="900"/>');
  // Profile, bytes and status, then the code and least size that an error carries. Only the
  // longest side counts: 400x600 just meets a photocard's 600 and 200x50 an album's 200, while
  // 400x599 misses by one pixel. The PNG cut to 300 bytes keeps its header but lacks most of its
  // pixels. The zeros of 5 MB and one byte get 413, not 422, because the size is checked before
  // anything is decoded.
  const cases = [
    ['photocard', await png(400, 600), 201],
    ['photocard', await png(400, 599), 422, 'IMAGE_TOO_SMALL', 600],
    ['album', await png(200, 50), 201],
    ['label', await png(199, 199), 422, 'IMAGE_TOO_SMALL', 200],
    ['photocard', Buffer.from('no picture'), 422, 'IMAGE_DIMENSIONS_UNAVAILABLE'],
    ['photocard', Buffer.alloc(0), 422, 'IMAGE_DIMENSIONS_UNAVAILABLE'],
    ['photocard', (await png(900, 900)).subarray(0, 300), 422, 'IMAGE_DIMENSIONS_UNAVAILABLE'],
    ['user', svg, 422, 'IMAGE_DIMENSIONS_UNAVAILABLE'],
    ['photocard', Buffer.alloc(5 * 1024 * 1024 + 1), 413, 'PAYLOAD_TOO_LARGE'],
    ['poster', await png(900, 900), 400, 'INVALID_REQUEST'],
  ] as const;
  for (const [profile, bytes, status, code, minimumDimension] of cases) {
    const { status: got, body } = await sendUpload(jun, profile, bytes);
    // Where a case names no code or least size, `undefined` is expected, so a success must not
    // carry an error code either.
    assert.deepEqual([got, body.code, body.minimumDimension], [status, code, minimumDimension], `${profile} ${code}`);
  }
});

test('an upload is served upright in every variant, until a reset', async () => {
  const jun = await service.signIn('jun');
  // Orientation 6 asks the viewer for a quarter turn, so these 900x600 pixels show as 600x900. If
  // the turn were skipped, the variants below would come out wider than high.
  const turned = await plainPicture(900, 600).withMetadata({ orientation: 6 }).jpeg().toBuffer();
  const key = await uploadPicture(jun, 'photocard', turned);
  const variants = ['thumbnail.webp', 'medium.webp', 'large.webp', 'download.jpg'];
  assert.deepEqual(await Promise.all(variants.map((variant) => look(key, variant))), [
    '200x300 webp',
    '400x600 webp',
    '600x900 webp',
    '600x900 jpeg',
  ]);
  // With a plain slash `fetch` would resolve the `..` before sending. Escaped, it reaches the
  // service, which has to answer 404 itself.
  assert.equal(await look('upload/..%2Fservice.db'), 404);
  await jun.request('/dev/reset', { method: 'POST' });
  assert.equal(await look(key), 404);
});

test('only one’s own unused upload becomes an avatar, cut to a square', async () => {
  const [jun, mina] = [await service.signIn('jun'), await service.signIn('mina')];
  const [first, second] = [await uploadPicture(jun, 'user'), await uploadPicture(jun, 'user')];
  assert.equal(await look(first), '600x600 webp');
  assert.equal(await updateUser(mina, { username: 'mina', imageKey: first }), 403);
  assert.equal(await updateUser(jun, { imageKey: await uploadPicture(jun, 'album') }), 403);
  assert.equal(await updateUser(jun, { imageKey: 'avatar/cat/peach' }), 403);

  // The username is mina's, so the update fails as a whole. It must not claim `first` on the way,
  // or the loop below would be refused.
  assert.notEqual(await updateUser(jun, { username: 'mina', imageKey: first }), 200);
  // The second `first` is a repeated request: the upload is used by then, but passes as the
  // present avatar. Once `second` has replaced it, `first` is used and no longer present, hence
  // the 403 at the end.
  for (const imageKey of [first, first, second]) {
    assert.equal(await updateUser(jun, { username: 'jun', imageKey }), 200);
    assert.equal((await jun.getUser()).image, `${service.origin}/pictures/${imageKey}/thumbnail.webp`);
  }
  assert.equal(await updateUser(jun, { imageKey: first }), 403);
});

test('an upload is deleted by its uploader only, and only while nothing uses it', async () => {
  const [jun, mina] = [await service.signIn('jun'), await service.signIn('mina')];
  const [spare, avatar] = [await uploadPicture(jun, 'user'), await uploadPicture(jun, 'user')];
  await updateUser(jun, { imageKey: avatar });
  // The removals run one after the other: not the uploader, in use, deleted, and then no longer
  // there.
  assert.deepEqual(
    [await remove(mina, spare), await remove(jun, avatar), await remove(jun, spare), await remove(jun, spare)],
    [403, 403, 204, 404],
  );
  assert.deepEqual([await look(spare), await look(avatar)], [404, '600x600 webp']);
});

test('a deleted account leaves its approved contributions, and nothing else', async () => {
  const mina = await service.signIn('mina');
  const [logo, avatar, spare] = [
    await uploadPicture(mina, 'label'),
    await uploadPicture(mina, 'user'),
    await uploadPicture(mina, 'photocard'),
  ];
  await updateUser(mina, { imageKey: avatar });
  const { body: label } = await mina.request('/api/labels', { json: { name: 'Last Word', imageKey: logo } });
  const [{ id }] = (await mina.request('/api/users/proposals')).body.data;
  await mina.request(`/dev/proposals/${id}/review`, { json: { status: 'accepted' } });

  assert.equal((await mina.request('/api/auth/delete-user', { json: {} })).status, 200);
  const jun = await service.signIn('jun');
  assert.equal((await jun.request(`/api/labels/${label.publicId}`)).status, 200);
  assert.equal((await jun.request('/api/artists/quilt-club?includeProposed=true')).status, 404);
  // The logo is in use by the label, so it stays. The avatar goes although it was used, because of
  // its profile, and the spare because nothing used it.
  assert.deepEqual([await look(logo), await look(avatar), await look(spare)], ['600x900 webp', 404, 404]);
});
