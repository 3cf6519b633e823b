import { unstable_useIsNavigating as useIsNavigating, usePathname, useRootNavigationState } from 'expo-router';
import { useEffect, useLayoutEffect } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { AlertHost, cancelAlerts } from '@/platform/alert';
import { ignoreDoubleTap, ignoreSecondTap } from '@/platform/second-tap';
import { closeSheets } from '@/ui/sheet/useCloseWithScreen';

type NestedState = { index?: number; routes: readonly { key?: string; state?: NestedState }[] };

function getFocusedScreenKey({ routes, index = 0 }: NestedState): string | undefined {
  const route = routes[index];
  return route?.state ? getFocusedScreenKey(route.state) : route?.key;
}

/**
 * Shows alerts and sheets only as long as their screen lasts, and alerts as long as their account: a late "Delete" would
 * act on somebody else's.
 */
export function ScreenOverlays() {
  const screenKey = getFocusedScreenKey(useRootNavigationState());
  const isNavigating = useIsNavigating();
  const isTrading = usePathname().includes('/trading');

  useEffect(
    () =>
      useAuthStore.subscribe(({ user }, previous) => {
        if (user?.id !== previous.user?.id) cancelAlerts();
      }),
    [],
  );

  return (
    <>
      <ScreenChange key={screenKey} isTrading={isTrading} />
      <AlertHost screenKey={isNavigating ? undefined : screenKey} />
    </>
  );
}

/** Goes with the screen, before the next one's own sheets open. */
function ScreenChange({ isTrading }: { isTrading: boolean }) {
  // What trading sends can't be taken back: on the way in and out, an impatient second press is held off as well.
  useLayoutEffect(() => (isTrading ? ignoreSecondTap() : ignoreDoubleTap()), [isTrading]);
  useEffect(() => closeSheets, []);
  return null;
}
