import { track } from '@/core/analytics/track';

/** Records a step of the tour or of an account's first steps. Nobody waits for it, and it never fails. */
export function trackDiscovery(eventName: string, properties: Record<string, unknown> = {}): void {
  track({ type: 'custom_event', event_name: eventName, properties: JSON.stringify(properties) }).catch(() => {});
}
