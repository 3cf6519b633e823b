import type { ProfileStatistics } from '@/domain/records/profiles';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { countCollection } from '../collection/statuses';
import { countTradingPartners } from '../trading/requests/storedRequests';
import { requireUserId } from './requireUserId';

const count = query.fn.countAll<number>().as('count');
const follows = query.selectFrom('follow').select(count);
const approvedCards = query.selectFrom('photocard').select(count).where('proposal', '=', 'approved');

export function readProfileStatistics(database: Database, idOrUsername: string): ProfileStatistics {
  const userId = requireUserId(database, idOrUsername);
  return {
    followers: database.get(follows.where('followedId', '=', userId))?.count ?? 0,
    following: database.get(follows.where('followerId', '=', userId))?.count ?? 0,
    photocardsAdded: database.get(approvedCards.where('createdById', '=', userId))?.count ?? 0,
    tradingPartners: countTradingPartners(database, userId),
    collection: countCollection(database, userId),
  };
}
