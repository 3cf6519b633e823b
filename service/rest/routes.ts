import { Hono } from 'hono';
import { requireSession } from '../http/session';
import type { Service } from '../startService';
import { activityRoutes } from './activities';
import { appVersionRoutes } from './appVersion';
import { artistRoutes } from './artists';
import { conversationRoutes } from './conversations';
import { dailyChallengeRoutes } from './dailyChallenge';
import { deviceRoutes } from './devices';
import { notificationPreferenceRoutes } from './notificationPreferences';
import { profileRoutes } from './profiles';
import { tradingSettingsRoutes } from './tradingSettings';

const signedInRoutes = [
  activityRoutes,
  artistRoutes,
  conversationRoutes,
  dailyChallengeRoutes,
  deviceRoutes,
  notificationPreferenceRoutes,
  profileRoutes,
  tradingSettingsRoutes,
];

/** The REST interface. Everything but the app version asks for a session. */
export function restRoutes({ auth, database }: Service) {
  const app = new Hono().route('/', appVersionRoutes(database));
  app.use(requireSession(auth));
  for (const routes of signedInRoutes) app.route('/', routes(database));
  return app.all('*', (c) => c.json({ message: `${c.req.method} ${c.req.path} is not available` }, 404));
}
