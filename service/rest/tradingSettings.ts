/*
 * Answers `/trading/settings` for the signed-in user with one SQL query over the settings and the
 * profile. Without a settings row, defaults apply: not activated, hub visible, requests enabled.
 */
import { Hono } from 'hono';
import type { Database } from '../database/Database';
import { currentUser, type SignedIn } from '../http/session';

type SettingsRow = {
  status: string;
  reach: string | null;
  hubVisible: number;
  manualMutualFollowRequestsEnabled: number;
  countryCode: string | null;
};

export const tradingSettingsRoutes = (database: Database) =>
  new Hono<SignedIn>().get('/trading/settings', (c) => {
    const stored = database.get<SettingsRow>(
      `select status, reach, hubVisible, manualMutualFollowRequestsEnabled, country as countryCode
       from tradingSettings left join profile using (userId) where userId = ?`,
      currentUser(c).id,
    );
    // The flags arrive as numbers and leave as booleans. An empty country or reach is left out,
    // not sent as null.
    return c.json({
      status: stored?.status ?? 'not_activated',
      hubVisible: Boolean(stored?.hubVisible ?? 1),
      manualMutualFollowRequestsEnabled: Boolean(stored?.manualMutualFollowRequestsEnabled ?? 1),
      ...(stored?.countryCode && { countryCode: stored.countryCode }),
      ...(stored?.reach && { reach: stored.reach }),
    });
  });
