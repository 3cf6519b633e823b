/*
 * Downloads from a small local HTTP server through the app's own file module, to see what is left
 * on disk after success, refusal, a broken connection and an abort. The path chooses the server's
 * behaviour, and the same name makes up the target file, so the tests don't touch each other's
 * files.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type * as Files from '@/platform/files';
import { network, networkModules } from './network';

Object.assign(globalThis.expo.modules, networkModules);
/**
 * Required and not imported, since imports run first and the native modules must be in place when
 * this one loads.
 */
const { files } = require<typeof Files>('@/platform/files');

const PICTURE = Buffer.from([0x89, 0x50, 0x00, 0xff]);

const server = createServer(({ url }, answer) => {
  // Without kept-alive sockets, nothing idle holds the server open after `close`.
  answer.setHeader('Connection', 'close');
  if (url === '/whole') answer.end(PICTURE);
  else if (url === '/unanswered') return;
  else if (url === '/refused') answer.writeHead(429, { 'Retry-After': '30' }).end('Too many requests');
  else answer.writeHead(200, { 'Content-Length': 100 }).write(PICTURE, () => answer.destroy());
});

// Port 0 lets the system pick a free one, which `download` reads from the server.
beforeAll(() => once(server.listen(0, '127.0.0.1'), 'listening'));
afterAll(() => void server.close());

const toFile = (name: string) => `${files.documentFolder}pictures/${name}.png`;
const download = (name: string, signal?: AbortSignal) =>
  files.download(`http://127.0.0.1:${(server.address() as AddressInfo).port}/${name}`, toFile(name), signal);

test('a picture is stored in a new folder, and fetched without the session', async () => {
  expect(await download('whole')).toMatchObject({ status: 200 });
  expect(await files.getSize(toFile('whole'))).toBe(PICTURE.length);
  // The list is never cleared in this file, so this exact match relies on the test being the first
  // to download.
  expect(network.requests).toEqual([{ path: '/whole', credentials: 'omit', cookie: undefined }]);
});

test('a refusal tells when to ask again, and leaves no file', async () => {
  expect(await download('refused')).toMatchObject({ status: 429, headers: { 'retry-after': '30' } });
  expect(await files.getSize(toFile('refused'))).toBeNull();
});

test('a connection that breaks in the middle fails the download, and leaves no file', async () => {
  await expect(download('broken')).rejects.toThrow(/fetch failed/);
  expect(await files.getSize(toFile('broken'))).toBeNull();
});

test('a signal ends a download that is never answered', async () => {
  const controller = new AbortController();
  const outcome = download('unanswered', controller.signal);
  // The abort must come after the request has arrived, or it would end a download that was never
  // sent.
  await once(server, 'request');
  controller.abort();
  await expect(outcome).rejects.toThrow(/fetch failed/);
});
