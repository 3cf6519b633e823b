/** The colours of the dialog, where the platform lets the app choose them. */
export interface DatePickerColors {
  background: string;
  text: string;
  mutedText: string;
  accent: string;
  /** Text on the accent. */
  accentText: string;
}

export interface DatePickerDialogProps {
  /** The day on which the dialog opens. */
  value: Date;
  /** Language of the month and weekday names, where the platform lets the app choose it. */
  locale: string;
  themeVariant: 'light' | 'dark';
  colors: DatePickerColors;
  /** Names the dialog for screen readers. */
  label: string;
  confirmLabel: string;
  cancelLabel: string;
  /** Receives a moment on the chosen local day. */
  onConfirm: (date: Date) => void;
  onDismiss: () => void;
}
