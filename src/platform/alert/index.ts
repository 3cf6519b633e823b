import { Alert } from 'react-native';
import type { AlertRequest } from './types';

/** Asks or tells the user something that can't be overlooked. Alerts queue up; each button closes its own. */
export function showAlert({ title, message, buttons }: AlertRequest): void {
  Alert.alert(title, message, buttons);
}

/** The phone draws its own alerts. */
export const AlertHost = () => null;
