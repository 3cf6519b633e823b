import {
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  selectionAsync,
} from 'expo-haptics';
import type { ImpactHaptic, NotificationHaptic } from './types';

const FEEDBACK = {
  success: NotificationFeedbackType.Success,
  warning: NotificationFeedbackType.Warning,
  error: NotificationFeedbackType.Error,
};

const IMPACTS = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
};

// A phone without a vibration motor refuses; nobody has to know.
const ignore = () => {};

export function playSelectionHaptic(): void {
  selectionAsync().catch(ignore);
}

export function playNotificationHaptic(kind: NotificationHaptic): void {
  notificationAsync(FEEDBACK[kind]).catch(ignore);
}

export function playImpactHaptic(weight: ImpactHaptic): void {
  impactAsync(IMPACTS[weight]).catch(ignore);
}
