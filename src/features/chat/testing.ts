/*
 * Builds a text message for tests, with the id as its content unless `fields` overrides it.
 */
import type { ChatMessage } from '@/domain/records/chat';

export const createMessage = (id: string, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id,
  conversationId: 'room',
  senderId: 'jun',
  type: 'text',
  content: id,
  createdAt: '2026-03-05T12:00:00.000Z',
  ...fields,
});
