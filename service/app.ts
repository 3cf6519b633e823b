import type { HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import { requestId } from 'hono/request-id';
import { applyRequestRules } from './dev/RequestRules';
import { devRoutes } from './dev/routes';
import { answerOnce } from './http/answerOnce';
import { flagRoutes } from './http/flagFiles';
import { limitBodies } from './http/limitBodies';
import { pictureRoutes } from './http/pictureFiles';
import { refuseForeignPages } from './http/refuseForeignPages';
import { ServiceError } from './http/ServiceError';
import { findRefusal, requireSession } from './http/session';
import { staticFiles } from './http/staticFiles';
import { restRoutes } from './rest/routes';
import type { Service } from './Service';
import { answerSession } from './session/answerSession';
import { checkCredential } from './session/checkCredential';

/** Every address of the service, in the order in which they are tried. */
export function createApp(service: Service, providers: Hono) {
  const { auth, givenAnswers, hosts, rules, settings, webOrigins } = service;
  const app = new Hono<{ Bindings: HttpBindings }>();

  // The web build keeps its library in SQLite, which needs a page isolated from other origins.
  app.use(async (c, next) => {
    await next();
    c.header('Cross-Origin-Opener-Policy', 'same-origin');
    c.header('Cross-Origin-Embedder-Policy', 'credentialless');
    c.header('Cross-Origin-Resource-Policy', 'cross-origin');
  });
  app.use(refuseForeignPages(hosts, webOrigins));
  app.use('/api/*', requestId());
  app.use(
    '/api/*',
    cors({
      origin: webOrigins,
      credentials: true,
      allowHeaders: ['Content-Type', 'Idempotency-Key'],
      exposeHeaders: ['Retry-After', 'X-Request-Id', 'Content-Type', 'Content-Length'],
    }),
  );
  // A collector's binders are megabytes of text. Pictures are compressed by nature, and the web build is on this machine.
  app.use('/api/*', compress());
  // Ahead of the rules: a download from the development server's page has to read a refusal too.
  app.use('/pictures/*', cors({ exposeHeaders: ['Retry-After'] }));
  app.use(limitBodies);

  app.route('/dev', devRoutes(service));
  app.use(applyRequestRules(rules));
  app.route('/provider', providers);
  app.route('/flags', flagRoutes());
  app.route('/pictures', pictureRoutes(service.uploads));
  app.get('/api/auth/has-credential', requireSession(auth), (c) =>
    c.json(checkCredential(service.database, c.get('session').user.id)),
  );
  app.on(['GET', 'POST'], '/api/auth/*', answerOnce(givenAnswers), (c) => answerSession(c, auth));
  app.route('/api', restRoutes(service));
  app.route('/', staticFiles(settings.webDir));

  app.onError((error, c) => {
    const refusal = error instanceof ServiceError ? error : findRefusal(service.database, c);
    if (refusal) return c.json(refusal.body, refusal.status);
    console.error(error);
    return c.json({ message: 'Something went wrong in the local service' }, 500);
  });
  return app;
}
