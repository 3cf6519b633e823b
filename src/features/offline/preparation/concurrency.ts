import { OfflineSyncCancelledError } from './errors';

export type OfflineConcurrencyLimiter = { run<Result>(task: () => Promise<Result>): Promise<Result> };

/** Starts tasks in the order of their arrival, no more than `limit` at once. */
export function createOfflineConcurrencyLimiter(limit: number): OfflineConcurrencyLimiter {
  const waiting: (() => void)[] = [];
  let freeSlots = Number.isFinite(limit) ? Math.max(1, Math.floor(limit)) : 1;

  async function takeSlot(): Promise<void> {
    if (freeSlots > 0) freeSlots--;
    else await new Promise<void>((resolve) => waiting.push(resolve));
  }

  function releaseSlot(): void {
    const next = waiting.shift();
    if (next) next();
    else freeSlots++;
  }

  return { run: (task) => takeSlot().then(task).finally(releaseSlot) };
}

/**
 * Works through the items in order, a few at a time. After a failure none is begun; those under way are awaited, and
 * then the first failure is thrown. `onFailure` may hurry them.
 */
export async function forEachConcurrently<Item>(
  items: readonly Item[],
  workerCount: number,
  work: (item: Item) => Promise<void>,
  onFailure?: () => void,
): Promise<void> {
  const remaining = items.values();
  const failures: unknown[] = [];
  const runWorker = async () => {
    for (const item of remaining) {
      await work(item).catch((error: unknown) => {
        failures.push(error);
        onFailure?.();
      });
      if (failures.length > 0) return;
    }
  };
  await Promise.all(Array.from({ length: workerCount }, runWorker));
  if (failures.length > 0) throw failures[0];
}

/** The work's outcome, or a failure as soon as the signal fires. The work itself goes on. */
export function failOnAbort<Result>(work: Promise<Result>, signal: AbortSignal): Promise<Result> {
  return new Promise((resolve, reject) => {
    const giveUp = () => reject(new OfflineSyncCancelledError());
    if (signal.aborted) giveUp();
    signal.addEventListener('abort', giveUp);
    work.finally(() => signal.removeEventListener('abort', giveUp)).then(resolve, reject);
  });
}

export type OfflineSyncSingleFlight<Result> = {
  /** Whether a task stands behind the running one. */
  isWaiting(): boolean;
  run(task: () => Promise<Result>): Promise<Result>;
};

/** One task at a time. Of those that arrive meanwhile only the last one runs, and all their callers get its outcome. */
export function createOfflineSyncSingleFlight<Result>(): OfflineSyncSingleFlight<Result> {
  let isRunning = false;
  let queued: { task: () => Promise<Result>; callers: ((outcome: Promise<Result>) => void)[] } | undefined;

  async function start(task: () => Promise<Result>): Promise<Result> {
    isRunning = true;
    try {
      return await task();
    } finally {
      isRunning = false;
      startQueued();
    }
  }

  function startQueued(): void {
    if (!queued) return;
    const { task, callers } = queued;
    queued = undefined;
    const outcome = start(task);
    for (const resolve of callers) resolve(outcome);
  }

  return {
    isWaiting: () => queued !== undefined,
    run(task) {
      if (!isRunning) return start(task);
      return new Promise((resolve) => {
        queued = { task, callers: [...(queued?.callers ?? []), resolve] };
      });
    },
  };
}
