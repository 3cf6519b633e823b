import type { DehydratedState, Query, QueryKey } from '@tanstack/react-query';
import type { PersistedClient } from '@tanstack/react-query-persist-client';
import { queryKeysV3 } from './keys';

/** What of an account's cache survives a restart: a few small families, so that the snapshot is quick to read. */

const QUERY_CACHE_MAX_PERSISTED_QUERIES = 45;
/** Counted in characters of the JSON text, which is close enough and costs nothing. */
const QUERY_CACHE_MAX_PERSISTED_BYTES = 350_000;
const MAX_QUERY_LENGTH = 85_000;

const persistedKeys: readonly QueryKey[] = [
  ['notifications', 'preferences'],
  queryKeysV3.appVersion.mobilePolicy(),
  queryKeysV3.members.birthdaysRoot(),
  queryKeysV3.search.suggestions(),
  ['photocards', 'detail'],
];

const excludedWords = new Set<unknown>(['infinite', 'carousel', 'by-context', 'by-context-v3']);

type DehydratedQuery = DehydratedState['queries'][number];

function fitsSnapshot(data: unknown): boolean {
  try {
    return JSON.stringify(data ?? null).length <= MAX_QUERY_LENGTH;
  } catch {
    return false;
  }
}

const measured = new WeakMap<object, boolean>();

/** The cache asks at every change about every query, and its data never changes in place: it is measured once. */
function fitsSnapshotOnce(data: unknown): boolean {
  if (typeof data !== 'object' || data === null) return fitsSnapshot(data);
  const fits = measured.get(data) ?? fitsSnapshot(data);
  measured.set(data, fits);
  return fits;
}

/** Whether a query goes into the snapshot. */
export function shouldDehydrateQuery({ queryKey, state }: Pick<Query, 'queryKey' | 'state'>): boolean {
  return (
    state.status === 'success' &&
    persistedKeys.some((prefix) => prefix.every((element, index) => element === queryKey[index])) &&
    !queryKey.some((element) => excludedWords.has(element)) &&
    fitsSnapshotOnce(state.data)
  );
}

function sortNewestFirst(queries: readonly DehydratedQuery[]): DehydratedQuery[] {
  return [...queries].sort((a, b) => b.state.dataUpdatedAt - a.state.dataUpdatedAt);
}

function withQueries(snapshot: PersistedClient, queries: DehydratedQuery[]): PersistedClient {
  return { ...snapshot, clientState: { mutations: [], queries } };
}

/** The text to store: the newest queries, as many as there is room for. */
export function serializePersistedClient(snapshot: PersistedClient): string {
  let length = JSON.stringify(withQueries(snapshot, [])).length;
  const kept: DehydratedQuery[] = [];
  for (const query of sortNewestFirst(snapshot.clientState.queries).slice(0, QUERY_CACHE_MAX_PERSISTED_QUERIES)) {
    length += JSON.stringify(query).length + (kept.length > 0 ? 1 : 0);
    if (length > QUERY_CACHE_MAX_PERSISTED_BYTES) break;
    kept.push(query);
  }
  return JSON.stringify(withQueries(snapshot, kept));
}

/** After a failed write: first the newer half, then an empty snapshot, then nothing until the next change. */
export function recoverPersistedClientAfterWriteFailure(failure: {
  persistedClient: PersistedClient;
  errorCount: number;
}): PersistedClient | undefined {
  const { persistedClient, errorCount } = failure;
  if (errorCount > 2) return undefined;
  const { queries } = persistedClient.clientState;
  return withQueries(
    persistedClient,
    errorCount === 1 ? sortNewestFirst(queries).slice(0, Math.floor(queries.length / 2)) : [],
  );
}
