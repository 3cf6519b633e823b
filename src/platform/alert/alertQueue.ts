import { create } from 'zustand';
import type { AlertButton, AlertRequest } from './types';

export interface QueuedAlert extends AlertRequest {
  id: number;
  buttons: AlertButton[];
  /** The screen that it belongs to, once it has come to rest on one. */
  screenKey?: string;
}

let lastId = 0;

/** The alerts that the browser still has to show; the first one is on screen. */
export const useAlertQueue = create<{ alerts: QueuedAlert[] }>(() => ({ alerts: [] }));

export function enqueueAlert({ buttons, ...request }: AlertRequest): void {
  lastId += 1;
  const alert = { ...request, id: lastId, buttons: buttons?.length ? buttons : [{ text: 'OK' }] };
  useAlertQueue.setState(({ alerts }) => ({ alerts: [...alerts, alert] }));
}

/** Closes the alert, then does what the button stands for: that may well raise the next one. */
export function answerAlert(id: number, button?: AlertButton): void {
  useAlertQueue.setState(({ alerts }) => ({ alerts: alerts.filter((alert) => alert.id !== id) }));
  button?.onPress?.();
}

/** Answers alerts with their cancel button. One that has none just closes: even a lone "OK" may act on its screen. */
export function cancelAlerts(alerts = useAlertQueue.getState().alerts): void {
  for (const { id, buttons } of alerts) {
    const cancelButton = buttons.find(({ style }) => style === 'cancel');
    answerAlert(id, cancelButton);
  }
}

/** Gives this screen the alerts up to `newestId` that have none yet, and cancels those of any other screen. */
export function settleAlerts(screenKey: string, newestId: number): void {
  const alerts = useAlertQueue
    .getState()
    .alerts.map((alert) => (alert.id <= newestId ? { screenKey, ...alert } : alert));
  useAlertQueue.setState({ alerts });
  cancelAlerts(alerts.filter((alert) => alert.screenKey !== undefined && alert.screenKey !== screenKey));
}
