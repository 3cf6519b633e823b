import { unstable_useIsNavigating as useIsNavigating, useRootNavigationState } from 'expo-router';
import { useEffect, useLayoutEffect } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { AlertHost, cancelAlerts } from '@/platform/alert';
import { ignoreSecondTap } from '@/platform/second-tap';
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

  useEffect(
    () =>
      useAuthStore.subscribe(({ user }, previous) => {
        if (user?.id !== previous.user?.id) cancelAlerts();
      }),
    [],
  );

  useLayoutEffect(ignoreSecondTap, [screenKey]);

  return (
    <>
      <ScreenSheets key={screenKey} />
      <AlertHost screenKey={isNavigating ? undefined : screenKey} />
    </>
  );
}

/** Goes with the screen, before the next one's own sheets open. */
function ScreenSheets() {
  useEffect(() => closeSheets, []);
  return null;
}
