import { useCallback, useEffect, useRef, useState } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { runRefreshWithMinimumDuration } from './runRefreshWithMinimumDuration';

export interface RefreshOptions {
  /** Runs the action without a connection too. */
  allowOffline?: boolean;
}

/**
 * What stands behind every refresh by hand: `triggerRefresh` looks at the network, then runs the latest `action`.
 * One refresh at a time; a second call joins the first. Its promise fails as the action fails.
 */
export function useRefreshControl(action: () => Promise<unknown>, { allowOffline = false }: RefreshOptions = {}) {
  const { refreshNetworkState } = useNetworkStatus();
  const [isRefreshing, setIsRefreshing] = useState(false);
  const running = useRef<Promise<void>>(null);
  const latestAction = useRef<(() => Promise<unknown>) | null>(null);
  const reportDrawn = useRef<() => void>(null);

  useEffect(() => {
    latestAction.current = action;
    if (isRefreshing) reportDrawn.current?.();
  });

  useEffect(
    () => () => {
      latestAction.current = null;
      reportDrawn.current?.();
    },
    [],
  );

  const triggerRefresh = useCallback((): Promise<void> => {
    if (running.current) return running.current;

    const isDrawn = new Promise<void>((resolve) => {
      reportDrawn.current = resolve;
    });
    setIsRefreshing(true);

    running.current = runRefreshWithMinimumDuration(async () => {
      const isOnline = await refreshNetworkState();
      if (isOnline === false && !allowOffline) return;
      await isDrawn;
      await latestAction.current?.();
    }).finally(() => {
      running.current = null;
      if (latestAction.current) setIsRefreshing(false);
    });
    return running.current;
  }, [allowOffline, refreshNetworkState]);

  return { isRefreshing, triggerRefresh };
}
