function createAbortError(): Error {
  const error = new Error('The operation was aborted.');
  error.name = 'AbortError';
  return error;
}

/** Fails with the signal's reason once the signal is cancelled. */
export function throwIfCancelled(signal: AbortSignal | undefined): void {
  if (signal?.aborted) throw signal.reason ?? createAbortError();
}

export const isAbortError = (error: unknown): boolean => error instanceof Error && error.name === 'AbortError';
