import { Hono } from 'hono';
import type { SignedIn } from '../../http/session';
import type { Service } from '../../Service';
import { requireUserId } from '../profiles/requireUserId';
import { badges } from './badges';
import { listUserBadges } from './userBadges';

export const badgeRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/gamification/badges', (c) => c.json(badges))
    .get('/gamification/users/:user/badges', (c) =>
      c.json(listUserBadges(database, requireUserId(database, c.req.param('user')))),
    );
