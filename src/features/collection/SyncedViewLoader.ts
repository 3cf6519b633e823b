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

/** Loads one view of one collector for one screen: from the device first, then again after every sync. */
export class SyncedViewLoader {
  private state: SyncedViewState = { ...IDLE_STATE, isLoading: true };
  private readonly listeners = new Set<() => void>();
  /** Work takes it at its start and changes the state only while it is the same. A refresh and the end raise it. */
  private token = 0;
  private isOnline = true;

  constructor(
    private readonly runtime: CollectionSyncRuntime,
    private readonly userId: string,
    private readonly filters: CollectionSyncFilters,
  ) {}

  getState = (): SyncedViewState => this.state;

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** Starts nothing by itself: it counts from the next read on. */
  setOnline(isOnline: boolean): void {
    this.isOnline = isOnline;
  }

  /** Loads the view and follows its changes, until the returned function is called. */
  start(): () => void {
    const stopSyncNotices = this.runtime.sync.subscribe((userId, invalidated) => {
      if (userId === this.userId) void (invalidated ? this.readThenSync(this.token) : this.read(this.token));
    });
    const stopImageNotices = subscribeOfflineImageChanges((userId) => {
      if (userId === this.userId) void this.read(this.token);
    });
    void this.readThenSync(this.supersede());
    return () => {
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
      if (this.isOnline) await this.runtime.sync.next(this.userId, this.filters);
      await this.read(token);
    } catch (error) {
      if (!(error instanceof CollectionSyncCancelledError)) this.fail(token, error);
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
    if (token !== this.token) return;
    this.update(token, { error: undefined, errorUpdatedAt: 0, isFetching: true, isLoading: !this.state.view });
    try {
      if (this.isOnline) await this.runtime.sync.refresh(this.userId, this.filters, options);
      await this.read(token);
    } catch (error) {
      if (!(error instanceof CollectionSyncCancelledError)) this.fail(token, error);
      // Nobody else would end the wait. Without the options: two forced refreshes would cancel each other for ever.
      else if (!this.state.view) return this.syncThenRead(token);
    }
    this.update(token, { isFetching: false, isLoading: false });
  }

  private async read(token: number): Promise<void> {
    if (token !== this.token) return;
    const isOffline = !this.isOnline;
    try {
      const view = await this.runtime.store.read(this.userId, this.filters, { preferComplete: isOffline });
      if (view) {
        const entries = await withCachedCollectionImages(view.entries, undefined, { isOffline }).catch(
          () => view.entries,
        );
        this.update(token, { ...NO_ERROR, isLoading: false, view: { ...view, entries } });
      } else if (isOffline) {
        this.fail(token, new Error('Collection unavailable offline'));
      } else {
        // The wait, or the failure, goes on: with neither, a screen would say that the collection is empty.
        this.update(token, { view: undefined });
      }
    } catch (error) {
      this.fail(token, error);
    }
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
