import { z } from 'zod';
import { MESSAGE_MAX_LENGTH, PHOTOCARD_NOTE_MAX_LENGTH } from '@/domain/enums/chat';
import { maxLength, timeText, trimmedNonEmptyString, trimmedString } from './fields';

export const chatRoomSchema = z.object({ conversationId: z.uuid() });

export const sendMessageSchema = chatRoomSchema.extend({
  clientMessageId: z.uuid().optional(),
  content: trimmedNonEmptyString().check(maxLength(MESSAGE_MAX_LENGTH)),
  /** Only the service writes the other types. */
  type: z.literal('text').default('text'),
});

/** Id and time of the oldest message that the reader has; neither for the first page. */
export const listMessagesSchema = z.object({ beforeId: z.uuid().optional(), before: timeText.optional() });

export const createDirectConversationSchema = z.object({ targetUserId: z.uuid() });

export const sendPhotocardMessageSchema = z.object({
  clientMessageId: z.uuid(),
  photocardId: z.uuid(),
  recipientId: z.uuid(),
  note: trimmedString.check(maxLength(PHOTOCARD_NOTE_MAX_LENGTH)).optional(),
});
