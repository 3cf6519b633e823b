import { useDeferredValue, useEffect } from 'react';
import { AlertDialog } from './AlertDialog';
import { settleAlerts, useAlertQueue } from './alertQueue';
import type { AlertHostProps } from './types';

/**
 * Draws the browser's alerts, one at a time, in the colours of the theme around it. An alert belongs to the first screen
 * on which it comes to rest, and is cancelled when that one is left.
 */
export function AlertHost({ screenKey }: AlertHostProps) {
  const alerts = useAlertQueue((state) => state.alerts);
  // One render late, by when a navigation that was asked for together with an alert has begun.
  const newestId = useDeferredValue(alerts.at(-1)?.id);

  useEffect(() => {
    if (screenKey !== undefined && newestId !== undefined) settleAlerts(screenKey, newestId);
  }, [screenKey, newestId]);

  const [alert] = alerts;
  return alert ? <AlertDialog key={alert.id} alert={alert} /> : null;
}
