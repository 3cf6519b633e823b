import { throwIfCancelled } from './cancellation';

/** Reads as a lost connection wherever failures are told apart, and as an abort. */
const createTimeoutError = () => Object.assign(new Error('The request timed out'), { name: 'AbortError' });

/**
 * Runs the operation with a signal that fires when the time is up or when `outerSignal` does. It then fails with the
 * signal's reason, whatever the platform makes of the interrupted operation: an "AbortError", unless `createError` gives
 * another for the time. The operation can have the time begin anew.
 */
export async function withAbortTimeout<Result>(
  milliseconds: number,
  operation: (signal: AbortSignal, beginAnew: () => void) => Promise<Result>,
  outerSignal?: AbortSignal,
  createError: () => Error = createTimeoutError,
): Promise<Result> {
  const limit = new AbortController();
  const signal = outerSignal ? AbortSignal.any([outerSignal, limit.signal]) : limit.signal;
  let timer: ReturnType<typeof setTimeout>;
  const begin = () => {
    clearTimeout(timer);
    timer = setTimeout(() => limit.abort(createError()), milliseconds);
  };
  begin();
  try {
    return await operation(signal, begin);
  } catch (error) {
    throwIfCancelled(signal);
    throw error;
  } finally {
    clearTimeout(timer!);
  }
}
