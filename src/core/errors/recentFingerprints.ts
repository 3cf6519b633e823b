const WINDOW_MS = 60_000;
const MAX_ENTRIES = 100;

/** From a failure's fingerprint to the time of its last report; the oldest first. */
const sentAt = new Map<string, number>();

function prune(now: number) {
  for (const [fingerprint, time] of sentAt) {
    if (now - time >= WINDOW_MS) sentAt.delete(fingerprint);
  }
  for (const fingerprint of sentAt.keys()) {
    if (sentAt.size < MAX_ENTRIES) break;
    sentAt.delete(fingerprint);
  }
}

/** Whether this failure was reported within the last minute. Otherwise it counts as reported from now on. */
export function wasRecentlyReported(fingerprint: string): boolean {
  const now = Date.now();
  prune(now);
  if (sentAt.has(fingerprint)) return true;
  sentAt.set(fingerprint, now);
  return false;
}
