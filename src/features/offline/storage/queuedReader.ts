import type { OfflineDatabase } from '@/core/database/offlineDatabase';
import { runSerializedSqlite } from '@/core/database/serialQueue';
import type { SqlReader } from '@/features/sync/store/views';

/** Each statement takes a turn of its own, so that a long read, or its look at the files, holds nobody up. */
export const createQueuedReader = (db: OfflineDatabase): SqlReader => ({
  getAllAsync: (sql, params) => runSerializedSqlite(db, () => db.getAllAsync(sql, params)),
});
