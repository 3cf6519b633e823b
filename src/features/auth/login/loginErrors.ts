import { isLikelyNetworkError } from '@/core/errors/connectivity';
import { getAuthErrorDetails } from '../errorDetails';

/** The text for a return from Google or Apple that signed nobody in, by the `error` that its address names. */
export const getProviderErrorKey = (error: string | string[]): string =>
  error === 'account_not_linked' ? 'auth.register.errors.duplicateEmail' : 'auth.login.errors.default';

/** The text for a sign-in that failed, by its cause. */
export function getLoginErrorKey(error: unknown): string {
  if (isLikelyNetworkError(error)) return 'auth.login.errors.server';
  const { status } = getAuthErrorDetails(error);
  if (status === 429) return 'auth.login.errors.tooManyAttempts';
  // 422 is for a username that nobody can have.
  if (status === 400 || status === 401 || status === 422) return 'auth.login.errors.credentials';
  return 'auth.login.errors.default';
}
