import { Alert } from 'react-native';
import { ignoreUnseenDoubleTap } from '../second-tap/touches';
import { getDismissButton } from './dismissButton';
import type { AlertButton, AlertHostProps, AlertRequest } from './types';

const answerWith = (button?: AlertButton) => () => {
  ignoreUnseenDoubleTap();
  button?.onPress?.();
};

/** Asks or tells the user something that can't be overlooked. Alerts queue up; each button closes its own. */
export function showAlert({ title, message, buttons = [{ text: 'OK' }] }: AlertRequest): void {
  const guardedButtons = buttons.map((button) => ({ ...button, onPress: answerWith(button) }));
  const dismissButton = getDismissButton(buttons);
  Alert.alert(title, message, guardedButtons, {
    cancelable: dismissButton !== undefined,
    onDismiss: answerWith(dismissButton),
  });
}

/** The phone draws its own alerts. */
export const AlertHost = (_props: AlertHostProps) => null;

/** Answers every open alert with its cancel button. Only in the browser: the phone's alerts can't be taken back. */
export function cancelAlerts(): void {}
