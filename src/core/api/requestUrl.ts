import { API_URL } from '@/core/config';
import { createRefusedRequestError } from './ApiError';

export type ApiParams = Record<string, unknown>;

function toParamText(value: unknown): string {
  if (typeof value === 'string') return value;
  if (typeof value === 'number' || typeof value === 'boolean' || typeof value === 'bigint') return String(value);
  if (value instanceof Date) return value.toISOString();
  return JSON.stringify(value) ?? '';
}

const isGiven = (value: unknown) => value !== undefined && value !== null && value !== '';

/** Leaves out what has no value; a list gives one parameter for each of its elements. */
function appendParams(url: URL, params: ApiParams) {
  for (const [name, value] of Object.entries(params)) {
    const values: unknown[] = Array.isArray(value) ? value : [value];
    for (const item of values.filter(isGiven)) url.searchParams.append(name, toParamText(item));
  }
}

/**
 * Builds the address of a request; a leading "/" of the path makes no difference. Fails with a 404 when the path leads
 * out of the API: the user's cookie must not follow it.
 */
export function buildUrl(path: string, params: ApiParams = {}, method?: string): URL {
  if (!API_URL) throw new Error('The build names no service: its "apiUrl" is missing');
  const base = new URL(API_URL.endsWith('/') ? API_URL : `${API_URL}/`);
  const url = new URL(path.replace(/^\//, ''), base);
  if (url.origin !== base.origin || !url.pathname.startsWith(base.pathname)) throw createRefusedRequestError(method);
  appendParams(url, params);
  return url;
}
