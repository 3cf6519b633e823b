import { observedStorage } from '@/core/storage/observedStorage';
import { trackAuthSuccess, type AuthEntryPoint, type SocialProvider } from '../funnel';
import { rememberLastLoginMethod } from '../lastLoginMethod';

const STORAGE_KEY = 'auth-funnel.pending-social-attempt';
const VALID_MS = 15 * 60 * 1000;

/** A sign-in that goes on in the provider's own pages, and ends outside the screen that started it. */
interface PendingSocialAuthAttempt {
  entryPoint: AuthEntryPoint;
  provider: SocialProvider;
  startedAt: number;
}

/** Replaces an earlier attempt. Never fails. */
export function rememberPendingSocialAuthAttempt(attempt: Omit<PendingSocialAuthAttempt, 'startedAt'>): void {
  const { entryPoint, provider } = attempt;
  try {
    observedStorage.setItem(STORAGE_KEY, JSON.stringify({ entryPoint, provider, startedAt: Date.now() }));
  } catch {
    // The sign-in works without; only its success goes uncounted.
  }
}

/** Never fails. */
export function clearPendingSocialAuthAttempt(): void {
  try {
    observedStorage.removeItem(STORAGE_KEY);
  } catch {
    // It lapses by itself.
  }
}

function readAttempt(text: string | null): PendingSocialAuthAttempt | null {
  const value = JSON.parse(text ?? 'null') as Partial<Record<keyof PendingSocialAuthAttempt, unknown>> | null;
  const { entryPoint, provider, startedAt } = value ?? {};
  const isValid =
    (entryPoint === 'existing_member' || entryPoint === 'new_account') &&
    (provider === 'apple' || provider === 'google') &&
    typeof startedAt === 'number';
  return isValid ? { entryPoint, provider, startedAt } : null;
}

/** Takes the attempt out of storage. Null when there is none, or none from the last 15 minutes. */
export function consumePendingSocialAuthAttempt(now = Date.now()): PendingSocialAuthAttempt | null {
  try {
    const text = observedStorage.getItem(STORAGE_KEY);
    observedStorage.removeItem(STORAGE_KEY);
    const attempt = readAttempt(text);
    return attempt && now - attempt.startedAt <= VALID_MS ? attempt : null;
  } catch {
    return null;
  }
}

/**
 * To be called whenever the session client answers with a session: if Google or Apple led to it, that sign-in has
 * succeeded, and its provider comes first next time.
 */
export function trackCompletedSocialAuthAttempt(): void {
  const attempt = consumePendingSocialAuthAttempt();
  if (!attempt) return;
  trackAuthSuccess(attempt);
  rememberLastLoginMethod(attempt.provider);
}
