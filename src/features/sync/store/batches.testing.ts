import { openOfflineDatabase } from '@/core/database/offlineDatabase';
import type { CollectionSyncBatch, CollectionSyncEntry } from '@/domain/records/collection';
import type { Photocard } from '@/domain/records/photocards';
import { openDatabaseFile } from '@/platform/database';

/** A new, empty database. */
export const openTestDatabase = () => openOfflineDatabase(openDatabaseFile);

/** One copy of a card under "have", sorted by its id. */
export const entry = (
  photocardId: string,
  changes: Partial<CollectionSyncEntry> = {},
  card: object = {},
): CollectionSyncEntry => ({
  photocardId,
  status: 'have',
  quantity: 1,
  createdAt: '2026-01-01T00:00:00.000Z',
  orderKey: [photocardId],
  photocard: {
    id: photocardId,
    albums: [],
    artists: [],
    members: [],
    versions: [],
    pobs: [],
    ...card,
  } as unknown as Photocard,
  ...changes,
});

/** The last batch of a complete view. A text stands for the plain entry of that id. */
export const batch = (
  entries: (string | CollectionSyncEntry)[],
  changes: Partial<CollectionSyncBatch> = {},
): CollectionSyncBatch => ({
  entries: entries.map((item) => (typeof item === 'string' ? entry(item) : item)),
  generation: 'first',
  cursor: 'cursor',
  hasMore: false,
  hasNextPage: false,
  total: entries.length,
  revision: '1',
  ...changes,
});
