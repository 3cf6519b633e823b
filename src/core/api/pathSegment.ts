import { createRefusedRequestError } from './ApiError';

/** What would name another path, and half of a surrogate pair, for which there is no encoding. */
const NO_ID = /^\.{0,2}$|[\uD800-\uDFFF]/u;

/**
 * Makes a value fit to stand between two "/" of a REST path; usual ids come out unchanged. Ids come from links and push
 * messages, so every inserted value passes here. Fails with a 404 for texts that can't be an id, such as "" and "..".
 */
export function pathSegment(value: string | number): string {
  const text = String(value);
  if (NO_ID.test(text)) throw createRefusedRequestError();
  return encodeURIComponent(text);
}
