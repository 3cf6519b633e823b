export interface AlertButton {
  text: string;
  /** "cancel" is also what Escape and the phone's back gesture mean. */
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface AlertRequest {
  title: string;
  message?: string;
  /** At most three. Without any, one button closes the alert. */
  buttons?: AlertButton[];
}
