/*
 * Works out one batch for a device's copy of a view and returns it with a cursor that records the
 * progress. The state in the cursor says up to which place the view is loaded, up to which it is
 * wanted and which revision the device knows. `takeBatch` fills the batch from that, and
 * `toEntries` adds the photocards and order keys. The device sends the new cursor back until
 * `hasMore` is false.
 */
import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import { collectionSyncOrderKey } from '@/domain/collection/orderKey';
import type { CollectionSyncBatch, CollectionSyncEntry } from '@/domain/records/collection';
import type { collectionSyncRequestSchema } from '@/domain/schemas/collectionSync';
import type { Database } from '../../../database/Database';
import { encodeCursor } from '../../../http/cursor';
import type { Reader } from '../../../http/reader';
import { readPhotocards } from '../../photocards/readPhotocards';
import { readFilterOptions } from '../filterOptions';
import { CollectionView, type ViewRow } from './CollectionView';
import { END, getSyncHead, readSyncState, START, type SyncHead, type SyncState } from './syncState';

const BATCH_SIZE = 60;
const PAGE_SIZE = 120;

type SyncRequest = z.output<typeof collectionSyncRequestSchema>;

/** The next batch that brings a device's copy of one view of the reader's collection up to date. Within `write`. */
export function syncCollection(database: Database, reader: Reader, request: SyncRequest): CollectionSyncBatch {
  const { userId } = reader;
  const { action, filters } = request;
  const view = new CollectionView(database, userId, filters);
  const head = getSyncHead(database, userId, filters);
  const known = readSyncState(request.cursor, head);

  // A device repeats its action with every batch, so "rebuild" and "next" begin something only when nothing is under way.
  const reset = !known || (action === 'rebuild' && !known.isRebuilding);
  // A rebuild keeps the old goal, so a device that had loaded two pages gets as far again. Without
  // a usable cursor the goal is the first page.
  const state = reset ? beginGeneration(head, known?.wanted ?? view.advance(START, PAGE_SIZE)) : { ...known };
  if (action === 'next' && state.loaded === state.wanted) state.wanted = view.advance(state.loaded, PAGE_SIZE);
  // With nothing behind it the goal becomes `END`. Cards that later join at the tail then lie in
  // the loaded part and arrive as changes.
  if (!view.hasEntriesAfter(state.wanted)) state.wanted = END;

  const { rows, revision, loaded } = takeBatch(view, state, head);
  const hasMore = revision !== head.revision || loaded !== state.wanted;
  const hasNewOptions = reset || state.revision !== head.revision;
  const held = rows.filter(({ quantity }) => quantity > 0);
  return {
    entries: toEntries(database, reader, held, filters.sort),
    removedIds: rows.filter(({ quantity }) => quantity === 0).map(({ photocardId }) => photocardId),
    reset,
    generation: state.generation,
    cursor: encodeCursor({ ...state, revision, loaded, isRebuilding: state.isRebuilding && hasMore }),
    hasMore,
    hasNextPage: state.wanted !== END,
    total: view.count(),
    // Of the whole status, so that a filtered view still offers the other choices.
    filters: hasNewOptions ? readFilterOptions(database, reader, { userId, status: filters.status }) : undefined,
    revision: String(revision),
  };
}

const beginGeneration = (head: SyncHead, wanted: string): SyncState => ({
  ...head,
  generation: randomUUID(),
  loaded: START,
  wanted,
  isRebuilding: true,
});

/** Changes of the loaded part go first: only then does one revision hold for it and for the entries that join it. */
function takeBatch(view: CollectionView, state: SyncState, head: SyncHead) {
  // One row more than fits is read, to tell whether changes are left over.
  const changes = view.readChanges(state.revision, state.loaded, BATCH_SIZE + 1);
  if (changes.length > BATCH_SIZE) {
    const rows = changes.slice(0, BATCH_SIZE);
    // The revision advances only as far as the last row sent, so the next request goes on right
    // after it. No new entries may join yet, and `loaded` stays.
    return { rows, revision: rows.at(-1)?.revision ?? state.revision, loaded: state.loaded };
  }

  const room = BATCH_SIZE - changes.length;
  // With 10 changes there is room for 50 entries, so 51 are read. If 51 come, 50 are sent and
  // `loaded` is the key of the 50th; if fewer come, the goal is reached. With no room, `loaded`
  // stays where it was.
  const outstanding = view.read(state.loaded, state.wanted, room + 1);
  const added = outstanding.slice(0, room);
  const loaded = outstanding.length > room ? (added.at(-1)?.sortKey ?? state.loaded) : state.wanted;
  return { rows: [...changes, ...added], revision: head.revision, loaded };
}

function toEntries(database: Database, reader: Reader, rows: ViewRow[], sort: string): CollectionSyncEntry[] {
  const ids = rows.map(({ photocardId }) => photocardId);
  // Looked up by id, so the entries keep the order of `rows` whatever order the photocards are
  // read in.
  const photocards = new Map(readPhotocards(database, reader, ids).map((photocard) => [photocard.id, photocard]));
  return rows.flatMap(({ photocardId, status, quantity, createdAt }) => {
    const photocard = photocards.get(photocardId);
    if (!photocard) return [];
    const entry = { photocardId, status, quantity, createdAt, photocard };
    return { ...entry, orderKey: collectionSyncOrderKey(entry, sort) };
  });
}
