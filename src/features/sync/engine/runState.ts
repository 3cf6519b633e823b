import type { CollectionSyncBatch } from '@/domain/records/collection';
import type { CollectionSyncProgress } from '../store/views';

export type SyncAction = 'refresh' | 'next' | 'rebuild';

/** The request that a run sends next. */
export type RunState = {
  action: SyncAction;
  cursor?: string;
  /** A page was asked for, but an interrupted transfer has to end first. */
  owesNextPage?: boolean;
};

export function initialRunState(wanted: SyncAction, stored: CollectionSyncProgress | undefined): RunState {
  if (!stored) return { action: wanted === 'next' ? 'refresh' : wanted };
  if (wanted === 'next' && stored.hasMore) return { action: 'refresh', cursor: stored.cursor, owesNextPage: true };
  return { action: wanted, cursor: stored.cursor };
}

/** Nothing when the run is done. */
export function followingRunState(state: RunState, { hasMore, cursor }: CollectionSyncBatch): RunState | undefined {
  if (hasMore) return { ...state, cursor };
  return state.owesNextPage ? { action: 'next', cursor } : undefined;
}
