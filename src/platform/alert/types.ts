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

export interface AlertHostProps {
  /** Tells the screen that is showing from every other; none while a navigation is under way. */
  screenKey: string | undefined;
}
