import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { existsSync } from 'node:fs';
import { join } from 'node:path';

const missingBuild = 'There is no web build in this folder yet. The API answers under /api.';

/** The web build: its files by name, and the app itself for every other page address. */
export function staticFiles(webDir: string): Hono {
  const app = new Hono();
  // Bundled files carry a hash of their content in their name; everything else may change with the next build.
  app.use('/_expo/static/*', async (c, next) => {
    await next();
    if (c.res.ok) c.header('Cache-Control', 'public, max-age=31536000, immutable');
  });
  app.get('*', serveStatic({ root: webDir }));
  app.get('*', async (c, next) => {
    const isFile = /\.[a-z0-9]+$/i.test(c.req.path);
    if (isFile) return c.notFound();
    if (!existsSync(join(webDir, 'index.html'))) return c.text(missingBuild, 404);
    c.header('Cache-Control', 'no-cache');
    return serveStatic({ root: webDir, path: 'index.html' })(c, next);
  });
  return app;
}
