import { createMiddleware } from 'hono/factory';
import { ServiceError } from './ServiceError';

/**
 * Refuses what a web page from elsewhere sends. Browsers let any page send requests to this machine, and its owner can
 * point a host name of theirs here to read the answers. Phones and command lines name no origin and are welcome.
 */
export const refuseForeignPages = (hosts: readonly string[], webOrigins: readonly string[]) =>
  createMiddleware(async (c, next) => {
    const origin = c.req.header('Origin');
    const isForeign = origin !== undefined && !webOrigins.includes(origin);
    if (isForeign || !hosts.includes(c.req.header('Host') ?? '')) {
      throw new ServiceError(403, `Open the app at ${webOrigins[0]}: pages from elsewhere may not use its service`);
    }
    await next();
  });
