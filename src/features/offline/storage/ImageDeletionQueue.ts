import type { OfflineDatabase } from '@/core/database/offlineDatabase';
import { runSerializedSqlite, type SqliteTransaction } from '@/core/database/serialQueue';
import type { SqlParams } from '@/platform/database/types';

const PAGE_SIZE = 256;
const FILES_PER_STEP = 4;

const isReferenced = (path: string) =>
  `(EXISTS (SELECT 1 FROM offline_images AS image WHERE image.absolute_path = ${path})
    OR EXISTS (SELECT 1 FROM offline_sync_checkpoint_images AS image WHERE image.absolute_path = ${path}))`;

const AMONG_PATHS = 'absolute_path IN (SELECT value FROM json_each($paths))';

/** Queues those of the files that no row of any account names. Call it after their rows are gone. */
export async function queueUnreferencedImages(transaction: SqliteTransaction, paths: readonly string[]): Promise<void> {
  if (paths.length === 0) return;
  await transaction.runAsync(
    `INSERT OR IGNORE INTO offline_image_deletions (absolute_path)
     SELECT value FROM json_each($paths) WHERE value <> '' AND NOT ${isReferenced('value')}`,
    { $paths: JSON.stringify(paths) },
  );
}

/**
 * Files can't join a transaction, so a transaction queues their paths and this deletes them afterwards. A file that
 * can't be deleted stays queued for the next time; one that a row names again is spared.
 */
export class ImageDeletionQueue {
  private imageCleanup: Promise<void> | undefined;
  private imageCleanupRequested = false;

  constructor(
    private readonly db: OfflineDatabase,
    private readonly deleteFile: (path: string) => Promise<void>,
  ) {}

  /** Resolves once all that is queued now has been tried. */
  retryImageDeletions(): Promise<void> {
    this.imageCleanupRequested = true;
    return (this.imageCleanup ??= this.drainImageDeletions());
  }

  private async drainImageDeletions(): Promise<void> {
    try {
      while (this.imageCleanupRequested) {
        this.imageCleanupRequested = false;
        for (let page = await this.readPage(''); page.length > 0; page = await this.readPage(page.at(-1)!)) {
          await this.deleteImageBatch(page).catch(() => {});
        }
      }
    } finally {
      this.imageCleanup = undefined;
    }
  }

  private readPage(after: string): Promise<string[]> {
    return this.readPaths(`absolute_path > $after ORDER BY absolute_path LIMIT ${PAGE_SIZE}`, { $after: after });
  }

  private async deleteImageBatch(paths: string[]): Promise<void> {
    const deleted: string[] = [];
    for (let start = 0; start < paths.length; start += FILES_PER_STEP) {
      // Asked at the last moment, since a run may take a file up again at any time.
      const unused = await this.readPaths(`${AMONG_PATHS} AND NOT ${isReferenced('queued.absolute_path')}`, {
        $paths: JSON.stringify(paths.slice(start, start + FILES_PER_STEP)),
      });
      await Promise.allSettled(unused.map((path) => this.deleteFile(path).then(() => deleted.push(path))));
    }
    // The rows are asked again: a file that was spared a moment ago may have lost its last one since.
    await runSerializedSqlite(this.db, () =>
      this.db.runAsync(
        `DELETE FROM offline_image_deletions AS queued WHERE ${AMONG_PATHS}
           AND (absolute_path IN (SELECT value FROM json_each($deleted)) OR ${isReferenced('queued.absolute_path')})`,
        { $paths: JSON.stringify(paths), $deleted: JSON.stringify(deleted) },
      ),
    );
  }

  private async readPaths(condition: string, params: SqlParams): Promise<string[]> {
    const rows = await runSerializedSqlite(this.db, () =>
      this.db.getAllAsync<{ path: string }>(
        `SELECT absolute_path AS path FROM offline_image_deletions AS queued WHERE ${condition}`,
        params,
      ),
    );
    return rows.map(({ path }) => path);
  }
}
