import { createOfflineConcurrencyLimiter } from './concurrency';
import { OfflineSyncCancelledError, OfflineSyncPausedError } from './errors';

export type PreparationRun = {
  userId: string;
  /** Aborted once the run is invalidated. */
  signal: AbortSignal;
  canContinue: () => boolean;
  /** Throws `OfflineSyncCancelledError` after an invalidation, `OfflineSyncPausedError` when the rules forbid work. */
  assertCanContinue: () => void;
  /** Waits for its turn to write, and gives up if the run can't go on by then. */
  write: <Result>(task: () => Promise<Result>) => Promise<Result>;
  /** Writes how the run has ended, unless it was invalidated. */
  writeEnding: (task: () => Promise<void>) => Promise<void>;
};

/** Lets runs of one kind be stopped, and keeps their writes in single file so that none lands after a clearing. */
export class PreparationRuns {
  private readonly controllers = new Map<string, AbortController>();
  private readonly writeLimiter = createOfflineConcurrencyLimiter(1);

  constructor(private readonly shouldContinue: (userId: string) => boolean) {}

  begin(userId: string): PreparationRun {
    const controller = this.controllers.get(userId) ?? new AbortController();
    this.controllers.set(userId, controller);
    const { signal } = controller;

    const assertCanContinue = () => {
      if (signal.aborted) throw new OfflineSyncCancelledError();
      if (!this.shouldContinue(userId)) throw new OfflineSyncPausedError();
    };
    return {
      userId,
      signal,
      canContinue: () => !signal.aborted && this.shouldContinue(userId),
      assertCanContinue,
      write: (task) =>
        this.writeLimiter.run(() => {
          assertCanContinue();
          return task();
        }),
      writeEnding: (task) => this.writeLimiter.run(async () => (signal.aborted ? undefined : task())),
    };
  }

  invalidate(userId: string): void {
    this.controllers.get(userId)?.abort();
    this.controllers.delete(userId);
  }

  /** Stops the user's run, and deletes what it stored once a write that is under way has ended. */
  clear(userId: string, deleteStored: () => Promise<void>): Promise<void> {
    this.invalidate(userId);
    return this.writeLimiter.run(deleteStored);
  }
}
