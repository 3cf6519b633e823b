/*
 * Checks what a participant says about a trade, as private feedback or as a report. In feedback,
 * two refinements tie `safetyReason` to `outcome`: a safety concern must have one and a positive
 * outcome must not, and both put their issue on `safetyReason`. A report needs a reason of its own
 * list.
 */
import { z } from 'zod';
import { userReportReasons } from '@/domain/enums/reports';
import { TRADE_FEEDBACK_COMMENT_MAX_LENGTH, tradeSafetyReasons } from '@/domain/enums/trading';
import { maxLength, trimmedString } from './fields';
import { reportComment } from './report';

/** What one side tells the service about a trade; the other side never sees it. */
export const privateTradeFeedbackSchema = z
  .object({
    outcome: z.enum(['positive', 'safety_concern']),
    safetyReason: z.enum(tradeSafetyReasons).optional(),
    comment: trimmedString.check(maxLength(TRADE_FEEDBACK_COMMENT_MAX_LENGTH)).optional(),
  })
  .refine(({ outcome, safetyReason }) => outcome !== 'safety_concern' || safetyReason, {
    path: ['safetyReason'],
    error: 'A structured safety reason is required.',
  })
  .refine(({ outcome, safetyReason }) => outcome !== 'positive' || !safetyReason, {
    path: ['safetyReason'],
    error: 'Positive feedback cannot contain a safety reason.',
  });

/**
 * Leaving out `blockUser` means true, so a caller that wants no block has to send false.
 */
export const reportTradeRequestSchema = z.object({
  reason: z.enum(userReportReasons),
  comment: reportComment.optional(),
  blockUser: z.boolean().default(true),
});
