import { Hono } from 'hono';
import { currentUser, type SignedIn } from '../../http/session';
import type { Service } from '../../Service';
import { readTradingSettings } from './tradingSettings';

export const tradingRoutes = ({ database }: Service) =>
  new Hono<SignedIn>().get('/trading/settings', (c) => c.json(readTradingSettings(database, currentUser(c).id)));
