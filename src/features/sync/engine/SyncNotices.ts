/** The quiet time before listeners are told. */
const COLLECTION_SYNC_INVALIDATION_DEBOUNCE_MS = 250;

/** `invalidated`: the user's stored views are stale. Otherwise they have received cards. */
export type CollectionSyncListener = (userId: string, invalidated: boolean) => void;

type PendingNotification = { invalidated: boolean; timer: ReturnType<typeof setTimeout> };

/** Turns a run of changes to one user's views into one notice. */
export class SyncNotices {
  private readonly allListeners = new Set<CollectionSyncListener>();
  private readonly pendingNotifications = new Map<string, PendingNotification>();

  subscribe(listener: CollectionSyncListener): () => void {
    this.allListeners.add(listener);
    return () => {
      this.allListeners.delete(listener);
    };
  }

  scheduleInvalidatedNotification(userId: string): void {
    this.scheduleNotification(userId, true);
  }

  /** A notice of an invalidation that is on its way says more, and must not be put off. */
  scheduleAppliedNotification(userId: string): void {
    if (!this.pendingNotifications.get(userId)?.invalidated) this.scheduleNotification(userId, false);
  }

  private scheduleNotification(userId: string, invalidated: boolean): void {
    clearTimeout(this.pendingNotifications.get(userId)?.timer);
    const timer = setTimeout(() => {
      this.pendingNotifications.delete(userId);
      for (const listener of this.allListeners) listener(userId, invalidated);
    }, COLLECTION_SYNC_INVALIDATION_DEBOUNCE_MS);
    this.pendingNotifications.set(userId, { invalidated, timer });
  }
}
