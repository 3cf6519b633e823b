import type { RequestContext } from 'better-auth/react';

/** A connection can die without a word. */
const TIME_LIMIT_MS = 60_000;

let ofThisSession = new AbortController();

/**
 * For the session client: its requests end with the session, or when no answer comes. Only the reading of who is signed in
 * looks after itself.
 */
export function bindToSession(context: RequestContext): RequestContext {
  if (new URL(context.url).pathname.endsWith('/get-session')) return context;
  return { ...context, signal: AbortSignal.any([ofThisSession.signal, AbortSignal.timeout(TIME_LIMIT_MS)]) };
}

/** For before a session ends. A late answer would bring its cookie back, and so sign out whoever has come since. */
export function cancelSessionRequests(): void {
  ofThisSession.abort();
  ofThisSession = new AbortController();
}
