import type { Context } from 'hono';
import { createMiddleware } from 'hono/factory';
import type { Database } from '../database/Database';
import { query } from '../database/query';
import type { Auth } from '../session/createAuth';
import { ServiceError } from './ServiceError';

type Session = Auth['$Infer']['Session'];

export type SignedIn = { Variables: { session: Session } };

const signInFirst = () => new ServiceError(401, 'Sign in first', { code: 'UNAUTHORIZED' });

/** Refuses whoever isn't signed in; the handlers behind it read the session with `currentUser`. */
export const requireSession = (auth: Auth) =>
  createMiddleware<SignedIn>(async (c, next) => {
    // Only the session service's own answer can renew the cookie, so the session isn't prolonged here.
    const session = await auth.api.getSession({ headers: c.req.raw.headers, query: { disableRefresh: true } });
    if (!session) throw signInFirst();
    c.set('session', session);
    await next();
  });

export const currentUser = (c: Context<SignedIn>): Session['user'] => c.get('session').user;

/**
 * For a request that has failed: its account may have been deleted while it was still arriving. Gives the refusal that it
 * would get now, if so.
 */
export function findRefusal(database: Database, c: Context): ServiceError | undefined {
  const session = c.get('session') as Session | undefined;
  const account = query
    .selectFrom('user')
    .select('id')
    .where('id', '=', session?.user.id ?? '');
  return session && !database.get(account) ? signInFirst() : undefined;
}
