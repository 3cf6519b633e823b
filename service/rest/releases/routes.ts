import { Hono } from 'hono';
import type { Service } from '../../Service';
import { readAppVersionPolicy } from './appVersionPolicy';

/** Asked on every start of the app, signed in or not. */
export const appVersionRoutes = ({ database }: Service) =>
  new Hono().get('/app-version/mobile', (c) => c.json(readAppVersionPolicy(database)));
