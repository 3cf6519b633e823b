import type { RequestContext } from 'better-auth/react';

/** A connection can die without a word. Forms wait until it is read who is signed in, which takes a moment. */
const TIME_LIMITS_MS = { reading: 15_000, others: 60_000 };

let ofThisSession = new AbortController();

/**
 * For the session client: its requests end when no answer comes, and with the session. Only the reading of who is signed in
 * goes on, since it tells what follows.
 */
export function bindToSession(context: RequestContext): RequestContext {
  const isReading = new URL(context.url).pathname.endsWith('/get-session');
  const end = isReading ? context.signal : ofThisSession.signal;
  const limit = AbortSignal.timeout(isReading ? TIME_LIMITS_MS.reading : TIME_LIMITS_MS.others);
  return { ...context, signal: AbortSignal.any([end, limit]) };
}

/** For before a session ends. A late answer would bring its cookie back, and so sign out whoever has come since. */
export function cancelSessionRequests(): void {
  ofThisSession.abort();
  ofThisSession = new AbortController();
}
