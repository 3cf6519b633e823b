/**
 * Holds the steps that bring the offline database from one schema version to the next, and picks
 * those that a given file still needs. It only returns SQL; `initializeOfflineDatabase` runs it in
 * a transaction and then stores this number as the file's `user_version`. The number must
 * therefore equal the version of the last step: were it higher, files would be marked as having a
 * layout they never got, and were it lower, the newest step would not be picked. Versions 3 to 6
 * have no step, so a file at any of them goes on with step 7, just as one at version 2 does.
 */
export const OFFLINE_SCHEMA_VERSION = 13;

/** Files on people's devices have gone through these steps: add one for a change, never edit one. */
const MIGRATIONS: { version: number; statements: string[] }[] = [
  {
    version: 1,
    statements: [
      `CREATE TABLE IF NOT EXISTS offline_sync_state (
        scope TEXT PRIMARY KEY NOT NULL,
        status TEXT NOT NULL,
        last_started_at INTEGER,
        last_completed_at INTEGER,
        last_failed_at INTEGER,
        last_error TEXT,
        updated_at INTEGER NOT NULL
      )`,
      `CREATE TABLE IF NOT EXISTS offline_photocards (
        photocard_id TEXT PRIMARY KEY NOT NULL,
        payload_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL
      )`,
      `CREATE TABLE IF NOT EXISTS offline_binders (
        binder_id TEXT PRIMARY KEY NOT NULL,
        user_id TEXT NOT NULL,
        payload_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL
      )`,
      `CREATE TABLE IF NOT EXISTS offline_binder_pages (
        page_id TEXT PRIMARY KEY NOT NULL,
        binder_id TEXT NOT NULL,
        position INTEGER NOT NULL,
        payload_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL
      )`,
      `CREATE TABLE IF NOT EXISTS offline_binder_slots (
        page_id TEXT NOT NULL,
        slot_index INTEGER NOT NULL,
        binder_id TEXT NOT NULL,
        photocard_id TEXT,
        payload_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (page_id, slot_index)
      )`,
      `CREATE TABLE IF NOT EXISTS offline_images (
        cache_key TEXT PRIMARY KEY NOT NULL,
        entity_id TEXT,
        variant TEXT NOT NULL,
        source_url TEXT NOT NULL,
        relative_path TEXT NOT NULL,
        absolute_path TEXT NOT NULL,
        downloaded_at INTEGER NOT NULL,
        last_accessed_at INTEGER
      )`,
      'CREATE INDEX IF NOT EXISTS idx_offline_binder_pages_binder_id ON offline_binder_pages (binder_id, position)',
      'CREATE INDEX IF NOT EXISTS idx_offline_binder_slots_binder_id ON offline_binder_slots (binder_id, page_id)',
      'CREATE INDEX IF NOT EXISTS idx_offline_images_cache_key ON offline_images (cache_key)',
    ],
  },
  {
    version: 2,
    statements: [
      'DROP TABLE IF EXISTS offline_sync_state',
      `CREATE TABLE IF NOT EXISTS offline_sync_state (
        scope TEXT NOT NULL,
        user_id TEXT NOT NULL,
        status TEXT NOT NULL,
        last_started_at INTEGER,
        last_completed_at INTEGER,
        last_failed_at INTEGER,
        last_error TEXT,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (scope, user_id)
      )`,
      'CREATE INDEX IF NOT EXISTS idx_offline_sync_state_user_scope ON offline_sync_state (user_id, scope)',
    ],
  },
  {
    version: 7,
    statements: ['CREATE TABLE IF NOT EXISTS offline_image_deletions (absolute_path TEXT PRIMARY KEY NOT NULL)'],
  },
  {
    version: 8,
    statements: [
      `CREATE TABLE IF NOT EXISTS offline_sync_checkpoints (
        scope TEXT NOT NULL,
        user_id TEXT NOT NULL,
        generation TEXT NOT NULL,
        status TEXT NOT NULL,
        binders_json TEXT NOT NULL,
        photocards_json TEXT NOT NULL,
        image_total INTEGER NOT NULL DEFAULT 0,
        image_completed INTEGER NOT NULL DEFAULT 0,
        retry_at INTEGER,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (scope, user_id, generation)
      )`,
      `CREATE TABLE IF NOT EXISTS offline_sync_checkpoint_images (
        scope TEXT NOT NULL,
        user_id TEXT NOT NULL,
        generation TEXT NOT NULL,
        cache_key TEXT NOT NULL,
        source_url TEXT NOT NULL,
        relative_path TEXT NOT NULL,
        absolute_path TEXT NOT NULL,
        downloaded_at INTEGER NOT NULL,
        PRIMARY KEY (scope, user_id, generation, cache_key),
        FOREIGN KEY (scope, user_id, generation)
          REFERENCES offline_sync_checkpoints (scope, user_id, generation) ON DELETE CASCADE
      )`,
      `CREATE INDEX IF NOT EXISTS idx_offline_sync_checkpoints_user
        ON offline_sync_checkpoints (user_id, scope, status, updated_at DESC)`,
      `CREATE INDEX IF NOT EXISTS idx_offline_sync_checkpoint_images_path
        ON offline_sync_checkpoint_images (absolute_path)`,
    ],
  },
  { version: 9, statements: ['ALTER TABLE offline_sync_state ADD COLUMN retry_at INTEGER'] },
  {
    version: 10,
    statements: [
      'DROP TABLE IF EXISTS offline_user_collection_entries',
      'DROP TABLE IF EXISTS offline_collection_filters',
    ],
  },
  {
    // The user joins the key of every binder table. SQLite can't change a key, so the tables are copied.
    version: 11,
    statements: [
      'DROP INDEX IF EXISTS idx_offline_binder_pages_binder_id',
      'DROP INDEX IF EXISTS idx_offline_binder_slots_binder_id',
      'ALTER TABLE offline_binders RENAME TO offline_binders_v10',
      'ALTER TABLE offline_binder_pages RENAME TO offline_binder_pages_v10',
      'ALTER TABLE offline_binder_slots RENAME TO offline_binder_slots_v10',
      `CREATE TABLE offline_binders (
        binder_id TEXT NOT NULL,
        user_id TEXT NOT NULL,
        payload_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (binder_id, user_id)
      )`,
      `INSERT INTO offline_binders (binder_id, user_id, payload_json, updated_at)
        SELECT binder_id, user_id, payload_json, updated_at FROM offline_binders_v10`,
      `CREATE TABLE offline_binder_pages (
        page_id TEXT NOT NULL,
        binder_id TEXT NOT NULL,
        user_id TEXT NOT NULL,
        position INTEGER NOT NULL,
        payload_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (page_id, user_id)
      )`,
      `INSERT INTO offline_binder_pages (page_id, binder_id, user_id, position, payload_json, updated_at)
        SELECT page.page_id, page.binder_id, binder.user_id, page.position, page.payload_json, page.updated_at
        FROM offline_binder_pages_v10 AS page
        JOIN offline_binders_v10 AS binder ON binder.binder_id = page.binder_id`,
      `CREATE TABLE offline_binder_slots (
        page_id TEXT NOT NULL,
        slot_index INTEGER NOT NULL,
        binder_id TEXT NOT NULL,
        user_id TEXT NOT NULL,
        photocard_id TEXT,
        payload_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (page_id, slot_index, user_id)
      )`,
      `INSERT INTO offline_binder_slots (page_id, slot_index, binder_id, user_id, photocard_id, payload_json, updated_at)
        SELECT slot.page_id, slot.slot_index, slot.binder_id, binder.user_id, slot.photocard_id, slot.payload_json,
          slot.updated_at
        FROM offline_binder_slots_v10 AS slot
        JOIN offline_binder_pages_v10 AS page ON page.page_id = slot.page_id AND page.binder_id = slot.binder_id
        JOIN offline_binders_v10 AS binder ON binder.binder_id = slot.binder_id`,
      'DROP TABLE offline_binder_slots_v10',
      'DROP TABLE offline_binder_pages_v10',
      'DROP TABLE offline_binders_v10',
      `CREATE INDEX IF NOT EXISTS idx_offline_binder_pages_binder_id
        ON offline_binder_pages (user_id, binder_id, position)`,
      `CREATE INDEX IF NOT EXISTS idx_offline_binder_slots_binder_id
        ON offline_binder_slots (user_id, binder_id, page_id)`,
    ],
  },
  {
    version: 12,
    statements: ["ALTER TABLE offline_sync_checkpoints ADD COLUMN missing_images_json TEXT NOT NULL DEFAULT '[]'"],
  },
  {
    version: 13,
    statements: ['CREATE INDEX IF NOT EXISTS idx_offline_images_path ON offline_images (absolute_path)'],
  },
];

/** The statements that lead from one version of the schema to another, in order. */
export function getOfflineMigrationStatements(fromVersion = 0, toVersion = OFFLINE_SCHEMA_VERSION): string[] {
  // This check comes first, so a target beyond the known steps is named as unknown even when the
  // start is wrong as well: 20 to 14 fails here and not as an invalid range. Without it, a request
  // for version 14 would quietly return the statements up to 13, and the caller could mark the
  // file with a version whose changes it lacks. A target below the newest version is fine, which
  // lets the tests build files as they were at an earlier version.
  if (toVersion > OFFLINE_SCHEMA_VERSION) throw new Error(`Unknown offline schema version: ${toVersion}`);
  // Steps lead forward and nothing here can undo one, so a start above the target is an error.
  // Equal versions pass and give an empty list, as 13 to 13 does. Together with the check above
  // this also bounds the start: 14 with the default target fails as "14 -> 13". Callers that may
  // meet a file of a later version have to compare first, as `initializeOfflineDatabase` does by
  // returning early.
  if (fromVersion < 0 || fromVersion > toVersion) {
    throw new Error(`Invalid offline migration range: ${fromVersion} -> ${toVersion}`);
  }
  // The start is exclusive, because the file already has that step, and the target is inclusive.
  // From 5 to 8 this picks steps 7 and 8, which makes 1 + 4 = 5 statements; from 0 to 5 it picks
  // steps 1 and 2, 9 + 3 = 12. Nothing sorts the steps, so `MIGRATIONS` must stay in ascending
  // order: step 9 alters a table that step 2 creates, and step 12 one that step 8 creates. The
  // result is one flat list without a trace of where a step ends, so the caller runs it as a whole
  // and stores just the target version.
  return MIGRATIONS.filter(({ version }) => version > fromVersion && version <= toVersion).flatMap(
    ({ statements }) => statements,
  );
}
