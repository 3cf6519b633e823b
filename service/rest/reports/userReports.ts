import type { z } from 'zod';
import type { createUserReportSchema } from '@/domain/schemas/report';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';
import { isParticipant } from '../chat/participants';
import { addReport, hasReported } from './reports';

// The app tells the refusals of this file apart by their words.

/** A report on a collector's profile, or on one of their messages. Each can be reported only once by each reporter. */
export function addUserReport(
  database: Database,
  reporterId: string,
  { reportedUserId, reason, comment, conversationId, reportedMessageId }: z.output<typeof createUserReportSchema>,
): void {
  if (reportedUserId === reporterId) throw new ServiceError(422, 'You cannot report yourself');
  if (conversationId && reportedMessageId) {
    if (!isParticipant(database, conversationId, reporterId)) {
      throw new ServiceError(403, 'You are not a participant of the provided conversation');
    }
    checkMessage(database, { id: reportedMessageId, conversationId }, reportedUserId);
  }

  const entityType = reportedMessageId ? 'message' : 'user';
  const report = { reporterId, entityType, entityId: reportedMessageId ?? reportedUserId } as const;
  if (hasReported(database, report))
    throw new ServiceError(409, `A pending report already exists for this ${entityType}`);
  addReport(database, { ...report, reportedUserId, reason, comment });
}

function checkMessage(database: Database, reported: { id: string; conversationId: string }, authorId: string): void {
  const message = database.get(
    query
      .selectFrom('message')
      .select('senderId')
      .where((eb) => eb.and(reported)),
  );
  if (!message) throw new ServiceError(422, 'The message does not belong to the provided conversation');
  if (message.senderId !== authorId) throw new ServiceError(422, 'The message author does not match the reported user');
}
