import type { ProfileStatistics } from '@/domain/records/profiles';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound } from '../../http/ServiceError';
import { countCollection } from '../collection/statuses';

const count = query.fn.countAll<number>().as('count');
const follows = query.selectFrom('follow').select(count);
const approvedCards = query.selectFrom('photocard').select(count).where('proposal', '=', 'approved');

export function readProfileStatistics(database: Database, idOrUsername: string): ProfileStatistics {
  const user = database.get(
    query
      .selectFrom('user')
      .select('id')
      .where((eb) => eb('id', '=', idOrUsername).or('username', '=', idOrUsername.toLowerCase())),
  );
  if (!user) throw notFound('Profile');
  return {
    followers: database.get(follows.where('followedId', '=', user.id))?.count ?? 0,
    following: database.get(follows.where('followerId', '=', user.id))?.count ?? 0,
    photocardsAdded: database.get(approvedCards.where('createdById', '=', user.id))?.count ?? 0,
    // The service keeps no trades yet.
    tradingPartners: 0,
    collection: countCollection(database, user.id),
  };
}
