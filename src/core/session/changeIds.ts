import type { RequestContext, SuccessContext } from 'better-auth/react';
import { sha256 } from '@/platform/digest';
import { randomUuid } from '@/platform/random';

let secret = randomUuid();

/**
 * For the session client: gives a change an id that stays until a change has succeeded, so that the service makes it
 * once. The browser repeats a request whose answer was lost, and so do collectors. These requests hold passwords: the id
 * is a digest, which neither keeps nor betrays them.
 */
export async function identifyChange({ method, url, body, headers }: RequestContext): Promise<void> {
  if (method !== 'GET') headers.set('Idempotency-Key', await sha256([secret, url, body].join('\n')));
}

/** The same request means another change from now on: who signs in once more wants a session that is new. */
export function endChange({ request }: SuccessContext): void {
  if (request.method !== 'GET') secret = randomUuid();
}
