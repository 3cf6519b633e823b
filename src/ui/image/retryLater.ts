import { onlineManager } from '@tanstack/react-query';

const FIRST_PAUSE_MS = 5000;
/** The last one comes after some minutes. A picture that is gone must not be asked for for ever. */
const MAX_TRIES = 4;

const waiting = new Set<() => void>();
/** By address, since the connection last returned. */
const tries = new Map<string, number>();

onlineManager.subscribe((isOnline) => {
  if (!isOnline) return;
  tries.clear();
  const due = [...waiting];
  for (const retry of due) retry();
});

/**
 * For a picture that could not be loaded: neither browser nor phone tries again by itself. It is loaded again once the
 * connection returns, and a few times before, since many a lost line is never noticed. Its view may be gone by then.
 */
export function retryLater(url: string | undefined, retry: () => void): void {
  if (!url) return;
  const count = tries.get(url) ?? 0;
  const run = () => {
    waiting.delete(run);
    retry();
  };
  waiting.add(run);
  if (count === MAX_TRIES) return;
  setTimeout(
    () => {
      if (!waiting.has(run)) return;
      tries.set(url, count + 1);
      run();
    },
    FIRST_PAUSE_MS * 3 ** count,
  );
}
