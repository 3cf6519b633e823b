import { z } from 'zod';
import {
  feedbackTicketStatuses,
  feedbackTicketTypes,
  TICKET_MESSAGE_MAX_LENGTH,
  TICKET_SUBJECT_MAX_LENGTH,
} from '@/domain/enums/feedback';
import { maxLength, trimmedNonEmptyString } from './fields';

const content = trimmedNonEmptyString().check(maxLength(TICKET_MESSAGE_MAX_LENGTH));

export const createFeedbackTicketSchema = z.object({
  type: z.enum(feedbackTicketTypes),
  subject: trimmedNonEmptyString().check(maxLength(TICKET_SUBJECT_MAX_LENGTH)),
  content,
});

export const createFeedbackTicketMessageSchema = z.object({
  /** Names the message, so that sending it again adds no second one. */
  clientMessageId: z.uuid().optional(),
  content,
});

/** A reply of the service's staff; an internal one is hidden from the ticket's author. */
export const replyFeedbackTicketSchema = createFeedbackTicketMessageSchema.extend({
  clientMessageId: z.uuid(),
  internal: z.boolean().optional(),
});

export const updateFeedbackTicketStatusSchema = z
  .object({
    status: z.enum(feedbackTicketStatuses).optional(),
    type: z.enum(feedbackTicketTypes).optional(),
    /** Null takes the ticket from whoever had it. */
    assigneeId: z.uuid().nullish(),
  })
  .refine(
    ({ status, type, assigneeId }) => [status, type, assigneeId].some((field) => field !== undefined),
    'At least one field is required',
  );
