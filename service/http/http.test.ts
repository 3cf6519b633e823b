import assert from 'node:assert/strict';
import { request } from 'node:http';
import { describe, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { setUpService } from '../testing/setUpService';
import type { TestClient } from '../testing/TestClient';

const service = setUpService();

/** The status of a request with a path and headers that `fetch` would mend or refuse. */
const send = (method: string, path: string, headers: Record<string, string> = {}) =>
  new Promise<number | undefined>((resolve, reject) => {
    const { hostname, port } = new URL(service.origin);
    request({ hostname, port, method, path, headers, agent: false }, (answer) => resolve(answer.resume().statusCode))
      .on('error', reject)
      .end();
  });

/** Posts in chunks, without naming a size. */
function stream(path: string, content: BlobPart) {
  const headers = { 'content-type': 'application/json', origin: service.origin };
  const options = { method: 'POST', headers, body: new Blob([content]).stream(), duplex: 'half' };
  return fetch(service.origin + path, options);
}

test('pages from elsewhere can neither order nor read anything', async () => {
  const foreign: Record<string, string>[] = [
    { origin: 'https://example.test' },
    { origin: 'http://127.0.0.1:1' },
    { origin: 'null' },
    // A name of theirs that points to this machine: for the browser, page and service are one origin then.
    { host: `example.test:${new URL(service.origin).port}` },
  ];
  for (const headers of foreign) {
    for (const [method, path] of [
      ['POST', '/dev/reset'],
      ['GET', '/dev/outbox'],
      ['OPTIONS', '/api/profiles/stans'],
      ['POST', '/api/auth/sign-in/username'],
      ['POST', '/provider/google/token'],
    ] as const) {
      assert.equal(await send(method, path, headers), 403, `${method} ${path} ${JSON.stringify(headers)}`);
    }
  }
  assert.equal(await send('GET', '/dev/outbox', { origin: service.origin }), 200);
  assert.equal(await send('GET', '/dev/outbox'), 200);
});

test('pictures lead to the host by which the client came', async () => {
  const client = service.createClient('localhost');
  await client.signIn('mina');
  const user = await client.getUser();
  const [artist] = (await client.request('/api/artists?pageSize=1')).body.data;
  for (const address of [user.image, artist.image, artist.imageVariants.download]) {
    assert.match(address, /^http:\/\/localhost:/);
    assert.match((await client.request(address)).headers.get('content-type') ?? '', /^image\//);
  }
  assert.equal((await client.request('/flags/w40/kr.png')).headers.get('content-type'), 'image/png');
});

test('only files of the web build and sample pictures are served', async () => {
  for (const path of [
    '/../service.db',
    '/..%2fservice.db',
    '/_expo/static/..%2f..%2f..%2fservice.db',
    '/pictures/nothing/medium.webp',
    '/pictures/..%2f..%2fsecret/medium.webp',
    '/pictures/avatar/cat/peach/huge.webp',
    '/pictures/avatar/cat/peach/medium.jpg',
    `/pictures/group/girls/${'nari.'.repeat(100)}/sky/medium.webp`,
  ]) {
    assert.equal(await send('GET', path), 404, path);
  }
  assert.equal(await send('GET', '/pictures/card/girls/nari/sky/dots/__proto__/0/plain/thumbnail.webp'), 200);
});

test('a body that is too large is refused, whether it names its size or not; uploads have more room', async () => {
  const cases = [
    ['/api/auth/sign-in/username', 2, 413],
    ['/dev/rules', 2, 413],
    ['/api/upload', 6, 401],
    ['/api/upload', 11, 413],
  ] as const;
  for (const [path, megabytes, status] of cases) {
    const size = megabytes * 1024 * 1024;
    assert.equal(await send('POST', path, { 'content-length': String(size) }), status, path);
    const answer = await stream(path, new Uint8Array(size));
    const { code } = (await answer.json()) as { code: string };
    assert.deepEqual([answer.status, code], [status, status === 413 ? 'PAYLOAD_TOO_LARGE' : 'UNAUTHORIZED'], path);
  }
});

test('a small body that names no size arrives whole', async () => {
  const answer = await stream(
    '/api/auth/sign-in/username',
    JSON.stringify({ username: 'mina', password: 'photocards' }),
  );
  assert.equal(answer.status, 200);
});

describe('a change that comes again under its id', () => {
  const repeated = { 'Idempotency-Key': 'again' };
  const rename = async (client: TestClient, name: string) =>
    (await client.request('/api/binders', { json: { name, gridRows: 3, gridCols: 3 }, headers: repeated })).body.name;

  test('gets the first answer, and is made anew after a reset', async () => {
    const mina = await service.signIn('mina');
    assert.deepEqual([await rename(mina, 'One'), await rename(mina, 'Two')], ['One', 'One']);
    await mina.request('/dev/reset', { method: 'POST' });
    assert.equal(await rename(await service.signIn('mina'), 'Two'), 'Two');
  });

  test('does not wait for a first try that never arrived whole', async () => {
    const mina = await service.signIn('mina');
    const { hostname, port } = new URL(service.origin);
    const headers = { ...repeated, cookie: mina.cookie, 'content-type': 'application/json', 'content-length': '50' };
    const stuck = request({ hostname, port, method: 'POST', path: '/api/binders', headers, agent: false });
    stuck.on('error', () => {}).write('{"name":');
    await setTimeout(100);
    assert.equal(await rename(mina, 'Whole'), 'Whole');
    stuck.destroy();
  });
});
