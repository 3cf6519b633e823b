/*
 * Reads and changes a collector's trading settings and guards the moves between their states. Each
 * change ends in `save`, which writes the given columns and returns the settings as read back. The
 * country is kept in the profile, so reading combines two tables and activation writes to both.
 * Callers run the changes inside `database.write`.
 */
import type { Updateable } from 'kysely';
import type { z } from 'zod';
import type { TradingSettings } from '@/domain/records/trading';
import type { activateTradingSchema, updateTradingSettingsSchema } from '@/domain/schemas/tradingSettings';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Tables } from '../../database/tables';
import { updateProfileTexts } from '../profiles/profile';
import { tradingRefusal } from './tradingRefusal';

/**
 * Stands in for a collector without a stored row.
 */
const untouched: TradingSettings = {
  status: 'not_activated',
  hubVisible: true,
  manualMutualFollowRequestsEnabled: true,
};

/**
 * `active` is missing because it is no reason to refuse; callers rule it out before the lookup.
 */
const refusalByStatus = {
  not_activated: 'TRADING_NOT_ACTIVATED',
  paused: 'TRADING_PAUSED',
  restricted: 'PARTICIPATION_RESTRICTED',
} as const;

export function readTradingSettings(database: Database, userId: string): TradingSettings {
  const stored = database.get(
    query
      .selectFrom('tradingSettings')
      .select(['status', 'reach', 'hubVisible', 'manualMutualFollowRequestsEnabled'])
      .where('userId', '=', userId),
  );
  const profile = database.get(query.selectFrom('profile').select('country').where('userId', '=', userId));
  return { ...(stored ?? untouched), countryCode: profile?.country ?? null };
}

/** The settings of somebody who trades at present; anybody else is told why they don't. */
export function requireActiveTrader(database: Database, userId: string): TradingSettings {
  const settings = readTradingSettings(database, userId);
  if (settings.status !== 'active') throw tradingRefusal(refusalByStatus[settings.status]);
  return settings;
}

export function activateTrading(
  database: Database,
  userId: string,
  { countryCode, reach, termsVersion }: z.output<typeof activateTradingSchema>,
): TradingSettings {
  // Only a restriction stands in the way. Somebody who has paused may activate again, and is then
  // active with a visible hub.
  if (readTradingSettings(database, userId).status === 'restricted') throw tradingRefusal('PARTICIPATION_RESTRICTED');
  updateProfileTexts(database, userId, { country: countryCode });
  const adultAttestedAt = new Date().toISOString();
  return save(database, userId, { status: 'active', hubVisible: true, reach, termsVersion, adultAttestedAt });
}

export function updateTradingSettings(
  database: Database,
  userId: string,
  { paused, ...changes }: z.output<typeof updateTradingSettingsSchema>,
): TradingSettings {
  const { status } = readTradingSettings(database, userId);
  // Or resuming would be a way around the attestation, and out of a restriction.
  if (status === 'not_activated' || status === 'restricted') throw tradingRefusal(refusalByStatus[status]);
  // Without `paused` in the body, the present state stays: changing only the reach of a paused
  // collector keeps the pause, while `paused: false` ends it.
  return save(database, userId, { ...changes, status: (paused ?? status === 'paused') ? 'paused' : 'active' });
}

/**
 * Works without activation too: a first row made here still counts as not activated.
 */
export const setHubVisibility = (database: Database, userId: string, hubVisible: boolean): TradingSettings =>
  save(database, userId, { hubVisible });

/**
 * Inserts the row or, if there is one, updates just the columns in `changes`, so the others keep
 * their values.
 */
function save(database: Database, userId: string, changes: Updateable<Tables['tradingSettings']>): TradingSettings {
  database.run(
    query
      .insertInto('tradingSettings')
      .values({ ...changes, userId })
      .onConflict((conflict) => conflict.doUpdateSet(changes)),
  );
  return readTradingSettings(database, userId);
}
