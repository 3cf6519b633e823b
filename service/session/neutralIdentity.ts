import { randomBytes } from 'node:crypto';
import { AUTH_SIGNUP_FALLBACK_NAME, AUTH_SIGNUP_USERNAME_PREFIX } from '@/domain/signUp';

/** Names that tell nothing about a person, until the new collector chooses a username. */
export function createNeutralIdentity() {
  const generated = randomBytes(6).toString('hex');
  return {
    name: AUTH_SIGNUP_FALLBACK_NAME,
    username: AUTH_SIGNUP_USERNAME_PREFIX + generated,
    displayUsername: `Collector ${generated.slice(0, 6).toUpperCase()}`,
  };
}
