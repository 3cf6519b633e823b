import { throwIfCancelled } from './cancellation';

/** Reads as a lost connection wherever failures are told apart, and as an abort. */
const createTimeoutError = () => Object.assign(new Error('The request timed out'), { name: 'AbortError' });

/**
 * Runs the operation with a signal that fires when the time is up or when `outerSignal` does. It then fails with an
 * "AbortError", whatever the platform makes of the interrupted operation.
 */
export async function withAbortTimeout<Result>(
  milliseconds: number,
  operation: (signal: AbortSignal) => Promise<Result>,
  outerSignal?: AbortSignal,
): Promise<Result> {
  const controller = new AbortController();
  const abort = () => controller.abort();
  const timer = setTimeout(() => controller.abort(createTimeoutError()), milliseconds);
  if (outerSignal?.aborted) abort();
  outerSignal?.addEventListener('abort', abort);
  try {
    return await operation(controller.signal);
  } catch (error) {
    throwIfCancelled(controller.signal);
    throw error;
  } finally {
    clearTimeout(timer);
    outerSignal?.removeEventListener('abort', abort);
  }
}
