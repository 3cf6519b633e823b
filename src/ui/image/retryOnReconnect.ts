import { onlineManager } from '@tanstack/react-query';

const retries = new Set<() => void>();

onlineManager.subscribe((isOnline) => {
  if (!isOnline) return;
  const due = [...retries];
  retries.clear();
  for (const retry of due) retry();
});

/** For a picture that could not be loaded: neither browser nor phone tries again by itself. Its view may be gone by then. */
export function retryOnReconnect(retry: () => void): void {
  retries.add(retry);
}
