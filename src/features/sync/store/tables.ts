/**
 * A view is one filtered list of an account's collection. Its memberships say which cards it holds, for each
 * generation: the active one is read while a rebuild fills the staging one. The cards themselves are the sources,
 * stored once for all views.
 */
export const CREATE_TABLES = `
  CREATE TABLE IF NOT EXISTS collection_sync_sources (
    account_id TEXT NOT NULL,
    photocard_id TEXT NOT NULL,
    status TEXT NOT NULL,
    payload_json TEXT NOT NULL,
    updated_at INTEGER NOT NULL,
    PRIMARY KEY (account_id, photocard_id, status)
  );
  CREATE TABLE IF NOT EXISTS collection_sync_views (
    account_id TEXT NOT NULL,
    view_key TEXT NOT NULL,
    filters_json TEXT NOT NULL,
    active_generation TEXT,
    active_cursor TEXT,
    active_has_more INTEGER NOT NULL DEFAULT 0,
    active_has_next_page INTEGER NOT NULL DEFAULT 0,
    active_total INTEGER NOT NULL DEFAULT 0,
    active_filters_json TEXT,
    staging_generation TEXT,
    staging_cursor TEXT,
    staging_has_more INTEGER NOT NULL DEFAULT 0,
    staging_has_next_page INTEGER NOT NULL DEFAULT 0,
    staging_total INTEGER NOT NULL DEFAULT 0,
    staging_filters_json TEXT,
    updated_at INTEGER NOT NULL,
    PRIMARY KEY (account_id, view_key)
  );
  CREATE TABLE IF NOT EXISTS collection_sync_memberships (
    account_id TEXT NOT NULL,
    view_key TEXT NOT NULL,
    generation TEXT NOT NULL,
    photocard_id TEXT NOT NULL,
    status TEXT NOT NULL,
    order_key_json TEXT NOT NULL,
    PRIMARY KEY (account_id, view_key, generation, photocard_id, status)
  );
  CREATE INDEX IF NOT EXISTS idx_collection_sync_sources_account
    ON collection_sync_sources (account_id, photocard_id);
  CREATE INDEX IF NOT EXISTS idx_collection_sync_memberships_view
    ON collection_sync_memberships (account_id, view_key, generation);
  CREATE INDEX IF NOT EXISTS idx_collection_sync_memberships_photocard
    ON collection_sync_memberships (account_id, photocard_id, status);
  CREATE TABLE IF NOT EXISTS collection_sync_dirty_accounts (
    account_id TEXT NOT NULL,
    status TEXT NOT NULL,
    updated_at INTEGER NOT NULL,
    PRIMARY KEY (account_id, status)
  );
  CREATE TABLE IF NOT EXISTS collection_sync_revisions (
    account_id TEXT NOT NULL,
    view_key TEXT NOT NULL,
    revision TEXT NOT NULL,
    PRIMARY KEY (account_id, view_key)
  );
  CREATE INDEX IF NOT EXISTS idx_collection_sync_revisions_account ON collection_sync_revisions (account_id);
`;

/**
 * The same five tables that CREATE_TABLES creates. The list is kept by hand, so a table added or
 * renamed there has to be changed here too. No table refers to another by a foreign key, so SQLite
 * sets no order for emptying or dropping them.
 */
export const TABLE_NAMES = [
  'collection_sync_memberships',
  'collection_sync_views',
  'collection_sync_sources',
  'collection_sync_dirty_accounts',
  'collection_sync_revisions',
];

/**
 * The values double as column prefixes: statements are built from them, as in `${side}_total`, so
 * they must match the column names in CREATE_TABLES exactly.
 */
export type ViewSide = 'active' | 'staging';

/**
 * Two sets of six columns, one for each side, such as active_cursor and staging_cursor. A side
 * whose generation is null holds no list. Flags arrive as the numbers 0 and 1, since SQLite has no
 * boolean type, and have to be compared before they serve as booleans. The total is the count sent
 * with the batch, which can be higher than the number of memberships stored so far.
 */
export type ViewRow = Record<`${ViewSide}_${'generation' | 'cursor' | 'filters_json'}`, string | null> &
  Record<`${ViewSide}_${'has_more' | 'has_next_page' | 'total'}`, number> & { updated_at: number };
