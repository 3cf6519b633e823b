/*
 * Checks which text key is chosen for the many shapes of a failure: a string, an Error, a
 * service's body, or null.
 */
import { getChatSendErrorKey } from './getChatSendErrorKey';

// With two codes in one failure, the order of the key table decides, not that of the texts. A list
// in `message`, even an empty one, hides the `error` beside it.
test.each([
  ['Refused: DM_BLOCKED', 'chat.errors.dmBlocked'],
  [new Error('DM_BLOCKED_BY_RECIPIENT'), 'chat.errors.dmBlockedByRecipient'],
  [{ message: 'Forbidden', data: 'CONVERSATION_READ_ONLY' }, 'chat.errors.readOnly'],
  [{ data: { error: new Error('PHOTOCARD_UNAVAILABLE') } }, 'chat.photocard.unavailable'],
  [{ data: { message: [7, 'DM_BLOCKED', 'CHAT_RATE_LIMITED'] } }, 'chat.errors.rateLimited'],
  [{ data: { message: [], error: 'DM_BLOCKED' } }, 'chat.sendError'],
  ['Socket not connected', 'chat.sendError'],
  [null, 'chat.sendError'],
])('%p reads %s', (failure, key) => expect(getChatSendErrorKey(failure)).toBe(key));
