import { isLikelyNetworkError } from '@/core/errors/connectivity';
import { authClient } from '@/core/session/authClient';
import { getAuthErrorDetails } from '../errorDetails';
import { getLoginErrorKey } from '../login/loginErrors';

/** The mailed link opens the app here, with a `token`. */
const RESET_PAGE_URL = 'vellumtrove:///reset-password';

/** Has the service mail a reset link. It succeeds for unknown addresses too, so that nobody learns who has an account. */
export async function requestPasswordReset(email: string): Promise<void> {
  const { error } = await authClient.requestPasswordReset({ email: email.trim(), redirectTo: RESET_PAGE_URL });
  if (error) throw error;
}

export async function resetPassword(newPassword: string, token: string): Promise<void> {
  const { error } = await authClient.resetPassword({ newPassword, token });
  if (error) throw error;
}

/** The text for a failure of either: ours where the cause is known, else the service's own message. */
export function getPasswordResetErrorText(error: unknown, t: (key: string) => string): string {
  const { status, code } = getAuthErrorDetails(error);
  if (isLikelyNetworkError(error) || status === 429) return t(getLoginErrorKey(error));
  // Of what the two send, only the address can have a wrong form.
  if (code === 'VALIDATION_ERROR') return t('auth.register.errors.invalidEmail');
  if (code === 'INVALID_TOKEN') return t('auth.login.errors.missingToken');
  const { message } = error as { message?: string };
  return message || t('auth.login.errors.default');
}
