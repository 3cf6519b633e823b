import type { ChatErrorCode } from '@/domain/enums/chat';

/** Searched in this order: "DM_BLOCKED" is a part of the code before it. */
const keysByCode = {
  CHAT_RATE_LIMITED: 'chat.errors.rateLimited',
  DM_REQUIRES_INVERSE_FOLLOW: 'chat.errors.dmRequiresInverseFollow',
  DM_BLOCKED_BY_RECIPIENT: 'chat.errors.dmBlockedByRecipient',
  DM_BLOCKED: 'chat.errors.dmBlocked',
  CONVERSATION_READ_ONLY: 'chat.errors.readOnly',
  PHOTOCARD_UNAVAILABLE: 'chat.photocard.unavailable',
} as const satisfies Record<ChatErrorCode, string>;

export type ChatSendErrorKey = (typeof keysByCode)[ChatErrorCode] | 'chat.sendError';

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** Every place of a socket's refusal or a service's error where a code may stand. */
function listTexts(failure: unknown): string[] {
  if (!isObject(failure)) return typeof failure === 'string' ? [failure] : [];
  const { message, data } = failure;
  const body = isObject(data) ? data : { message: data };
  const details: unknown[] = Array.isArray(body.message) ? body.message : [body.message, body.error];
  return [message, ...details]
    .map((part) => (part instanceof Error ? part.message : part))
    .filter((text) => typeof text === 'string');
}

/** The text key for any failure of sending. Never throws. */
export function getChatSendErrorKey(failure: unknown): ChatSendErrorKey {
  const texts = listTexts(failure);
  const found = Object.entries(keysByCode).find(([code]) => texts.some((text) => text.includes(code)));
  return found?.[1] ?? 'chat.sendError';
}
