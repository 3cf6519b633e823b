/*
 * Creates an account from an e-mail address and password, or through a social provider. Both ways
 * go through the same attempt runner, which supplies the name of the running way and the key of
 * the error to show. The e-mail form opens its button only when the address and the password's
 * length pass, whereas the providers don't depend on the fields.
 */
import { useLocalSearchParams } from 'expo-router';
import { type ComponentRef, useRef, useState } from 'react';
import { Separator, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { AUTH_PASSWORD_MIN_LENGTH } from '@/domain/signUp';
import { PasswordInput } from '@/ui/forms/PasswordInput';
import { AuthLayout } from './AuthLayout';
import { isEmailIdentifier } from './credentials';
import { EmailField } from './EmailField';
import { registerByEmail } from './emailRegistration';
import { FieldNote } from './FieldNote';
import { FormMessage } from './FormMessage';
import type { SocialProvider } from './funnel';
import { leadsOn } from './leadsOn';
import { PasswordHint } from './PasswordHint';
import { getRegistrationErrorKey } from './registrationErrors';
import { isRouteFlagSet } from './routeFlag';
import { signInWithProvider } from './socialLogin';
import { SocialLoginButtons } from './SocialLoginButtons';
import { SubmitButton } from './SubmitButton';
import { TextLink } from './TextLink';
import { useAttempt } from './useAttempt';
import { useEntryViews } from './useEntryViews';

/** Where a new collector creates an account. Its name comes later, in the username set-up that follows by itself. */
export function RegisterPage() {
  const { t, i18n } = useAppTranslation();
  const navigate = useNavigateIntent();
  // The entry screen sets this parameter when it leads here, having already called useEntryViews
  // for 'new_account' itself.
  const { authEntryTracked } = useLocalSearchParams();
  // Lets the e-mail field's submit key move the focus on to the password.
  const passwordField = useRef<ComponentRef<typeof PasswordInput>>(null);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const { running, errorKey, run } = useAttempt();
  // Checked without outer spaces, so a trailing space added by a keyboard suggestion doesn't make
  // an address invalid. The state itself keeps the text as typed.
  const isEmailValid = isEmailIdentifier(email.trim());
  // Any running attempt blocks the form, a social one included, because running holds the name of
  // whichever way is being tried.
  const canSubmit = isEmailValid && password.length >= AUTH_PASSWORD_MIN_LENGTH && !running;
  useEntryViews('new_account', isRouteFlagSet(authEntryTracked));

  const handleRegister = async () => {
    // The password field's submit key gets here even when the button is disabled, hence the check.
    // The 'email' tag is what the submit button compares with to show itself busy; the social
    // buttons are disabled by it but show no spinner. The language is read at the moment of
    // submitting.
    if (canSubmit) await run('email', () => registerByEmail({ email, password, language: i18n.language }));
  };
  const submit = handleAsyncAction(handleRegister, 'register.handleRegister');
  // Tagged with the provider's own name, so only that provider's button shows the spinner. Errors
  // are turned into keys by the registration mapping, as this screen is for new accounts.
  const handleSocialLogin = (provider: SocialProvider) =>
    run(provider, () => signInWithProvider({ entryPoint: 'new_account', provider }, getRegistrationErrorKey));

  // The invalid-address note waits for the first character, so an empty field shows no error
  // although the button stays disabled.
  return (
    <AuthLayout title={t('auth.register.title')} subtitle={t('auth.register.subtitle')}>
      {errorKey && <FormMessage>{t(errorKey)}</FormMessage>}
      <SocialLoginButtons
        running={running}
        onSocialLogin={handleAsyncAction(handleSocialLogin, 'register.handleSocialLogin')}
      />
      <Separator borderColor="borderMuted" />
      <YStack gap="1-5">
        <EmailField
          value={email}
          onChangeText={setEmail}
          {...leadsOn}
          onSubmitEditing={() => passwordField.current?.focus()}
        />
        <FieldNote color="danger">
          {email !== '' && !isEmailValid ? t('auth.register.errors.invalidEmail') : null}
        </FieldNote>
        <PasswordInput
          ref={passwordField}
          value={password}
          onChangeText={setPassword}
          aria-label={t('auth.register.password')}
          placeholder={t('auth.register.password')}
          autoComplete="new-password"
          onSubmitEditing={submit}
        />
        <PasswordHint password={password} />
      </YStack>
      <SubmitButton onPress={submit} isBusy={running === 'email'} disabled={!canSubmit}>
        {t('auth.register.createAccount')}
      </SubmitButton>
      <TextLink lead={t('auth.register.alreadyHaveAccount')} onPress={() => navigate(routes.login())}>
        {t('auth.register.signIn')}
      </TextLink>
    </AuthLayout>
  );
}
