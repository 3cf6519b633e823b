import { create } from 'zustand';
import type { AlertButton, AlertRequest } from './types';

export interface QueuedAlert extends AlertRequest {
  id: number;
  buttons: AlertButton[];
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
