/*
 * Maps the HTTP routes under `/trading` to functions that take the database and the signed-in
 * user. Reads answer directly, while changes first validate the body and then run inside
 * `database.write`. Who may do what is decided in the called functions, which throw refusals
 * instead of returning them. The routes for requests are mounted at the end from their own module.
 */
import { Hono } from 'hono';
import { listTradingMatchesSchema, tradingCandidateLotPageQuerySchema } from '@/domain/schemas/tradingMatches';
import {
  activateTradingSchema,
  updateTradingHubVisibilitySchema,
  updateTradingSettingsSchema,
} from '@/domain/schemas/tradingSettings';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody, readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { listMatches } from './matches';
import { readLotPage } from './readLotPage';
import { readPairEligibility } from './requests/eligibility';
import { tradeRequestRoutes } from './requests/routes';
import { activateTrading, readTradingSettings, setHubVisibility, updateTradingSettings } from './tradingSettings';

export function tradingRoutes(service: Service) {
  const { database } = service;
  return new Hono<SignedIn>()
    .basePath('/trading')
    .get('/settings', (c) => c.json(readTradingSettings(database, currentUser(c).id)))
    .patch('/settings', async (c) => {
      // The body is awaited before the write begins, so a slow client does not hold the write up.
      const changes = await readBody(c, updateTradingSettingsSchema);
      return c.json(await database.write(() => updateTradingSettings(database, currentUser(c).id, changes)));
    })
    .put('/settings/activation', async (c) => {
      // Activation touches both the profile and the settings, so the two changes belong in one
      // `write` callback.
      const activation = await readBody(c, activateTradingSchema);
      return c.json(await database.write(() => activateTrading(database, currentUser(c).id, activation)));
    })
    .put('/settings/hub-visibility', async (c) => {
      const { visible } = await readBody(c, updateTradingHubVisibilitySchema);
      return c.json(await database.write(() => setHubVisibility(database, currentUser(c).id, visible)));
    })
    .get('/matches', (c) => c.json(listMatches(database, readerOf(c), readQuery(c, listTradingMatchesSchema))))
    .get('/matches/:userId/lots/page', (c) => {
      // `userId` in the path is the other collector; the reader comes from the session.
      const page = readQuery(c, tradingCandidateLotPageQuerySchema);
      return c.json(readLotPage(database, readerOf(c), c.req.param('userId'), page));
    })
    .get('/matches/:userId/eligibility', (c) =>
      c.json(readPairEligibility(database, currentUser(c).id, c.req.param('userId'))),
    )
    .route('/requests', tradeRequestRoutes(service));
}
