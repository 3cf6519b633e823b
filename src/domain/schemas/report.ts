/*
 * Checks reports about photocards, other catalogue records and users, with reasons from a separate
 * list for each kind.
 */
import { z } from 'zod';
import {
  entityReportEntityTypes,
  entityReportReasons,
  photocardReportReasons,
  REPORT_COMMENT_MAX_LENGTH,
  userReportReasons,
} from '@/domain/enums/reports';
import { maxLength, trimmedString } from './fields';

export const reportComment = trimmedString.check(maxLength(REPORT_COMMENT_MAX_LENGTH));

/**
 * A blank comment is trimmed to an empty text and then becomes undefined, so " " counts as no
 * comment. User reports use reportComment directly and keep the empty text.
 */
const commentUnlessEmpty = reportComment.transform((comment) => comment || undefined).optional();

export const createPhotocardReportSchema = z.object({
  photocardId: z.uuid(),
  reason: z.enum(photocardReportReasons),
  comment: commentUnlessEmpty,
});

export const createEntityReportSchema = z.object({
  entityType: z.enum(entityReportEntityTypes),
  entityId: z.uuid(),
  reason: z.enum(entityReportReasons),
  comment: commentUnlessEmpty,
});

/**
 * A message is reported together with its conversation or not at all: both ids or neither pass,
 * and one alone is an error on reportedMessageId.
 */
export const createUserReportSchema = z
  .object({
    reportedUserId: z.uuid(),
    reason: z.enum(userReportReasons),
    comment: reportComment.optional(),
    conversationId: z.uuid().optional(),
    reportedMessageId: z.uuid().optional(),
    /** Trades have a report of their own, which knows both sides. */
    tradeRequestId: z.never().optional(),
  })
  .refine(({ conversationId, reportedMessageId }) => Boolean(conversationId) === Boolean(reportedMessageId), {
    path: ['reportedMessageId'],
    error: 'conversationId and reportedMessageId must be provided together',
  });
