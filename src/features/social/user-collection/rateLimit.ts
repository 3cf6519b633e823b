import { useIsAhead } from '@/ui/timing/useIsAhead';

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
export const useCollectionRateLimitCooldown = (error: unknown, errorUpdatedAt: number): boolean =>
  useIsAhead(resolveCollectionRetryAt(error, errorUpdatedAt));
