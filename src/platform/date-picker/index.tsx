import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect, useEffectEvent } from 'react';
import type { DatePickerDialogProps } from './types';

export type { DatePickerDialogProps } from './types';

/** Shows the system's date dialog for as long as it is mounted. */
export function DatePickerDialog(props: DatePickerDialogProps) {
  const open = useEffectEvent(() => {
    const { value, colors, confirmLabel, cancelLabel, onConfirm, onDismiss } = props;
    DateTimePickerAndroid.open({
      value,
      mode: 'date',
      positiveButton: { label: confirmLabel, textColor: colors.accent },
      negativeButton: { label: cancelLabel, textColor: colors.accent },
      onValueChange: (_event, date) => onConfirm(date),
      onDismiss,
      // The system refuses while the app has no screen: for the owner the dialog is simply closed.
      onError: onDismiss,
    });
  });

  useEffect(() => {
    open();
    return () => {
      DateTimePickerAndroid.dismiss('date').catch(() => {});
    };
  }, []);

  return null;
}
