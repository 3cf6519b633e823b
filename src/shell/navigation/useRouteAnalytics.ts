import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { trackScreen } from '@/core/analytics/track';
import { isManuallyTrackedScreenPath, resolveRouteScreenContext } from '@/core/navigation/screenContext';

const ROUTE_ANALYTICS_DEBOUNCE_MS = 180;

/** Reports each page on which the user comes to rest, apart from those that report themselves with their record. */
export function useRouteAnalytics() {
  const pathname = usePathname();

  useEffect(() => {
    if (isManuallyTrackedScreenPath(pathname)) return;
    const timer = setTimeout(() => trackScreen(resolveRouteScreenContext(pathname)), ROUTE_ANALYTICS_DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [pathname]);
}
