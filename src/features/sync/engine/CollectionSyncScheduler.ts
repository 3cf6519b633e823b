import { withAbortTimeout } from '@/core/api/withAbortTimeout';
import { randomUnit } from '@/platform/random';
import { CollectionSyncCancelledError } from './errors';
import { TimingGate } from './TimingGate';

export type SyncPriority = 'interactive' | 'background';

/** Shared by the requests of one operation. Once it turns interactive, `wake` moves those that wait ahead. */
export type PriorityContext = { priority: SyncPriority };

type SchedulerOptions = {
  backgroundIntervalMs?: number;
  backgroundTaskIntervalMs?: number;
  /** The first background request, and the first media task, wait a random part of this. */
  backgroundStartSpreadMs?: number;
  now?: () => number;
  random?: () => number;
};

type Job = {
  priorityContext?: PriorityContext;
  /** Settles the caller's promise; never fails itself. */
  start: () => Promise<void>;
};

/** Its signal fires with the caller's, and when the job has taken too long. It runs once more if it got no answer. */
type Operation<Result> = (signal: AbortSignal) => Promise<Result>;

const MAX_WAITING_JOBS = 32;

/** The phone's connections have no limit of their own, and one that is never answered would hold its lane for good. */
const JOB_TIME_LIMIT_MS = 30_000;

/**
 * Keeps the device's own traffic orderly. Requests run one at a time, but one that somebody waits for doesn't wait for
 * the background's. Downloads have a lane of their own and run side by side. A rate limit pauses the requests or the
 * downloads, whichever met it.
 */
export class CollectionSyncScheduler {
  private interactiveQueue: Job[] = [];
  private backgroundQueue: Job[] = [];
  private backgroundTaskQueue: Job[] = [];
  private readonly requestTiming: TimingGate;
  private readonly mediaTiming: TimingGate;
  private readonly running = new Set<SyncPriority>();

  constructor({
    backgroundIntervalMs = 250,
    backgroundTaskIntervalMs = 100,
    backgroundStartSpreadMs: startSpreadMs = 30_000,
    now = () => Date.now(),
    random = randomUnit,
  }: SchedulerOptions = {}) {
    const createGate = (intervalMs: number, onWake: () => void) =>
      new TimingGate({ intervalMs, startSpreadMs, now, random, onWake });
    this.requestTiming = createGate(backgroundIntervalMs, () => this.drain());
    this.mediaTiming = createGate(backgroundTaskIntervalMs, () => this.drainBackgroundTasks());
  }

  /** Queues a request. The signal takes it out of the queue, or stops it. */
  schedule<Result>(
    operation: Operation<Result>,
    lane: SyncPriority = 'interactive',
    priorityContext?: PriorityContext,
    signal?: AbortSignal,
  ): Promise<Result> {
    return new Promise((resolve, reject) => {
      if (signal?.aborted) throw new CollectionSyncCancelledError();
      this.assertHasRoom();
      const job: Job = {
        priorityContext,
        start: () => {
          signal?.removeEventListener('abort', withdraw);
          return runThroughGate(this.requestTiming, operation, signal).then(resolve, reject);
        },
      };
      const withdraw = () => {
        this.interactiveQueue = this.interactiveQueue.filter((other) => other !== job);
        this.backgroundQueue = this.backgroundQueue.filter((other) => other !== job);
        reject(new CollectionSyncCancelledError());
        this.drain();
      };
      signal?.addEventListener('abort', withdraw, { once: true });

      if (lane === 'interactive') {
        this.interactiveQueue.push(job);
      } else {
        this.backgroundQueue.push(job);
        this.requestTiming.initializeBackground();
      }
      this.drain();
    });
  }

  /**
   * Queues a download in the media lane. The lane only spaces the starts: the caller bounds how many run. The signal
   * takes it out of the queue, or stops it.
   */
  scheduleBackgroundTask<Result>(task: Operation<Result>, signal?: AbortSignal): Promise<Result> {
    return new Promise((resolve, reject) => {
      if (signal?.aborted) throw new CollectionSyncCancelledError();
      this.assertHasRoom();
      const job: Job = {
        start: () => {
          signal?.removeEventListener('abort', withdraw);
          return runThroughGate(this.mediaTiming, task, signal).then(resolve, reject);
        },
      };
      const withdraw = () => {
        this.backgroundTaskQueue = this.backgroundTaskQueue.filter((other) => other !== job);
        reject(new CollectionSyncCancelledError());
      };
      signal?.addEventListener('abort', withdraw, { once: true });

      this.backgroundTaskQueue.push(job);
      this.mediaTiming.initializeBackground();
      this.drainBackgroundTasks();
    });
  }

  /** When a rate limit lets the next request or download start; null when none holds them. */
  getRetryAt(lane: 'requests' | 'downloads'): number | null {
    return (lane === 'requests' ? this.requestTiming : this.mediaTiming).getRetryAt();
  }

  /** Looks again for a request to start, after a priority context has changed. */
  wake(): void {
    this.drain();
  }

  /** The jobs that wait, in all lanes. */
  pendingCount(): number {
    return this.interactiveQueue.length + this.backgroundQueue.length + this.backgroundTaskQueue.length;
  }

  private assertHasRoom(): void {
    if (this.pendingCount() >= MAX_WAITING_JOBS) throw new Error('Collection sync scheduler queue is full');
  }

  private drain(): void {
    this.promoteInteractiveOperations();
    const background = this.interactiveQueue.length === 0;
    const queue = background ? this.backgroundQueue : this.interactiveQueue;
    const [job] = queue;
    const isBusy = background ? this.running.size > 0 : this.running.has('interactive');
    if (isBusy || !job || !this.requestTiming.canStart({ background })) return;

    queue.shift();
    if (background) this.requestTiming.startedBackground();
    const lane = background ? 'background' : 'interactive';
    this.running.add(lane);
    void job.start().finally(() => {
      this.running.delete(lane);
      this.drain();
    });
  }

  private drainBackgroundTasks(): void {
    while (this.backgroundTaskQueue.length > 0 && this.mediaTiming.canStart({ background: true })) {
      this.mediaTiming.startedBackground();
      void this.backgroundTaskQueue.shift()?.start();
    }
  }

  private promoteInteractiveOperations(): void {
    this.interactiveQueue.push(...this.backgroundQueue.filter(isPromoted));
    this.backgroundQueue = this.backgroundQueue.filter((job) => !isPromoted(job));
  }
}

const isPromoted = (job: Job) => job.priorityContext?.priority === 'interactive';

async function runThroughGate<Result>(
  gate: TimingGate,
  operation: Operation<Result>,
  signal: AbortSignal | undefined,
): Promise<Result> {
  const run = () => withAbortTimeout(JOB_TIME_LIMIT_MS, operation, signal);
  try {
    // Never within the call that queued it.
    return await Promise.resolve()
      .then(run)
      .catch((error: unknown) => {
        const { name, status } = (error ?? {}) as { name?: unknown; status?: unknown };
        if (name === 'AbortError' || status !== undefined) throw error;
        // Of thousands of requests one gets lost, and would end the work that needs them all.
        return run();
      });
  } catch (error) {
    gate.blockOnRateLimit(error);
    throw error;
  }
}
