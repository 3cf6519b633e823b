/** How a photocard was given out. Forms list the values in this order; new cards start as `Photocard`. */
export const PhotocardType = {
  Photocard: 'photocard',
  PreOrderBenefit: 'pre_order_benefit',
  LuckyDraw: 'lucky_draw',
  Event: 'event',
  FanSign: 'fan_sign',
  Broadcast: 'broadcast',
  SeasonsGreetings: 'seasons_greetings',
  Merchandise: 'merchandise',
} as const;
export type PhotocardType = (typeof PhotocardType)[keyof typeof PhotocardType];

/** In which of their lists collectors hold a card. */
export const CARD_STATUS = {
  HAVE: 'have',
  WANT: 'want',
  GETTING: 'getting',
  TRADING: 'trading',
} as const;
export type CardStatus = (typeof CARD_STATUS)[keyof typeof CARD_STATUS];

/** Every list of statuses follows this order. */
export const ALL_CARD_STATUSES = Object.values(CARD_STATUS);
