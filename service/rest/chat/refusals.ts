import type { ChatErrorCode } from '@/domain/enums/chat';
import type { Database } from '../../database/Database';
import { ServiceError } from '../../http/ServiceError';
import { hasBlocked } from '../profiles/relations';

/** The app looks for the code in the message, since a socket's refusal is only a text. */
export const chatRefusal = (code: ChatErrorCode) =>
  new ServiceError(code === 'CHAT_RATE_LIMITED' ? 429 : 403, code, { code });

export function requireNoBlock(database: Database, senderId: string, recipientId: string): void {
  if (hasBlocked(database, senderId, recipientId)) throw chatRefusal('DM_BLOCKED');
  if (hasBlocked(database, recipientId, senderId)) throw chatRefusal('DM_BLOCKED_BY_RECIPIENT');
}
