import { unstable_useIsNavigating as useIsNavigating, useRootNavigationState } from 'expo-router';
import { useEffect } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { AlertHost, cancelAlerts } from '@/platform/alert';

type NestedState = { index?: number; routes: readonly { key?: string; state?: NestedState }[] };

function getFocusedScreenKey({ routes, index = 0 }: NestedState): string | undefined {
  const route = routes[index];
  return route?.state ? getFocusedScreenKey(route.state) : route?.key;
}

/** Shows alerts only as long as their screen and their account last: a late "Delete" would act on somebody else's. */
export function ScreenAlerts() {
  const screenKey = getFocusedScreenKey(useRootNavigationState());
  const isNavigating = useIsNavigating();

  useEffect(
    () =>
      useAuthStore.subscribe(({ user }, previous) => {
        if (user?.id !== previous.user?.id) cancelAlerts();
      }),
    [],
  );

  return <AlertHost screenKey={isNavigating ? undefined : screenKey} />;
}
