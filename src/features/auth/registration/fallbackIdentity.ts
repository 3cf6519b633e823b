import { AUTH_SIGNUP_FALLBACK_NAME, AUTH_SIGNUP_USERNAME_PREFIX } from '@/domain/signUp';
import { randomId } from '@/platform/random';

/** Who a new account is until its owner chooses a name; tells nothing about them. */
export function createClientFallbackIdentity() {
  const token = randomId(12).toLowerCase();
  return {
    displayUsername: `Collector ${token.slice(0, 6).toUpperCase()}`,
    name: AUTH_SIGNUP_FALLBACK_NAME,
    username: `${AUTH_SIGNUP_USERNAME_PREFIX}${token}`,
  };
}
