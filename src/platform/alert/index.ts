import { Alert } from 'react-native';
import { getDismissButton } from './dismissButton';
import type { AlertHostProps, AlertRequest } from './types';

/** Asks or tells the user something that can't be overlooked. Alerts queue up; each button closes its own. */
export function showAlert({ title, message, buttons }: AlertRequest): void {
  const dismissButton = getDismissButton(buttons);
  Alert.alert(title, message, buttons, {
    cancelable: !buttons?.length || dismissButton !== undefined,
    onDismiss: dismissButton?.onPress,
  });
}

/** The phone draws its own alerts. */
export const AlertHost = (_props: AlertHostProps) => null;

/** Answers every open alert with its cancel button. Only in the browser: the phone's alerts can't be taken back. */
export function cancelAlerts(): void {}
