import { getTradingMatchingRegion } from '@/domain/countries';
import type { TradingSettings } from '@/domain/records/trading';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { findFollow, selectBlockedEitherWay } from '../profiles/relations';
import { tradingRefusal } from './tradingRefusal';
import { readTradingSettings, requireActiveTrader } from './tradingSettings';

type Whereabouts = Pick<TradingSettings, 'countryCode' | 'reach'>;

/** Where trading isn't offered, or no country is given, only "worldwide" reaches anybody. */
function reaches({ reach, countryCode }: Whereabouts, other: Whereabouts): boolean {
  if (reach === 'worldwide') return true;
  const region = getTradingMatchingRegion(countryCode ?? '');
  if (!region) return false;
  if (reach === 'region') return region === getTradingMatchingRegion(other.countryCode ?? '');
  return countryCode === other.countryCode;
}

/** Everybody with whom this collector may trade. Refuses one who may trade with nobody. */
export function listPossiblePartnerIds(database: Database, userId: string): string[] {
  const own = requireActiveTrader(database, userId);
  if (!own.hubVisible) throw tradingRefusal('TRADING_HIDDEN');
  const traders = database.all(
    query
      .selectFrom('tradingSettings as trader')
      .leftJoin('profile', 'profile.userId', 'trader.userId')
      .select(['trader.userId', 'reach', 'country as countryCode'])
      .where((eb) => eb.and({ status: 'active', hubVisible: true }))
      .where('trader.userId', '!=', userId)
      .where('trader.userId', 'not in', selectBlockedEitherWay(userId)),
  );
  return traders.filter((other) => reaches(own, other) && reaches(other, own)).map((other) => other.userId);
}

export function requirePair(database: Database, userId: string, otherId: string): void {
  if (listPossiblePartnerIds(database, userId).includes(otherId)) return;
  const { status, hubVisible } = readTradingSettings(database, otherId);
  throw tradingRefusal(status === 'active' && hubVisible ? 'TRADING_PAIR_INELIGIBLE' : 'TRADING_RECIPIENT_UNAVAILABLE');
}

/** What a request needs in place of a match. */
export function requireMutualFollow(database: Database, userId: string, recipientId: string): void {
  if (!findFollow(database, userId, recipientId) || !findFollow(database, recipientId, userId)) {
    throw tradingRefusal('TRADING_PAIR_INELIGIBLE');
  }
  if (!readTradingSettings(database, recipientId).manualMutualFollowRequestsEnabled) {
    throw tradingRefusal('TRADING_MANUAL_REQUEST_DISABLED');
  }
}
