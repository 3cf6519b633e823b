import { createRefusedRequestError } from '@/core/api/ApiError';

/**
 * Makes a value fit to stand between two "/" of a REST path; usual ids come out unchanged. Ids come from links and push
 * messages, so every inserted value passes here. Fails with a 404 for "", "." and "..", which would name another path.
 */
export function pathSegment(value: string | number): string {
  const text = String(value);
  if (text === '' || text === '.' || text === '..') throw createRefusedRequestError();
  return encodeURIComponent(text);
}
