import type { RequestContext } from 'better-auth/react';

let ofThisSession = new AbortController();

/** For the session client: its requests end with the session. Only the reading of who is signed in looks after itself. */
export const bindToSession = (context: RequestContext): RequestContext =>
  new URL(context.url).pathname.endsWith('/get-session') ? context : { ...context, signal: ofThisSession.signal };

/** For before a session ends. A late answer would bring its cookie back, and so sign out whoever has come since. */
export function cancelSessionRequests(): void {
  ofThisSession.abort();
  ofThisSession = new AbortController();
}
