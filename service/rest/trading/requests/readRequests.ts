/*
 * Reads trade requests for one of their two participants, as a page or singly. Both ways pass
 * through the same description, which joins the stored row with its cards, the reader's own
 * confirmation and the partner's profile. The result therefore depends on who reads: the two
 * participants see different partners and confirmation times.
 */
import type { z } from 'zod';
import type { TradeRequest, TradingPage } from '@/domain/records/trading';
import type { listTradeRequestsSchema } from '@/domain/schemas/tradeRequest';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { readPartners } from '../readPartners';
import {
  getCurrentState,
  partnerIdOf,
  requireOwnRequest,
  selectRequestsOf,
  type StoredRequest,
} from './storedRequests';

/** Sent and received ones, the newest first. The cursor is the id of the last request read. */
export function listTradeRequests(
  database: Database,
  reader: Reader,
  { cursor, limit }: z.output<typeof listTradeRequestsSchema>,
): TradingPage<TradeRequest> {
  // The id settles the order of requests created at the same moment. Without it, a page boundary
  // between them could skip or repeat one.
  let requests = selectRequestsOf(reader.userId).orderBy('createdAt', 'desc').orderBy('id', 'desc');
  if (cursor) {
    // The cursor has to be a request of this reader; the lookup refuses it otherwise.
    const last = requireOwnRequest(database, reader.userId, cursor);
    // Compares the pair as a whole: after (10:00, b) come (10:00, a) and whatever is earlier than
    // 10:00.
    requests = requests.where((eb) => eb(eb.refTuple('createdAt', 'id'), '<', eb.tuple(last.createdAt, last.id)));
  }
  // One row more than asked for tells whether another page exists. With a limit of 20, 21 rows
  // give 20 items and the id of the twentieth as cursor, while exactly 20 rows give null.
  const rest = database.all(requests.limit(limit + 1));
  const items = rest.slice(0, limit).map((request) => describeRequest(database, reader, request));
  return { items, nextCursor: rest.length > limit ? items.at(-1)?.id : null };
}

export const readTradeRequest = (database: Database, reader: Reader, requestId: string): TradeRequest =>
  describeRequest(database, reader, requireOwnRequest(database, reader.userId, requestId));

function describeRequest(database: Database, { userId, origin }: Reader, request: StoredRequest): TradeRequest {
  const { id, initiatorId, recipientId, source, expiresAt, acceptedAt, conversationId } = request;
  const partnerId = partnerIdOf(request, userId);
  const items = database.all(
    query
      .selectFrom('tradeItem')
      .innerJoin('photocard', 'photocard.id', 'photocardId')
      .select(['ownerId', 'photocardId', 'quantity', 'imageKey'])
      .where('requestId', '=', id)
      .orderBy('rank'),
  );
  // Looks up the reader's row alone, so a confirmation by the partner does not show up as the
  // reader's.
  const confirmation = database.get(
    query
      .selectFrom('tradeConfirmation')
      .select('createdAt')
      .where((eb) => eb.and({ requestId: id, userId })),
  );

  return {
    id,
    state: getCurrentState(request),
    initiatorId,
    recipientId,
    source,
    expiresAt,
    activeProposal: {
      id: request.proposalId,
      version: request.proposalVersion,
      proposerId: request.proposerId,
      items: items.map(withPicture(origin)),
    },
    acceptedAt,
    conversationId,
    currentUserConfirmedAt: confirmation?.createdAt ?? null,
    partner: readPartners(database, origin, [partnerId]).get(partnerId) ?? null,
  };
}
