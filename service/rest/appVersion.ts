import { Hono } from 'hono';
import type { Database } from '../database/Database';

/** Asked on every start of the app, signed in or not. */
export const appVersionRoutes = (database: Database) =>
  new Hono().get('/app-version/mobile', (c) => {
    const minimal = database.get<{ version: string | null }>('select version from minimalAppVersion');
    const patchNote = database.get<{ version: string; summary: string; content: string | null }>(
      'select version, summary, content from patchNote order by createdAt desc limit 1',
    );
    return c.json({ minimalVersion: minimal?.version ?? null, patchNote: patchNote ?? null });
  });
