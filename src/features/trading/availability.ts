import type { TradingSettings } from '@/domain/records/trading';

/** Where trading may show: the tab and hub, and the search for partners for a goal. Without settings, nowhere. */
export function getTradingAvailability(settings: TradingSettings | null | undefined) {
  const showTab = settings?.hubVisible === true;
  return { showTab, canDiscoverGoal: showTab && settings.status === 'active' };
}
