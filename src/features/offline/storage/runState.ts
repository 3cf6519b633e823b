/*
 * Keeps one row for each scope and user that tells how its run stands. Starting a run creates the
 * row or takes over the old one; completing and stopping only update it, so without an earlier
 * start they change nothing.
 */
import type { SqliteTransaction } from '@/core/database/serialQueue';
import type { SqlReader } from '@/features/sync/store/views';
import { OF_SCOPE, type ScopeKey, scopeParams } from './scopes';

/** How the last run of a scope stands. */
export type RunState = {
  /**
   * A run that is cut off before it writes its end leaves 'running' here until the next write.
   */
  status: 'running' | 'idle' | 'paused' | 'failed';
  /** Later starts, pauses and failures leave it as it is. */
  lastCompletedAt: number | null;
  /**
   * Set when a run stops and cleared when one completes.
   */
  retryAt: number | null;
};

/**
 * Gives undefined for a scope that has never been started.
 */
export async function readRunState(reader: SqlReader, key: ScopeKey): Promise<RunState | undefined> {
  const [state] = await reader.getAllAsync<RunState>(
    `SELECT status, last_completed_at AS lastCompletedAt, retry_at AS retryAt FROM offline_sync_state WHERE ${OF_SCOPE}`,
    scopeParams(key),
  );
  return state;
}

/** Leaves the retry time, which the run reads next. */
export const writeStarted = (transaction: SqliteTransaction, key: ScopeKey, now: number) =>
  transaction.runAsync(
    `INSERT INTO offline_sync_state (scope, user_id, status, last_started_at, updated_at)
     VALUES ($scope, $userId, 'running', $now, $now)
     ON CONFLICT DO UPDATE SET status = 'running', last_started_at = $now, last_error = NULL, updated_at = $now`,
    { ...scopeParams(key), $now: now },
  );

export const writeCompleted = (transaction: SqliteTransaction, key: ScopeKey, now: number) =>
  transaction.runAsync(
    `UPDATE offline_sync_state
     SET status = 'idle', last_completed_at = $now, last_error = NULL, retry_at = NULL, updated_at = $now
     WHERE ${OF_SCOPE}`,
    { ...scopeParams(key), $now: now },
  );

/**
 * The message goes to `last_error`, which the next start or completion clears.
 */
export type Stop = { status: 'paused' | 'failed'; message: string; retryAt: number | null };

export const writeStopped = (transaction: SqliteTransaction, key: ScopeKey, stop: Stop, now: number) =>
  transaction.runAsync(
    `UPDATE offline_sync_state
     SET status = $status, last_failed_at = $now, last_error = $message, retry_at = $retryAt, updated_at = $now
     WHERE ${OF_SCOPE}`,
    { ...scopeParams(key), $status: stop.status, $message: stop.message, $retryAt: stop.retryAt, $now: now },
  );
