/*
 * Changes the account's password from three texts kept in one state object. Strength, match and
 * permission to save are derived from them on each render, together with the query that tells
 * whether this account can change its password. The button and the submit of the fields share one
 * handler, which either clears the texts and shows a toast, or shows an alert and keeps them.
 */
import { useState } from 'react';
import { Paragraph, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { authClient } from '@/core/session/authClient';
import { FieldNote } from '@/features/auth/form/FieldNote';
import { PasswordInput } from '@/ui/forms/PasswordInput';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { SettingsForm } from '@/ui/settings/SettingsForm';
import { Note } from '@/ui/text/Note';
import { useToast } from '@/ui/toast/useToast';
import { AwaitedPart } from '../../AwaitedPart';
import { useErrorAlert } from '../../useErrorAlert';
import { getPasswordStrength, isStrong } from './passwordStrength';
import { PasswordStrengthBar } from './PasswordStrengthBar';
import { useCanChangePassword } from './queries';

/**
 * Serves as the first state and as the reset after a save. Its keys also type the names that
 * `field` accepts, so another field starts here.
 */
const EMPTY = { currentPassword: '', newPassword: '', confirmation: '' };

export function ChangePasswordPage() {
  const { t } = useAppTranslation();
  const toast = useToast();
  const showError = useErrorAlert();
  // `canChangePassword` opens the fields and the button. The rest picks what is said meanwhile: a
  // paragraph when it is unavailable, and `AwaitedPart` when there is no data and nothing is
  // loading.
  const { canChangePassword, isUnavailable, isLoading, query } = useCanChangePassword();
  const [texts, setTexts] = useState(EMPTY);

  const { currentPassword, newPassword, confirmation } = texts;
  const strength = getPasswordStrength(newPassword);
  const isConfirmed = confirmation === newPassword;
  // With the current password filled in, 'Lantern7' typed twice has strength 3 and can be saved,
  // while 'Lanterns' has 2 and can't, even if both texts match.
  const isEnabled = canChangePassword && currentPassword !== '' && isStrong(strength) && isConfirmed;

  const { run, isBusy: isSaving } = useGuardedAction(async () => {
    // Submitting from a field gets here whatever the state of the button.
    if (!isEnabled) return;
    try {
      const { error } = await authClient.changePassword({ currentPassword, newPassword });
      // The client hands back a refusal as a value. Throwing it leads to the same alert as a
      // rejected call, and skips the reset and the toast.
      if (error) throw error;
      setTexts(EMPTY);
      toast.toast({ title: t('settings.account.successTitle'), message: t('settings.account.password.success') });
    } catch (error) {
      showError(error);
    }
  });
  const onPress = handleAsyncAction(() => run(), 'password.handleSavePassword');

  const field = (name: keyof typeof EMPTY, label: string) => ({
    name,
    'aria-label': label,
    placeholder: label,
    value: texts[name],
    // Builds on the latest state and not on the texts of this render, so two fields filled in
    // quick succession, as by a password manager, don't undo each other.
    onChangeText: (text: string) => setTexts((others) => ({ ...others, [name]: text })),
    onSubmitEditing: onPress,
    disabled: !canChangePassword,
  });

  return (
    <SettingsForm save={{ label: t('settings.account.password.save'), isEnabled, isSaving, onPress }}>
      <Note>{t('settings.account.password.subtitle')}</Note>
      {isUnavailable && <Paragraph>{t('settings.account.password.unavailable')}</Paragraph>}
      {!query.data && !isLoading && <AwaitedPart query={query} />}

      <PasswordInput
        {...field('currentPassword', t('settings.account.password.current'))}
        autoComplete="current-password"
      />
      <YStack gap="2">
        <PasswordInput {...field('newPassword', t('settings.account.password.new'))} autoComplete="new-password" />
        <PasswordStrengthBar
          strength={strength}
          label={t(isStrong(strength) ? 'settings.account.password.strong' : 'settings.account.password.weak')}
        />
      </YStack>
      <YStack gap="1-5">
        <PasswordInput {...field('confirmation', t('settings.account.password.confirm'))} autoComplete="new-password" />
        <FieldNote color="danger">
          {confirmation === '' || isConfirmed ? null : t('settings.account.password.mismatch')}
        </FieldNote>
      </YStack>
    </SettingsForm>
  );
}
