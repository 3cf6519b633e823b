import { openTab } from '@/core/navigation/openTab';
import { routes } from '@/core/navigation/routes';

/** Leaves for the matches of the trading tab. */
export const openTradingTab = () => openTab(routes.tradingMatches());
