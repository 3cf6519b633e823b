import { NotificationFeedbackType, notificationAsync, selectionAsync } from 'expo-haptics';
import type { NotificationHaptic } from './types';

const FEEDBACK = {
  success: NotificationFeedbackType.Success,
  warning: NotificationFeedbackType.Warning,
  error: NotificationFeedbackType.Error,
};

// A phone without a vibration motor refuses; nobody has to know.
const ignore = () => {};

export function playSelectionHaptic(): void {
  selectionAsync().catch(ignore);
}

export function playNotificationHaptic(kind: NotificationHaptic): void {
  notificationAsync(FEEDBACK[kind]).catch(ignore);
}
