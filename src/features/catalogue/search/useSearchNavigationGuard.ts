import { useCallback, useEffect, useState } from 'react';
import { type NavigateIntent, useNavigateIntent } from '@/core/navigation/navigateIntent';
import { normalizeRouteKey } from '@/core/navigation/routeKey';

const PENDING_MS = 900;

/** Navigates, and tells for a moment where to: the row that was tapped shows a spinner and takes no second tap. */
export function useSearchNavigationGuard() {
  const navigateIntent = useNavigateIntent();
  // An object, so that the same destination a second time starts the wait anew.
  const [pending, setPending] = useState<{ routeKey: string }>();

  useEffect(() => {
    if (!pending) return undefined;
    const timer = setTimeout(() => setPending(undefined), PENDING_MS);
    return () => clearTimeout(timer);
  }, [pending]);

  const navigate: NavigateIntent = useCallback(
    (href, options) => {
      setPending({ routeKey: normalizeRouteKey(href) });
      navigateIntent(href, options);
    },
    [navigateIntent],
  );
  const isPendingDestination = useCallback((href: string) => pending?.routeKey === normalizeRouteKey(href), [pending]);

  return { navigate, isPendingDestination };
}
