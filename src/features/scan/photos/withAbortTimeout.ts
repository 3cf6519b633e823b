/** Runs the operation with a signal that fires when the time is up or when `outerSignal` does. */
export async function withAbortTimeout<Result>(
  milliseconds: number,
  operation: (signal: AbortSignal) => Promise<Result>,
  outerSignal?: AbortSignal,
): Promise<Result> {
  const controller = new AbortController();
  const abort = () => controller.abort();
  const timer = setTimeout(abort, milliseconds);
  if (outerSignal?.aborted) abort();
  outerSignal?.addEventListener('abort', abort);
  try {
    return await operation(controller.signal);
  } finally {
    clearTimeout(timer);
    outerSignal?.removeEventListener('abort', abort);
  }
}
