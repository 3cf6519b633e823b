import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound, ServiceError } from '../../http/ServiceError';
import { userExists } from '../profiles/relations';
import { blockTradeRequests } from '../trading/requests/endRequests';
import type { Transaction } from './storeMessage';

/** Stops the pair's messages and matches, and ends every trade request between them. */
export function blockUser(transaction: Transaction, blockerId: string, blockedId: string): void {
  const { database, now } = transaction;
  if (blockerId === blockedId) throw new ServiceError(422, 'You cannot block yourself');
  if (!userExists(database, blockedId)) throw notFound('User');
  database.run(
    query
      .insertInto('block')
      .values({ blockerId, blockedId, createdAt: now })
      .onConflict((conflict) => conflict.doNothing()),
  );
  blockTradeRequests(transaction, blockerId, blockedId);
}

/** The requests that the block has ended stay ended. */
export function unblockUser(database: Database, blockerId: string, blockedId: string): void {
  database.run(query.deleteFrom('block').where((eb) => eb.and({ blockerId, blockedId })));
}
