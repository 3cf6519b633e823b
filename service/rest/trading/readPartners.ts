import type { TradingPartner } from '@/domain/records/trading';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { avatarAddress } from '../../http/pictures';

/** By their ids. Accounts that are gone are left out. */
export function readPartners(database: Database, origin: string, ids: string[]): Map<string, TradingPartner> {
  const users = database.all(
    query
      .selectFrom('user')
      .leftJoin('profile', 'profile.userId', 'user.id')
      .select(['id', 'username', 'displayUsername', 'image', 'country as countryCode'])
      .where('id', 'in', ids),
  );
  return new Map(users.map(({ id, image, ...user }) => [id, { ...user, image: avatarAddress(origin, image) }]));
}
