import { z } from 'zod';
import { userReportReasons } from '@/domain/enums/reports';
import { maxLength, trimmedString } from './fields';
import { reportComment } from './report';

/** What one side tells the service about a trade; the other side never sees it. */
export const privateTradeFeedbackSchema = z
  .object({
    outcome: z.enum(['positive', 'safety_concern']),
    safetyReason: z.enum(['unsafe_contact', 'harassment', 'fraud_concern', 'counterfeit_concern', 'other']).optional(),
    comment: trimmedString.check(maxLength(500)).optional(),
  })
  .refine(({ outcome, safetyReason }) => outcome !== 'safety_concern' || safetyReason, {
    path: ['safetyReason'],
    error: 'A structured safety reason is required.',
  })
  .refine(({ outcome, safetyReason }) => outcome !== 'positive' || !safetyReason, {
    path: ['safetyReason'],
    error: 'Positive feedback cannot contain a safety reason.',
  });

export const reportTradeRequestSchema = z.object({
  reason: z.enum(userReportReasons),
  comment: reportComment.optional(),
  blockUser: z.boolean().default(true),
});
