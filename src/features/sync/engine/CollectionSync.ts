import {
  type CollectionSyncFilters,
  collectionSyncViewKey,
  normalizeCollectionSyncFilters,
  type NormalizedCollectionSyncFilters,
} from '@/domain/collection/filters';
import type { CardStatus } from '@/domain/enums/photocards';
import type { CollectionSyncBatch } from '@/domain/records/collection';
import type { CollectionSyncStore } from '../store/CollectionSyncStore';
import type { CollectionSyncProgress } from '../store/views';
import type { PriorityContext, SyncPriority } from './CollectionSyncScheduler';
import { CollectionSyncAuthenticationError, CollectionSyncCancelledError } from './errors';
import { followingRunState, initialRunState, type RunState, type SyncAction } from './runState';
import { type CollectionSyncListener, SyncNotices } from './SyncNotices';

export type CollectionSyncRequest = (
  userId: string,
  body: { action: SyncAction; cursor?: string; filters: NormalizedCollectionSyncFilters },
  options: {
    priority: SyncPriority;
    priorityContext: PriorityContext;
    shouldContinue?: () => boolean;
    signal: AbortSignal;
  },
) => Promise<CollectionSyncBatch>;

export type SyncOptions = {
  priority?: SyncPriority;
  /** Replaces the view's running operation instead of joining it, and makes a refresh a rebuild. */
  force?: boolean;
  /** Asked before each request; false cancels the operation. */
  shouldContinue?: () => boolean;
};

/** The task's signal fires with the caller's, or when it has taken too long. */
type RunInTurn = <Result>(task: (signal: AbortSignal) => Promise<Result>, signal?: AbortSignal) => Promise<Result>;

type EngineOptions = {
  store: CollectionSyncStore;
  request: CollectionSyncRequest;
  isAuthenticated?: (userId: string) => boolean;
  /** An operation that was in the background has become interactive. */
  onPriorityChange?: () => void;
  scheduleBackground: RunInTurn;
};

type Run = {
  userId: string;
  filters: NormalizedCollectionSyncFilters;
  context: PriorityContext;
  controller: AbortController;
  shouldContinue?: () => boolean;
};

type SyncOutcome = Promise<CollectionSyncProgress | undefined>;

/**
 * Keeps the stored views in step with the service. A view has at most one operation; whoever asks for it meanwhile
 * joins that one and gets its outcome, whatever they asked for. A failed operation keeps the batches that it has
 * stored, and the next one goes on from there. A cancelled one fails with `CollectionSyncCancelledError`.
 */
export class CollectionSync {
  private readonly operations = new Map<string, Run & { outcome: SyncOutcome }>();
  /** Counts invalidations, for work that spans several operations. */
  private readonly userEpochs = new Map<string, number>();
  private readonly notices = new SyncNotices();

  constructor(private readonly options: EngineOptions) {}

  initialize(): Promise<void> {
    return this.options.store.initialize();
  }

  /** Brings the view up to date as far as it is loaded; of a new view, it loads the first page. */
  refresh(userId: string, filters: CollectionSyncFilters, options: SyncOptions = {}): SyncOutcome {
    return this.start(userId, filters, options.force ? 'rebuild' : 'refresh', options);
  }

  /** Loads one more page. */
  next(userId: string, filters: CollectionSyncFilters, options: SyncOptions = {}): SyncOutcome {
    return this.start(userId, filters, 'next', options);
  }

  /** Loads all cards of a status, in the background unless told otherwise. */
  async prepare(userId: string, status: CardStatus, options: SyncOptions = {}): SyncOutcome {
    const { priority = 'background', force, shouldContinue } = options;
    const epoch = this.userEpochs.get(userId);
    // One for all pages: once a screen has joined, the rest comes without the background's pauses.
    const context = { priority };
    const load = (action: SyncAction) => {
      if (shouldContinue?.() === false || epoch !== this.userEpochs.get(userId)) {
        throw new CollectionSyncCancelledError();
      }
      return this.start(userId, { status }, action, { priority, force: action === 'rebuild', shouldContinue }, context);
    };

    let progress = await load(force ? 'rebuild' : 'refresh');
    while (progress?.hasNextPage) progress = await load('next');
    return progress;
  }

  /** Call it after every change of the user's collection: cancels the user's operations and tells the listeners. */
  invalidate(userId: string): void {
    this.userEpochs.set(userId, (this.userEpochs.get(userId) ?? 0) + 1);
    this.options.store.markDirty(userId);
    for (const [key, operation] of this.operations) {
      if (operation.userId === userId) this.cancelView(key);
    }
    this.notices.scheduleInvalidatedNotification(userId);
  }

  /** Rises at once, while listeners are told later: it shows whether a notice is news to work that is under way. */
  getInvalidationCount(userId: string): number {
    return this.userEpochs.get(userId) ?? 0;
  }

  /** Adds a listener; the returned function removes it again. */
  subscribe(listener: CollectionSyncListener): () => void {
    return this.notices.subscribe(listener);
  }

  /** Runs a task of the user in the background lane. Throws at once, not in its promise, for anybody else's. */
  runBackground<Result>(
    userId: string,
    task: (signal: AbortSignal) => Promise<Result>,
    signal?: AbortSignal,
  ): Promise<Result> {
    this.assertAuthenticated(userId);
    return this.options.scheduleBackground((limitedSignal) => {
      this.assertAuthenticated(userId);
      return task(limitedSignal);
    }, signal);
  }

  private start(
    userId: string,
    filters: CollectionSyncFilters,
    action: SyncAction,
    { priority = 'interactive', force, shouldContinue }: SyncOptions,
    context: PriorityContext = { priority },
  ): SyncOutcome {
    const key = `${userId}\0${collectionSyncViewKey(filters)}`;
    if (force) this.cancelView(key);

    const running = this.operations.get(key);
    if (running) {
      if (priority === 'interactive' && running.context.priority !== 'interactive') {
        running.context.priority = 'interactive';
        this.options.onPriorityChange?.();
      }
      return running.outcome;
    }

    const controller = new AbortController();
    const run = { userId, filters: normalizeCollectionSyncFilters(filters), context, controller, shouldContinue };
    const outcome = this.run(run, action).finally(() => {
      if (this.operations.get(key)?.controller === controller) this.operations.delete(key);
    });
    this.operations.set(key, { ...run, outcome });
    return outcome;
  }

  private async run(run: Run, action: SyncAction): SyncOutcome {
    const readProgress = () => this.options.store.readProgress(run.userId, run.filters);
    let state: RunState | undefined = initialRunState(action, await readProgress());
    while (state) {
      const batch = await this.requestAndApply(run, state);
      // Another tab has moved the view on: follow it. Two rebuilds would each undo the other's start.
      state = batch
        ? followingRunState(state, batch)
        : initialRunState(action === 'next' ? 'next' : 'refresh', await readProgress());
    }
    return readProgress();
  }

  /** Gives the batch once it is stored, and nothing when the store no longer stood at the request's cursor. */
  private async requestAndApply(run: Run, { action, cursor }: RunState): Promise<CollectionSyncBatch | undefined> {
    const { userId, filters, context, controller, shouldContinue } = run;
    if (shouldContinue?.() === false) throw new CollectionSyncCancelledError();
    assertCurrent(run);
    this.assertAuthenticated(userId);

    const body = cursor === undefined ? { action, filters } : { action, cursor, filters };
    const options = { priority: context.priority, priorityContext: context, shouldContinue, signal: controller.signal };
    // A cancellation wins over the request's answer, and over its failure.
    const batch = await this.options.request(userId, body, options).finally(() => assertCurrent(run));
    assertCurrent(run);
    this.assertAuthenticated(userId);

    const wasStored = await this.options.store.apply(userId, filters, batch, { cursor });
    assertCurrent(run);
    this.notices.scheduleAppliedNotification(userId);
    return wasStored ? batch : undefined;
  }

  private assertAuthenticated(userId: string): void {
    if (this.options.isAuthenticated?.(userId) === false) throw new CollectionSyncAuthenticationError();
  }

  private cancelView(key: string): void {
    this.operations.get(key)?.controller.abort();
    this.operations.delete(key);
  }
}

function assertCurrent({ controller }: Run): void {
  if (controller.signal.aborted) throw new CollectionSyncCancelledError();
}

export const createCollectionSync = (options: EngineOptions): CollectionSync => new CollectionSync(options);
