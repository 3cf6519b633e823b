import { Hono } from 'hono';
import { currentUser, type SignedIn } from '../../http/session';
import type { Service } from '../../Service';
import { readDailyChallengeStatus } from './dailyChallenge';

export const gameRoutes = ({ database }: Service) =>
  new Hono<SignedIn>().get('/gamification/daily-challenge/status', (c) =>
    c.json(readDailyChallengeStatus(database, currentUser(c).id, new Date())),
  );
