/*
 * Builds the body of a user report and turns a refused one into a translation key. One test for a
 * message context serves both the body and the wording of the sheet.
 */
import type { z } from 'zod';
import { getServiceMessage } from '@/core/api/ApiError';
import type { createUserReportSchema } from '@/domain/schemas/report';

/**
 * The shape before parsing, which is what a caller passes in.
 */
type CreateUserReportInput = z.input<typeof createUserReportSchema>;

/** A collector, or with both further ids one of their messages. */
export type ReportTarget = Pick<CreateUserReportInput, 'reportedUserId' | 'conversationId' | 'reportedMessageId'>;

export const isMessageReportContext = ({ conversationId, reportedMessageId }: ReportTarget): boolean =>
  Boolean(conversationId && reportedMessageId);

/**
 * Both message ids go in together or not at all, since spreading false adds no keys. A comment of
 * blanks alone becomes undefined.
 */
export function buildCreateUserReportInput(draft: CreateUserReportInput): CreateUserReportInput {
  const { reportedUserId, reason, comment, conversationId, reportedMessageId } = draft;
  return {
    reportedUserId,
    reason,
    comment: comment?.trim() || undefined,
    ...(isMessageReportContext(draft) && { conversationId, reportedMessageId }),
  };
}

/** The service tells its refusals apart by their wording alone. */
const keysByPhrase = [
  ['cannot report yourself', 'userReport.errors.self'],
  ['already exists for this user', 'userReport.errors.duplicateUser'],
  ['already exists for this message', 'userReport.errors.duplicateMessage'],
  ['does not belong to the provided conversation', 'userReport.errors.messageConversationMismatch'],
  ['not a participant of the provided conversation', 'userReport.errors.notConversationParticipant'],
  ['author does not match', 'userReport.errors.messageAuthorMismatch'],
] as const;

/**
 * The first phrase found wins, and case matters. An unlisted wording, or an error without a
 * service message, gives the generic key.
 */
export function getUserReportErrorKey(error: unknown) {
  const message = getServiceMessage(error) ?? '';
  return keysByPhrase.find(([phrase]) => message.includes(phrase))?.[1] ?? 'userReport.errors.generic';
}
