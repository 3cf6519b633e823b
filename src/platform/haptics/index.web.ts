import type { ImpactHaptic, NotificationHaptic } from './types';

/** Milliseconds of vibration and pause in turn. */
const PATTERNS = { success: [12, 60, 12], warning: [24, 80, 12], error: [16, 50, 16, 50, 24] };
const IMPACTS = { light: 10, medium: 18, heavy: 30 };

// Missing on desktops; browsers ignore it before the first touch of the page.
const vibrate = (pattern: number | number[]) => void navigator.vibrate?.(pattern);

export const playSelectionHaptic = (): void => vibrate(8);
export const playNotificationHaptic = (kind: NotificationHaptic): void => vibrate(PATTERNS[kind]);
export const playImpactHaptic = (weight: ImpactHaptic): void => vibrate(IMPACTS[weight]);
