import Calendar from 'lucide-react-native/icons/calendar';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { SizableText, styled, useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { formatCalendarDate, parseCalendarDate } from '@/ui/dates/calendarDate';
import { formatDate } from '@/ui/dates/formatDate';
import { BareButton } from './BareButton';
import { DateTimePicker } from './DateTimePicker';
import { formControlStyle } from './formControlStyle';

const FieldFrame = styled(BareButton, {
  ...formControlStyle,
  flex: 1,
  justifyContent: 'space-between',
});

const ClearFrame = styled(BareButton, {
  width: 44,
  height: 44,
  borderRadius: 1000,
  backgroundColor: 'transparent hover:surfaceMuted press:surfaceStrong',
});

interface AppDateFieldProps {
  /** A calendar date "yyyy-MM-dd", or the empty text for none. */
  value: string | undefined;
  /** Receives a calendar date "yyyy-MM-dd", or the empty text when the field is cleared. */
  onValueChange: (value: string) => void;
  accessibilityLabel: string;
  /** A required field cannot be cleared. */
  required?: boolean;
}

/** A form field for one calendar day. A value that names no real day counts as none but can be cleared. */
export function AppDateField({ value, onValueChange, accessibilityLabel, required = false }: AppDateFieldProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const [pickerDate, setPickerDate] = useState<Date | null>(null);

  const date = parseCalendarDate(value);
  const text = date ? formatDate(date, 'PP') : t('datePicker.choose');

  const openPicker = () => {
    Keyboard.dismiss();
    setPickerDate(date ?? new Date());
  };

  return (
    <XStack alignItems="center" gap="1">
      <FieldFrame
        // The label alone would hide the date from screen readers.
        aria-label={`${accessibilityLabel}, ${text}`}
        aria-expanded={pickerDate !== null}
        onPress={openPicker}
      >
        <SizableText size="5" color={date ? 'color' : 'textPlaceholder'} numberOfLines={1}>
          {text}
        </SizableText>
        <Calendar size={18} color={theme.textMuted.val} />
      </FieldFrame>
      {value && !required ? (
        <ClearFrame aria-label={t('datePicker.clear')} onPress={() => onValueChange('')}>
          <X size={18} color={theme.textMuted.val} />
        </ClearFrame>
      ) : null}
      {pickerDate ? (
        <DateTimePicker
          value={pickerDate}
          label={accessibilityLabel}
          onConfirm={(day) => {
            setPickerDate(null);
            onValueChange(formatCalendarDate(day));
          }}
          onDismiss={() => setPickerDate(null)}
        />
      ) : null}
    </XStack>
  );
}
