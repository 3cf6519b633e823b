/** The run is no longer wanted. It leaves no trace in the stored state. */
export class OfflineSyncCancelledError extends Error {
  override readonly name = 'OfflineSyncCancelledError';

  constructor() {
    super('Offline library synchronization was invalidated');
  }
}

export const PAUSED_MESSAGE = 'Offline library synchronization was paused';

/** The run can't go on now, but a later one can. */
export class OfflineSyncPausedError extends Error {
  override readonly name = 'OfflineSyncPausedError';

  constructor(readonly retryAt: number | null = null) {
    super(PAUSED_MESSAGE);
  }
}

/** Whether a run ended without having failed. Nobody is told of that as of an error. */
export const isOfflineSyncStop = (error: unknown): boolean =>
  error instanceof OfflineSyncPausedError || error instanceof OfflineSyncCancelledError;

/** The time before which nothing may be asked again, from whatever carries one: a pause, a request, a download. */
export function retryAtFrom(error: unknown): number | null {
  const { retryAt } = (error ?? {}) as { retryAt?: unknown };
  return typeof retryAt === 'number' && Number.isFinite(retryAt) ? retryAt : null;
}
