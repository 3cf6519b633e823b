import { AlertDialog } from './AlertDialog';
import { useAlertQueue } from './alertQueue';

/** Draws the browser's alerts, one at a time, in the colours of the theme around it. */
export function AlertHost() {
  const alert = useAlertQueue(({ alerts }) => alerts[0]);
  return alert ? <AlertDialog key={alert.id} alert={alert} /> : null;
}
