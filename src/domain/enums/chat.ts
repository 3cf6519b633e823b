export const MESSAGE_MAX_LENGTH = 1000;

export const PHOTOCARD_NOTE_MAX_LENGTH = 500;

/** A page of history with fewer messages is the last. */
export const MESSAGE_PAGE_SIZE = 50;

/** What a system message in a trade's conversation tells of. */
export type ChatSystemEvent =
  | 'trade_accepted'
  | 'matching_pause_released'
  | 'trade_completion_declared'
  | 'trade_completed'
  | 'trade_closed'
  | 'trade_blocked';

/** Why a message is refused. The code stands somewhere in the refusal's text. */
export type ChatErrorCode =
  | 'CHAT_RATE_LIMITED'
  | 'DM_REQUIRES_INVERSE_FOLLOW'
  | 'DM_BLOCKED_BY_RECIPIENT'
  | 'DM_BLOCKED'
  | 'CONVERSATION_READ_ONLY'
  | 'PHOTOCARD_UNAVAILABLE';
