import type { SuccessContext } from 'better-auth/react';

type UncheckedSession = { session?: unknown; user?: { id?: unknown } | null } | null | undefined;

/**
 * A hotel's network answers every request with 200 and a page of its own. A session read that names neither a user nor
 * nobody has not reached the service: it fails as a lost connection does, and the session at hand stays.
 */
export function checkSessionAnswer({ request, response, data }: SuccessContext<UncheckedSession>): void {
  if (!new URL(request.url).pathname.endsWith('/get-session')) return;

  // An empty page is read as null too.
  const isWebPage = response.headers.get('content-type')?.includes('html');
  const namesNobody = !isWebPage && (data === null || (data?.session === null && data.user === null));
  if (namesNobody || typeof data?.user?.id === 'string') return;
  throw new TypeError('Network request failed: the answer is no session');
}
