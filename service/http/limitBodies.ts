import { createMiddleware } from 'hono/factory';
import { ServiceError } from './ServiceError';

const MEGABYTE = 1024 * 1024;

/** Uploads get well over the 5 MB of a picture, so that one which is somewhat too large gets their own answer. */
const getLimit = (path: string) => (path === '/api/upload' ? 10 : 1) * MEGABYTE;

const tooLarge = (limit: number) =>
  new ServiceError(413, `The request is larger than ${limit / MEGABYTE} MB`, { code: 'PAYLOAD_TOO_LARGE' });

/**
 * Refuses a body that is too large without holding it in memory. Hono's own `bodyLimit` leaves bodies half read,
 * which breaks the next request on the same connection.
 */
export const limitBodies = createMiddleware(async (c, next) => {
  const limit = getLimit(c.req.path);
  if (Number(c.req.header('Content-Length')) > limit) throw tooLarge(limit);
  if (c.req.header('Transfer-Encoding') && c.req.raw.body) {
    const body = await readWithin(limit, c.req.raw.body);
    c.req.raw = new Request(c.req.raw, { method: c.req.method, body });
  }
  await next();
});

async function readWithin(limit: number, body: ReadableStream<Uint8Array>) {
  const chunks: Uint8Array[] = [];
  let size = 0;
  for await (const chunk of body) {
    size += chunk.length;
    if (size <= limit) chunks.push(chunk);
  }
  if (size > limit) throw tooLarge(limit);
  return Buffer.concat(chunks);
}
