import { useCallback, useSyncExternalStore } from 'react';
import { MAX_TIMER_MS } from '@/core/timers';

const DEFAULT_WAIT_MS = 60_000;

export const isCollectionRateLimited = (error: unknown): error is { status: 429; retryAt?: unknown } =>
  typeof error === 'object' && error !== null && 'status' in error && error.status === 429;

const isTime = (value: unknown): value is number => Number.isSafeInteger(value) && Number(value) >= 0;

/** When the service may be asked again: at the time that it has named, else a minute after its refusal. */
export function resolveCollectionRetryAt(error: unknown, errorUpdatedAt: number): number | undefined {
  if (!isCollectionRateLimited(error)) return undefined;
  return [error.retryAt, errorUpdatedAt + DEFAULT_WAIT_MS].find(isTime);
}

export const isCoolingDown = (error: unknown, errorUpdatedAt: number) =>
  (resolveCollectionRetryAt(error, errorUpdatedAt) ?? 0) > Date.now();

/** Whether the wait after a 429 is still running. The screen is drawn again when it ends; nothing else happens then. */
export function useCollectionRateLimitCooldown(error: unknown, errorUpdatedAt: number): boolean {
  const retryAt = resolveCollectionRetryAt(error, errorUpdatedAt);

  const subscribe = useCallback(
    (onEnd: () => void) => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const wait = () => {
        const remaining = (retryAt ?? 0) - Date.now();
        if (remaining > 0) timer = setTimeout(wait, Math.min(remaining, MAX_TIMER_MS));
        else onEnd();
      };
      wait();
      return () => clearTimeout(timer);
    },
    [retryAt],
  );

  return useSyncExternalStore(subscribe, () => isCoolingDown(error, errorUpdatedAt));
}
