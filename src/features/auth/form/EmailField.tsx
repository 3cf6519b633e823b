/*
 * Wraps the app's input for e-mail addresses. Callers control the value and the Enter key.
 */
import type { ComponentProps } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppInput } from '@/ui/forms/AppInput';

/**
 * Name, label and keyboard settings are left out, so a caller can't pass them and each form asks
 * alike.
 */
type EmailFieldProps = Pick<
  ComponentProps<typeof AppInput>,
  'value' | 'onChangeText' | 'onSubmitEditing' | 'enterKeyHint' | 'submitBehavior'
>;

/** Asks for an e-mail address, with the keyboard and the suggestions for one. */
export function EmailField(props: EmailFieldProps) {
  const { t } = useAppTranslation();
  return (
    <AppInput
      {...props}
      name="email"
      aria-label={t('auth.login.email')}
      placeholder={t('auth.login.email')}
      inputMode="email"
      autoComplete="email"
      autoCapitalize="none"
      autoCorrect={false}
    />
  );
}
