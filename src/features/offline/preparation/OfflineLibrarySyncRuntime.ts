/*
 * Turns requests, account changes and collection notices into runs of the standard copy and, after
 * it, of the HD pictures. A request passes through the queue in `requests` to `runBoth`, which
 * checks the conditions again, makes the standard copy and goes on to HD only if that copy is
 * available and no other request waits. Each run or check holds a coordinator ticket, and results
 * are reported through it, so an outdated one can be told from the current one. Stopping goes the
 * other way: `reconcilePreparationEnvironment` and `invalidate` stop the services, and the run
 * then ends by throwing.
 */
import type { OfflineDatabase } from '@/core/database/offlineDatabase';
import { captureMobileException } from '@/core/errors/capture';
import { publishOfflineImageChange } from '@/core/offline/imageChanges';
import { getSignedInUserId, useAuthStore } from '@/core/session/authStore';
import type { Binder } from '@/domain/records/binders';
import type { CollectionSyncRuntime } from '@/features/sync/engine/runtime';
import { OfflineHdPreparation } from '../hd/OfflineHdPreparation';
import { readHdEnabled, useOfflineHdStore } from '../hd/offlineHdStore';
import { OFFLINE_IMAGE_DOWNLOAD_CONCURRENCY } from '../images/downloadImages';
import type { OfflineImageCache } from '../images/OfflineImageCache';
import { OfflineSyncStorageSqlite } from '../storage/OfflineSyncStorageSqlite';
import { createOfflineConcurrencyLimiter } from './concurrency';
import { offlinePreparationCoordinator as coordinator, type OfflinePreparationTicket } from './coordinator';
import { isOfflineSyncStop, OfflineSyncPausedError } from './errors';
import type { OfflineObservability } from './observability';
import { type OfflineSyncCounts, OfflineSyncService } from './OfflineSyncService';
import {
  type OfflinePreparationEnvironment,
  type OfflinePreparationRequest,
  type OfflineSyncTrigger,
  shouldPrepareOfflineHd,
  shouldRunOfflineSync,
} from './runRules';
import { createOfflineLibrarySyncRuntime, type OfflineSyncResult } from './syncRuntime';

type Options = {
  db: OfflineDatabase;
  collection: CollectionSyncRuntime;
  imageCache: OfflineImageCache;
  observability: OfflineObservability;
  /**
   * Takes no user, so the account has to be checked right before the call, as `fetchBinders` below
   * does.
   */
  fetchBinders: (signal: AbortSignal) => Promise<Binder[]>;
  createGeneration: () => string;
  /**
   * Called anew at each check, so it has to return the present conditions and not those at
   * construction.
   */
  getEnvironment: () => OfflinePreparationEnvironment;
};

/** Decides when the offline copy is prepared, stopped, checked and deleted, and tells the coordinator. */
export class OfflineLibrarySyncRuntime {
  private readonly storage: OfflineSyncStorageSqlite;
  private readonly standard: OfflineSyncService;
  private readonly hd: OfflineHdPreparation;
  private readonly requests: ReturnType<typeof createOfflineLibrarySyncRuntime>;
  /** By user: how often the collection had been invalidated when the run began. */
  private readonly standardRuns = new Map<string, number>();
  /**
   * The users with an HD run under way. No count is kept here, because a stale collection is
   * judged by the standard run alone.
   */
  private readonly hdRuns = new Set<string>();

  constructor(private readonly options: Options) {
    const { db, collection, imageCache, observability, createGeneration } = options;
    this.storage = new OfflineSyncStorageSqlite({
      db,
      createGeneration,
      deleteFile: (path) => imageCache.remove(path),
    });
    // One limiter for both services, so standard and HD downloads share the same slots instead of
    // each taking the full number.
    const downloadLimiter = createOfflineConcurrencyLimiter(OFFLINE_IMAGE_DOWNLOAD_CONCURRENCY);
    const imageTools = { storage: this.storage, imageCache, downloadLimiter };
    this.standard = new OfflineSyncService({
      ...imageTools,
      fetchBinders: (userId, signal) => this.fetchBinders(userId, signal),
      collectionSync: {
        prepare: (userId, status, syncOptions) => collection.sync.prepare(userId, status, syncOptions),
        readAll: (userId, status) => collection.store.readAll(userId, status),
      },
      shouldContinue: (userId) => this.canContinuePreparation(userId),
    });
    this.hd = new OfflineHdPreparation({
      ...imageTools,
      shouldContinue: (userId) => this.canContinueHdPreparation(userId),
    });
    this.requests = createOfflineLibrarySyncRuntime({ observability, sync: ({ userId }) => this.runBoth(userId) });
  }

  /** Follows the account, its HD preference and its collection, until the returned function is called. */
  start(): () => void {
    const reconcile = () => this.reconcilePreparationEnvironment();
    const removers = [
      useAuthStore.subscribe(reconcile),
      useOfflineHdStore.subscribe(reconcile),
      this.options.collection.sync.subscribe((userId, invalidated) => this.handleCollectionNotice(userId, invalidated)),
    ];
    // Subscriptions report later changes only, so what already holds at the start is applied once
    // by hand.
    reconcile();
    return () => removers.forEach((remove) => remove());
  }

  /**
   * The order matters: the HD run is stopped first, then the request is queued, and only then can
   * the queue tell whether it waits. A waiting request gets its state started here, and
   * `runStandard` starts it again with the ticket that the run uses.
   */
  requestSync(request: OfflinePreparationRequest): Promise<OfflineSyncResult> {
    const { userId } = request;
    // A changed binder can't wait for large pictures, which take minutes. They go on after it, where they stopped.
    if (shouldRunOfflineSync(request)) this.hd.invalidate(userId);
    const result = this.requests.requestSync(request);
    // It may have to wait for the end of a stopped run. Screens see it at once, and don't offer to resume.
    if (this.requests.isWaiting(userId) && !coordinator.isActive(userId, 'standard'))
      coordinator.start(userId, 'standard');
    return result;
  }

  async prepareFromPage(trigger: OfflineSyncTrigger): Promise<void> {
    const userId = getSignedInUserId();
    // A page opened during a run asks for nothing, since the run will serve it. A paused or failed
    // state isn't active, so opening a page resumes it.
    if (!userId || coordinator.isActive(userId, 'standard') || coordinator.isActive(userId, 'hd')) return;
    await this.requestSync({ ...this.getConditions(), trigger, userId });
  }

  /** Stops whatever may no longer run. It starts nothing: only a request does. */
  reconcilePreparationEnvironment(): void {
    // The entry stays until the stopped run has ended and removes it in its `finally`, so one run
    // may be stopped more than once.
    for (const userId of this.standardRuns.keys()) {
      if (!this.canContinuePreparation(userId)) this.standard.invalidate(userId);
    }
    for (const userId of this.hdRuns) {
      if (!this.canContinueHdPreparation(userId)) this.hd.invalidate(userId);
    }
    // Somebody who is known but not authenticated counts as nobody here.
    const userId = useAuthStore.getState().isAuthenticated ? getSignedInUserId() : undefined;
    coordinator.pauseOtherAccounts(userId);
    if (!userId) return;
    // Needed beside the loops above: a request that still waits for its turn has a state but no
    // entry in `standardRuns`.
    if (!this.canContinuePreparation(userId)) coordinator.pause(userId, 'standard');
    if (!this.canContinueHdPreparation(userId)) coordinator.pause(userId, 'hd');
  }

  async inspectAvailability(ticket: OfflinePreparationTicket): Promise<void> {
    // It looks at every file, which is a waste while a run drowns out the answer.
    if (!coordinator.isCurrent(ticket, 'inspection')) return;
    const { userId } = ticket;
    const availability = await this.readAvailability(userId);
    // The account is compared after the read, as it may have changed meanwhile, and before
    // `checked`, which would otherwise publish the result. Only an accepted result leads on to the
    // HD check.
    const wasAccepted = getSignedInUserId() === userId && coordinator.checked(ticket, availability);
    if (wasAccepted && readHdEnabled(userId)) await this.inspectHdAvailability(coordinator.inspect(userId, 'hd'));
  }

  /** Never fails: the region shows a failure. */
  async inspectHdAvailability(ticket: OfflinePreparationTicket): Promise<void> {
    const { imageCache } = this.options;
    try {
      coordinator.checked(ticket, await this.storage.getHdAvailability(ticket.userId, (path) => imageCache.size(path)));
    } catch {
      coordinator.failed(ticket);
    }
  }

  /**
   * Runs are stopped before anything is deleted, so that none goes on filling what is being
   * cleared. The images are announced last, when listeners can no longer find the old ones.
   */
  async clearAccount(userId: string): Promise<void> {
    this.invalidate(userId);
    // A notice of this that arrives after the states are cleared finds no copy and does nothing.
    this.options.collection.sync.invalidate(userId);
    await this.standard.clearAccount(userId);
    coordinator.clear(userId, 'standard');
    coordinator.clear(userId, 'hd');
    publishOfflineImageChange(userId);
  }

  async clearHdImages(userId: string): Promise<void> {
    coordinator.invalidate(userId, 'hd');
    // The preference goes off before the files do, so that the condition for HD runs no longer
    // holds while they are deleted. The check at the end makes the state show what is left.
    useOfflineHdStore.getState().setEnabled(userId, false);
    await this.hd.clear(userId);
    publishOfflineImageChange(userId);
    await this.inspectHdAvailability(coordinator.inspect(userId, 'hd'));
  }

  private async runBoth(userId: string): Promise<OfflineSyncCounts> {
    // Time may have passed in the queue, so the conditions are checked again. A refused request
    // marks an existing copy as outdated: a ready copy without the new binder must not stay ready.
    if (!this.canContinuePreparation(userId)) {
      // The copy lacks what it was asked to take in, however complete it looks.
      if (coordinator.getStandard(userId)) coordinator.invalidate(userId, 'standard');
      throw new OfflineSyncPausedError();
    }
    const { counts, isAvailable } = await this.runStandard(userId);
    // With another request waiting, HD would only be in its way. That request's own run comes back
    // to this point and starts HD then.
    const isHdNext = isAvailable && !this.requests.isWaiting(userId);
    if (isHdNext && this.canContinueHdPreparation(userId)) await this.prepareHdAfterStandard(userId);
    return counts;
  }

  private async runStandard(userId: string): Promise<{ counts: OfflineSyncCounts; isAvailable: boolean }> {
    const ticket = coordinator.start(userId, 'standard');
    coordinator.pause(userId, 'hd');
    // Recorded before the run reads any of the collection. Recorded later, a change made in
    // between would pass as already included, and its notice would not stop the run.
    this.standardRuns.set(userId, this.options.collection.sync.getInvalidationCount(userId));
    try {
      const counts = await this.standard.sync(userId, (report) => coordinator.progress(ticket, report));
      publishOfflineImageChange(userId);
      // The end of a run isn't taken as proof. The stored copy is read back and checked against
      // the files, and `isAvailable` is true only if the ticket was accepted too.
      const availability = await this.readAvailability(userId);
      return { counts, isAvailable: coordinator.checked(ticket, availability, 'run') && availability.available };
    } catch (error) {
      // A stop is shown as a pause, but only while the ticket is current. A newer request may
      // already have started the state, and pausing it would hide that.
      if (!isOfflineSyncStop(error)) coordinator.failed(ticket, 'run');
      else if (coordinator.isCurrent(ticket)) coordinator.pause(userId, 'standard');
      throw error;
    } finally {
      coordinator.finish(ticket);
      // A leftover entry would make each reconcile try to stop a run that is over.
      this.standardRuns.delete(userId);
    }
  }

  /** Never fails: the standard copy stands whatever becomes of the large pictures. */
  private async prepareHdAfterStandard(userId: string): Promise<void> {
    const ticket = coordinator.start(userId, 'hd');
    this.hdRuns.add(userId);
    try {
      await this.hd.prepare(userId, (report) => {
        // An outdated ticket announces nothing, even if its pictures were finished.
        if (coordinator.progress(ticket, report) && report.phase === 'ready') publishOfflineImageChange(userId);
      });
    } catch (error) {
      if (!isOfflineSyncStop(error)) captureMobileException(error, { operation: 'offline.hd' });
    }
    // Read before `finish()` is called on the ticket, since afterwards the answer could differ.
    const wasCurrent = coordinator.isCurrent(ticket);
    coordinator.finish(ticket);
    this.hdRuns.delete(userId);
    if (this.requests.isWaiting(userId)) return;
    // Whether the pictures were finished, stopped or failed, the state is taken from what is on
    // disk. It is left alone if a newer ticket, the preference or the account has made this run
    // irrelevant.
    if (wasCurrent && readHdEnabled(userId) && this.canContinuePreparation(userId)) {
      await this.inspectHdAvailability(coordinator.inspect(userId, 'hd'));
    }
  }

  private async fetchBinders(userId: string, signal: AbortSignal): Promise<Binder[]> {
    const { scheduler, sync } = this.options.collection;
    const retryAt = scheduler.getRetryAt('requests');
    // A known waiting time for requests ends the run as a pause that carries the time, before
    // anything is queued.
    if (retryAt !== null) throw new OfflineSyncPausedError(retryAt);
    const fetchInTurn = async (limitedSignal: AbortSignal) => {
      // The turn may come much later, and the request names no user: after a change of account it
      // would bring somebody else's binders.
      if (!this.canContinuePreparation(userId)) throw new OfflineSyncPausedError();
      return this.options.fetchBinders(limitedSignal);
    };
    return sync.runBackground(userId, fetchInTurn, signal);
  }

  private handleCollectionNotice(userId: string, invalidated: boolean): void {
    const copy = coordinator.getStandard(userId);
    if (userId !== getSignedInUserId() || !copy) return;
    if (invalidated) {
      // Notices come late. A run that began after the change, as the one of a sign-in does, has nothing stale in it.
      const runCount = this.standardRuns.get(userId);
      // If the run began at count 3 and the notice belongs to that third change, 3 equals 3 and
      // the run goes on. A change during the run makes it 4 and stops it. Without a run the value
      // is `undefined`, which equals no count, so the copy becomes stale.
      if (runCount !== this.options.collection.sync.getInvalidationCount(userId)) this.invalidate(userId);
    } else if (copy.phase === 'ready') {
      // Otherwise a run is under way or owed, and a check could call the copy ready without what that run will bring.
      const ticket = coordinator.inspect(userId, 'standard');
      // Nobody awaits this check, so a failed read has to be caught here and shown in the state.
      this.inspectAvailability(ticket).catch(() => coordinator.failed(ticket));
    }
  }

  private invalidate(userId: string): void {
    this.standard.invalidate(userId);
    this.hd.invalidate(userId);
    coordinator.invalidate(userId, 'standard');
    coordinator.invalidate(userId, 'hd');
  }

  /**
   * Looks up the size of the files on disk, so a picture that has been deleted shows although its
   * record is still there.
   */
  private readAvailability(userId: string) {
    return this.storage.getAvailability(userId, (path) => this.options.imageCache.size(path));
  }

  private getConditions() {
    return { ...this.options.getEnvironment(), isAuthenticated: useAuthStore.getState().isAuthenticated };
  }

  /**
   * Also handed to the standard service, so a running copy is bound to the signed-in account: a
   * change of user is enough to make this false.
   */
  private canContinuePreparation(userId: string): boolean {
    return userId === getSignedInUserId() && shouldRunOfflineSync(this.getConditions());
  }

  private canContinueHdPreparation(userId: string): boolean {
    const enabled = readHdEnabled(userId);
    return userId === getSignedInUserId() && shouldPrepareOfflineHd({ ...this.getConditions(), enabled });
  }
}
