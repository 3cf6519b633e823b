import { Alert } from 'react-native';
import { getDismissButton } from './dismissButton';
import type { AlertRequest } from './types';

/** Asks or tells the user something that can't be overlooked. Alerts queue up; each button closes its own. */
export function showAlert({ title, message, buttons }: AlertRequest): void {
  const dismissButton = getDismissButton(buttons);
  Alert.alert(title, message, buttons, {
    cancelable: !buttons?.length || dismissButton !== undefined,
    onDismiss: dismissButton?.onPress,
  });
}

/** The phone draws its own alerts. */
export const AlertHost = () => null;
