import { isLikelyNetworkError } from '@/core/errors/connectivity';
import { getAuthErrorDetails } from '../errorDetails';

/** The username is made for this sign-up alone: it is taken once an earlier try has gone through. */
const TAKEN = ['USER_ALREADY_EXISTS_USE_ANOTHER_EMAIL', 'USERNAME_IS_ALREADY_TAKEN'];
/** Of what a sign-up sends, only the address can have a wrong form. */
const MISTYPED = ['INVALID_EMAIL', 'VALIDATION_ERROR'];

/** The text for a sign-up with Google or Apple that failed. */
export const getProviderSignUpErrorKey = (error: unknown): string =>
  isLikelyNetworkError(error) ? 'auth.register.errors.network' : 'auth.register.errors.default';

/** The text for a sign-up that failed, by its cause. */
export function getRegistrationErrorKey(error: unknown): string {
  if (isLikelyNetworkError(error)) return 'auth.register.errors.network';
  const { status, code = '' } = getAuthErrorDetails(error);
  if (status === 429) return 'auth.register.errors.rateLimited';
  if (MISTYPED.includes(code.toUpperCase())) return 'auth.register.errors.invalidEmail';
  const isTaken = TAKEN.includes(code.toUpperCase()) || status === 422;
  return isTaken ? 'auth.register.errors.duplicateEmail' : 'auth.register.errors.default';
}
