import type { TradingSettings } from '@/domain/records/trading';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

const untouched: TradingSettings = {
  status: 'not_activated',
  hubVisible: true,
  manualMutualFollowRequestsEnabled: true,
};

export function readTradingSettings(database: Database, userId: string): TradingSettings {
  const stored = database.get(
    query
      .selectFrom('tradingSettings')
      .leftJoin('profile', 'profile.userId', 'tradingSettings.userId')
      .select(['status', 'reach', 'hubVisible', 'manualMutualFollowRequestsEnabled', 'country as countryCode'])
      .where('tradingSettings.userId', '=', userId),
  );
  return stored ?? untouched;
}
