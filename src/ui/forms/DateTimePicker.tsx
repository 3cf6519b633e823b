/*
 * Feeds the platform's date dialog with the language, theme mode and colours that the app uses
 * now. The caller opens it by mounting it and closes it by unmounting it, since nothing here holds
 * an open state.
 */
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { DatePickerDialog } from '@/platform/date-picker';
import { useCloseOnBack } from '@/ui/sheet/useCloseOnBack';
import { useThemeStore } from '@/ui/theme/themeStore';

interface DateTimePickerProps {
  value: Date;
  label: string;
  onConfirm: (date: Date) => void;
  onDismiss: () => void;
}

/** The platform's date dialog in the app's language and colours, open for as long as it is mounted. */
export function DateTimePicker(props: DateTimePickerProps) {
  const { t, i18n } = useAppTranslation();
  const themeVariant = useThemeStore((state) => state.mode);
  // The dialog gets plain colour values, so each token is read through `.val`.
  const theme = useTheme();
  // Passes true because being mounted means being open; going back then counts as dismissing.
  useCloseOnBack(true, props.onDismiss);
  return (
    <DatePickerDialog
      {...props}
      locale={i18n.resolvedLanguage ?? i18n.language}
      themeVariant={themeVariant}
      colors={{
        background: theme.background.val,
        text: theme.color.val,
        mutedText: theme.textMuted.val,
        accent: theme.primary.val,
        accentText: theme.primaryText.val,
      }}
      confirmLabel={t('confirm')}
      cancelLabel={t('cancel')}
    />
  );
}
