import type { TradingReach } from '@/domain/schemas/tradingSettings';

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
