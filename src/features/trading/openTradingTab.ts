import { router } from 'expo-router';
import { routes } from '@/core/navigation/routes';

/** Leaves for the matches of the trading tab. A push would lay a second set of tabs over the first. */
export function openTradingTab(): void {
  if (router.canDismiss()) router.dismissTo(routes.tradingMatches());
  else router.replace(routes.tradingMatches());
}
