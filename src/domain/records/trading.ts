import type { TradeRequestSource, TradeRequestState } from '@/domain/enums/trading';
import type { TradingReach } from '@/domain/schemas/tradingSettings';
import type { Pictured } from './pictures';

/** The signed-in user's own trading settings. */
export type TradingSettings = {
  status: 'not_activated' | 'active' | 'paused' | 'restricted';
  countryCode?: string | null;
  /** Who can match with the user; "country" where it is missing. */
  reach?: TradingReach | null;
  /** Whether the trading tab and its hub are shown. */
  hubVisible: boolean;
  /** Whether mutual follows may ask for a trade without a card match. */
  manualMutualFollowRequestsEnabled: boolean;
};

/** One page of a trading list. The cursor is handed back unread; the last page has none. */
export type TradingPage<Item> = { items: Item[]; nextCursor?: string | null };

/** One card that a collector offers, with the number of copies that can still go into a trade. */
export type TradingLot = Pictured & { photocardId: string; quantity: number };

export type TradingLotPage = TradingPage<TradingLot> & {
  /** On the first page, when a request is named: this side's cards of its proposal that are still in the lot. */
  selectedItems?: TradingLot[];
};

/** The other side of a match or request. */
export type TradingPartner = {
  username?: string | null;
  displayUsername?: string | null;
  image?: string | null;
  countryCode?: string | null;
};

export type TradingMatch = TradingPartner & {
  userId: string;
  viewerWantsFromCandidate: TradingLot[];
  candidateWantsFromViewer: TradingLot[];
};

/** Whether the reader may ask a mutual follow for a trade without a match. */
export type TradingPairEligibility = { eligible: boolean };

export type TradeProposalItem = Pictured & {
  /** The collector who gives the card. */
  ownerId: string;
  photocardId: string;
  quantity: number;
};

/** Holds the cards of both sides. Each counterproposal is a new one, with the next version. */
export type TradeProposal = { id: string; version: number; proposerId: string; items: TradeProposalItem[] };

export type TradeRequest = {
  id: string;
  state: TradeRequestState;
  initiatorId: string;
  recipientId: string;
  source: TradeRequestSource;
  /** Until when the active proposal can be answered. */
  expiresAt: string;
  activeProposal: TradeProposal;
  acceptedAt?: string | null;
  /** The trade's own conversation, from the acceptance on. */
  conversationId?: string | null;
  /** When the reader declared the trade completed. */
  currentUserConfirmedAt?: string | null;
  /** Missing when that account is gone. */
  partner?: TradingPartner | null;
};

/** `needsUpdate`: an accept found that the proposal's cards are no longer all there, and accepted nothing. */
export type TradeRequestActionResult = { request: TradeRequest; needsUpdate: boolean };
