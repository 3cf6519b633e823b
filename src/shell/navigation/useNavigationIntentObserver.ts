import { useGlobalSearchParams, usePathname, useRootNavigationState } from 'expo-router';
import { useEffect, useRef } from 'react';
import { trackCustomEvent } from '@/core/analytics/track';
import { releaseNavigationIntentTransition, updateNavigationIntentLocation } from '@/core/navigation/navigateIntent';

type NavigationState = NonNullable<ReturnType<typeof useRootNavigationState>>;
type NestedState = Pick<NavigationState, 'routes'> & { index?: number };

/** How many pages lie on one another, from the root down to the page that is showing. */
function getStackDepth({ routes, index = 0 }: NestedState): number {
  const nested = routes[index]?.state as NestedState | undefined;
  return routes.length + (nested ? getStackDepth(nested) : 0);
}

/** Tells the guard against double taps where the user is, and frees it as soon as a navigation has gone through. */
export function useNavigationIntentObserver() {
  const pathname = usePathname();
  const params = useGlobalSearchParams();
  const rootState = useRootNavigationState();
  const depth = rootState ? getStackDepth(rootState) : 0;
  const lastDepth = useRef(depth);

  useEffect(() => updateNavigationIntentLocation(pathname, params), [pathname, params]);

  useEffect(() => {
    const previousDepth = lastDepth.current;
    if (depth === previousDepth) return;
    lastDepth.current = depth;
    releaseNavigationIntentTransition();
    if (__DEV__) trackCustomEvent('navigation_stack_depth_changed', { pathname, previousDepth, nextDepth: depth });
  }, [pathname, depth]);
}
