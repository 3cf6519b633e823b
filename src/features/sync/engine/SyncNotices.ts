/** The quiet time before listeners are told. */
export const COLLECTION_SYNC_INVALIDATION_DEBOUNCE_MS = 250;

/** `invalidated`: the user's stored views are stale. Otherwise they have received cards. */
export type CollectionSyncListener = (userId: string, invalidated: boolean) => void;

/** Turns a run of changes to one user's views into one notice. */
export class SyncNotices {
  private readonly listeners = new Set<CollectionSyncListener>();
  private readonly pending = new Map<string, { invalidated: boolean; timer: ReturnType<typeof setTimeout> }>();

  subscribe(listener: CollectionSyncListener): () => void {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  }

  scheduleInvalidated(userId: string): void {
    this.schedule(userId, true);
  }

  /** A notice of an invalidation that is on its way says more, and must not be put off. */
  scheduleApplied(userId: string): void {
    if (!this.pending.get(userId)?.invalidated) this.schedule(userId, false);
  }

  private schedule(userId: string, invalidated: boolean): void {
    clearTimeout(this.pending.get(userId)?.timer);
    const timer = setTimeout(() => {
      this.pending.delete(userId);
      for (const listener of this.listeners) listener(userId, invalidated);
    }, COLLECTION_SYNC_INVALIDATION_DEBOUNCE_MS);
    this.pending.set(userId, { invalidated, timer });
  }
}
