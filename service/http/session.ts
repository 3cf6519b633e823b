import type { Context } from 'hono';
import { createMiddleware } from 'hono/factory';
import type { Auth } from '../session/createAuth';
import { ServiceError } from './ServiceError';

type Session = Auth['$Infer']['Session'];

export type SignedIn = { Variables: { session: Session } };

/** Refuses whoever isn't signed in; the handlers behind it read the session with `currentUser`. */
export const requireSession = (auth: Auth) =>
  createMiddleware<SignedIn>(async (c, next) => {
    // Only the session service's own answer can renew the cookie, so the session isn't prolonged here.
    const session = await auth.api.getSession({ headers: c.req.raw.headers, query: { disableRefresh: true } });
    if (!session) throw new ServiceError(401, 'Sign in first', { code: 'UNAUTHORIZED' });
    c.set('session', session);
    await next();
  });

export const currentUser = (c: Context<SignedIn>): Session['user'] => c.get('session').user;
