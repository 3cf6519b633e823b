import { subscribeOfflineImageChanges } from '@/core/offline/imageChanges';
import type { CollectionSyncFilters } from '@/domain/collection/filters';
import { withCachedCollectionImages } from '@/features/offline/images/cachedCollectionImages';
import type { SyncOptions } from '@/features/sync/engine/CollectionSync';
import { CollectionSyncCancelledError } from '@/features/sync/engine/errors';
import type { CollectionSyncRuntime } from '@/features/sync/engine/runtime';
import type { CollectionSyncView } from '@/features/sync/store/views';

type SyncedViewState = {
  /** The last one read; it stays through a failure. */
  view?: CollectionSyncView;
  error?: Error;
  errorUpdatedAt: number;
  /** There is nothing to show yet. */
  isLoading: boolean;
  isFetching: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
};

const NO_ERROR = { error: undefined, errorUpdatedAt: 0, isFetchNextPageError: false };

export const IDLE_STATE: SyncedViewState = {
  ...NO_ERROR,
  isLoading: false,
  isFetching: false,
  isFetchingNextPage: false,
};

const countMissing = ({ total, entries }: CollectionSyncView) => total - entries.length;

/** Whether more cards are still to come than were when `shown` was read. Cards that leave the collection don't count. */
const isCutShort = (view: CollectionSyncView, shown: CollectionSyncView | undefined): boolean =>
  shown !== undefined && (view.hasMore || view.hasNextPage) && countMissing(view) > countMissing(shown);

/** The age from which a view is synced again when a screen comes to the front with it. */
const FRESH_MS = 60_000;

/** The loaders of the views that are on a screen. */
const running = new Map<string, SyncedViewLoader>();
const getLoaderKey = (userId: string, viewKey: string) => `${userId}\0${viewKey}`;

/** Screens that show the same view share its loader: so the viewer opens at once with the cards of the grid below it. */
export function getSyncedViewLoader(runtime: CollectionSyncRuntime, userId: string, viewKey: string): SyncedViewLoader {
  return running.get(getLoaderKey(userId, viewKey)) ?? new SyncedViewLoader(runtime, userId, viewKey);
}

/**
 * Loads one view of one collector: from the device first, then again after every sync. What shows stays until there is as
 * much of the new.
 */
class SyncedViewLoader {
  private state: SyncedViewState = { ...IDLE_STATE, isLoading: true };
  private readonly listeners = new Set<() => void>();
  /** Work takes it at its start and changes the state only while it is the same. A refresh and the end raise it. */
  private token = 0;
  private isOnline = true;
  /** When the last sync has ended, or the first has begun. */
  private syncedAt = 0;
  /** Something was stored after the last read had begun. */
  private hasNews = false;
  private screenCount = 0;
  private stop = () => {};
  private readonly filters: CollectionSyncFilters;

  constructor(
    private readonly runtime: CollectionSyncRuntime,
    private readonly userId: string,
    private readonly viewKey: string,
  ) {
    this.filters = JSON.parse(viewKey);
  }

  getState = (): SyncedViewState => this.state;

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** It counts from the next read on. With the connection back, what has failed or is old is synced again. */
  setOnline(isOnline: boolean): void {
    const isBack = isOnline && !this.isOnline;
    this.isOnline = isOnline;
    if (isBack && this.state.error) void this.syncThenRead(this.token);
    else if (isBack) this.syncOld();
  }

  /** Each screen calls it, and at its end the returned function. The view follows its changes until the last one. */
  start(): () => void {
    if (this.screenCount++ === 0) this.stop = this.follow();
    return () => {
      if (--this.screenCount === 0) this.stop();
    };
  }

  syncOld = (): void => {
    if (this.isOnline && Date.now() - this.syncedAt > FRESH_MS) void this.syncThenRead(this.token);
  };

  private follow(): () => void {
    const key = getLoaderKey(this.userId, this.viewKey);
    running.set(key, this);
    if (this.isOnline) this.syncedAt = Date.now();
    const stopSyncNotices = this.runtime.sync.subscribe((userId, invalidated) => {
      if (userId !== this.userId) return;
      if (invalidated) void this.readThenSync(this.token);
      // A rebuild brings the cards that are there already, and reading thousands at each batch would take most of its time.
      else if (this.state.view && this.state.isFetching) this.hasNews = true;
      else void this.read(this.token);
    });
    const stopImageNotices = subscribeOfflineImageChanges((userId) => {
      if (userId === this.userId) void this.read(this.token);
    });
    void this.readThenSync(this.supersede());
    return () => {
      running.delete(key);
      this.token++;
      stopSyncNotices();
      stopImageNotices();
    };
  }

  async refresh(options?: SyncOptions): Promise<void> {
    await this.syncThenRead(this.supersede(), options);
  }

  async fetchNextPage(): Promise<void> {
    const { token } = this;
    if (!this.state.view?.hasNextPage || this.state.isFetchingNextPage) return;
    this.update(token, { ...NO_ERROR, isFetchingNextPage: true });
    try {
      await this.runtime.sync.next(this.userId, this.filters);
      await this.read(token);
    } catch (error) {
      if (error instanceof CollectionSyncCancelledError) {
        // A change of the collection did it. As after any refresh, the page is asked for again.
        this.update(token, { isFetchingNextPage: false, isFetching: true });
        return this.syncThenRead(token);
      }
      this.fail(token, error);
    }
    this.update(token, { isFetchingNextPage: false, isFetchNextPageError: this.state.error !== undefined });
  }

  /** Work under the old token can no longer say that it has ended, so its flags go with it. */
  private supersede(): number {
    this.update(++this.token, { isFetching: false, isFetchingNextPage: false });
    return this.token;
  }

  private async readThenSync(token: number): Promise<void> {
    await this.read(token);
    if (this.isOnline) await this.syncThenRead(token);
  }

  private async syncThenRead(token: number, options?: SyncOptions): Promise<void> {
    // It would only join a page that is under way.
    if (token !== this.token || this.state.isFetchingNextPage) return;
    this.update(token, { error: undefined, errorUpdatedAt: 0, isFetching: true, isLoading: !this.state.view });
    try {
      if (this.isOnline) await this.syncAsFarAsShown(token, options);
      else await this.read(token);
    } catch (error) {
      if (!(error instanceof CollectionSyncCancelledError)) this.fail(token, error);
      // Nobody else would end the wait. Without the options: two forced refreshes would cancel each other for ever.
      else if (!this.state.view) return this.syncThenRead(token);
    }
    this.update(token, { isFetching: false, isLoading: false });
    // Reading would clear a failure, which is to be seen, and to be tried again with the connection back.
    if (this.hasNews && !this.state.error) await this.read(token);
  }

  /** The service may begin a view anew, and then sends its first page only. */
  private async syncAsFarAsShown(token: number, options?: SyncOptions): Promise<void> {
    const { store, sync } = this.runtime;
    const source = await store.getSource(this.userId, this.filters);
    let progress = await sync.refresh(this.userId, source, options);
    while (!(await this.read(token)) && progress?.hasNextPage) progress = await sync.next(this.userId, source);
    this.syncedAt = Date.now();
  }

  /** Answers false when the device can't show the view yet, or only less of it than there is to see. */
  private async read(token: number): Promise<boolean> {
    if (token !== this.token) return true;
    this.hasNews = false;
    const isOffline = !this.isOnline;
    try {
      const view = await this.runtime.store.read(this.userId, this.filters);
      if (!view && isOffline) throw new Error('Collection unavailable offline');
      // The wait, or the failure, goes on: with neither, a screen would say that the collection is empty.
      if (!view || isCutShort(view, this.state.view)) return false;
      const entries = await withCachedCollectionImages(view.entries, undefined, { isOffline }).catch(
        () => view.entries,
      );
      this.update(token, { ...NO_ERROR, isLoading: false, view: { ...view, entries } });
    } catch (error) {
      this.fail(token, error);
    }
    return true;
  }

  private fail(token: number, cause: unknown): void {
    const error = cause instanceof Error ? cause : new Error(String(cause));
    this.update(token, { error, errorUpdatedAt: Date.now(), isLoading: false });
  }

  private update(token: number, changes: Partial<SyncedViewState>): void {
    if (token !== this.token) return;
    this.state = { ...this.state, ...changes };
    for (const listener of this.listeners) listener();
  }
}
