/*
 * Stores what a participant says about a trade partner: feedback on the request, or a report that
 * can also block the partner. Both first require that the user takes part in the request and that
 * it led to an accepted contact, so nothing is written for a stranger or a pending request.
 */
import type { z } from 'zod';
import type { privateTradeFeedbackSchema, reportTradeRequestSchema } from '@/domain/schemas/tradeSafety';
import { hasAcceptedTradeContact } from '@/domain/trading/decideTradeRequest';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { blockUser } from '../../chat/blocks';
import type { Transaction } from '../../chat/storeMessage';
import { userExists } from '../../profiles/relations';
import { addReport } from '../../reports/reports';
import { tradingRefusal } from '../tradingRefusal';
import { partnerIdOf, requireOwnRequest, type StoredRequest } from './storedRequests';

/** Replaces what this participant said before. No answer of the service ever shows it. */
export function saveTradeFeedback(
  { database, now }: Transaction,
  userId: string,
  requestId: string,
  { outcome, safetyReason, comment }: z.output<typeof privateTradeFeedbackSchema>,
): void {
  requireContact(database, userId, requestId);
  // Fields left out become null, so that a replacement clears them. A safety concern with a
  // comment, followed by a plain positive, keeps neither reason nor comment.
  const feedback = { outcome, safetyReason: safetyReason ?? null, comment: comment ?? null, updatedAt: now };
  database.run(
    query
      .insertInto('tradeFeedback')
      .values({ ...feedback, requestId, userId })
      .onConflict((conflict) => conflict.doUpdateSet(feedback)),
  );
}

export function reportTradeRequest(
  transaction: Transaction,
  reporterId: string,
  requestId: string,
  { blockUser: alsoBlock, ...report }: z.output<typeof reportTradeRequestSchema>,
): void {
  const { database } = transaction;
  // The partner is derived from the request, so a reporter cannot name somebody else.
  const reportedUserId = partnerIdOf(requireContact(database, reporterId, requestId), reporterId);
  addReport(database, { ...report, reporterId, reportedUserId, entityType: 'tradeRequest', entityId: requestId });
  // The partner's account may be gone by now. The report is kept all the same, and the block is
  // skipped.
  if (alsoBlock && userExists(database, reportedUserId)) blockUser(transaction, reporterId, reportedUserId);
}

function requireContact(database: Database, userId: string, requestId: string): StoredRequest {
  const request = requireOwnRequest(database, userId, requestId);
  // Looks at whether contact was ever accepted, not at the present state: a closed or completed
  // request still passes.
  if (!hasAcceptedTradeContact(request)) throw tradingRefusal('invalid_state', 'This request was never accepted');
  return request;
}
