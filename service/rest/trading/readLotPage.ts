import { sql } from 'kysely';
import type { z } from 'zod';
import type { TradingLotPage } from '@/domain/records/trading';
import type { tradingCandidateLotPageQuerySchema } from '@/domain/schemas/tradingMatches';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { SortedList } from '../../database/SortedList';
import { withPicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { selectLots, selectWantedIds } from './lots';
import { requirePair } from './pairs';
import { checkEarlierRequests, isOpen } from './requests/eligibility';
import { partnerIdOf, requireOwnRequest } from './requests/storedRequests';
import { tradingRefusal } from './tradingRefusal';

/** A page of one side's whole lot, the cards that the other side wants first. */
export function readLotPage(
  database: Database,
  { userId, origin }: Reader,
  candidateId: string,
  { side, requestId, cursor, limit }: z.output<typeof tradingCandidateLotPageQuerySchema>,
): TradingLotPage {
  const request = requestId ? requireOwnRequest(database, userId, requestId) : undefined;
  if (request && partnerIdOf(request, userId) !== candidateId) throw tradingRefusal('not_participant');
  // A pause doesn't stop the two of an open request; once it is over, they are a pair like any other.
  if (!request || !isOpen(request)) requirePair(database, userId, candidateId);
  // Told now, it spares the picking for a request that would be refused.
  if (!request) checkEarlierRequests(database, userId, candidateId);

  const [ownerId, otherId] = side === 'viewer' ? [userId, candidateId] : [candidateId, userId];
  const lot = selectLots([ownerId]).select(['photocardId', 'quantity', 'imageKey']);
  const sortKey = sql<string>`(photocardId not in ${selectWantedIds(otherId)}) || photocardId`;
  const rest = new SortedList(database, lot.select(sortKey.as('sortKey')), 'asc').after(cursor ?? '').first(limit + 1);
  const page = rest.slice(0, limit);
  const lotPage: TradingLotPage = {
    items: page.map(({ photocardId, quantity, imageKey }) => withPicture(origin)({ photocardId, quantity, imageKey })),
    nextCursor: rest.length > limit ? page.at(-1)?.sortKey : null,
  };
  if (!requestId || cursor) return lotPage;

  const proposed = query
    .selectFrom('tradeItem')
    .select('photocardId')
    .where((eb) => eb.and({ requestId, ownerId }));
  return { ...lotPage, selectedItems: database.all(lot.where('photocardId', 'in', proposed)).map(withPicture(origin)) };
}
