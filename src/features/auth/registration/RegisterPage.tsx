/*
 * Creates an account by email or through Google or Apple, with one attempt at a time shared by
 * both ways. The email way sends the address, password, language and a made-up identity; the
 * provider way hands over to signInWithProvider. Both run through useAttempt, whose running value
 * blocks the form and the provider buttons, and whose errorKey is shown above them. The password
 * hint and the submit button use the same minimum length.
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
import { AuthLayout } from '../form/AuthLayout';
import { EmailField } from '../form/EmailField';
import { FieldNote } from '../form/FieldNote';
import { FormMessage } from '../form/FormMessage';
import { leadsOn } from '../form/leadsOn';
import { SubmitButton } from '../form/SubmitButton';
import { TextLink } from '../form/TextLink';
import { useAttempt } from '../form/useAttempt';
import { useFocusAfter } from '../form/useFocusAfter';
import type { SocialProvider } from '../funnel';
import { isEmailIdentifier } from '../login/credentials';
import { signInWithProvider } from '../providers/socialLogin';
import { SocialLoginButtons } from '../providers/SocialLoginButtons';
import { isRouteFlagSet } from '../routeFlag';
import { useEntryViews } from '../useEntryViews';
import { submitEmailRegistration } from './emailRegistration';
import { createClientFallbackIdentity } from './fallbackIdentity';
import { PasswordHint } from './PasswordHint';
import { getProviderSignUpErrorKey } from './registrationErrors';

/**
 * Ties an identity to the address it was made for. Each change of the text makes a new pair, while
 * repeated tries with unchanged text send the same username, which the service can then report as
 * taken.
 */
const createAccount = (email: string) => ({ email, identity: createClientFallbackIdentity() });

/** Where a new collector creates an account. Its name comes later, in the username set-up that follows by itself. */
export function RegisterPage() {
  const { t, i18n } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { authEntryTracked } = useLocalSearchParams();
  const passwordField = useRef<ComponentRef<typeof PasswordInput>>(null);
  // The initialiser is a function, so that later renders do not make random identities only to
  // drop them.
  const [{ email, identity }, setAccount] = useState(() => createAccount(''));
  const [password, setPassword] = useState('');
  const { running, errorKey, run } = useAttempt();
  // The state keeps the text as typed. It is trimmed here and again in signUp, so a trailing space
  // neither blocks the form nor reaches the service.
  const isEmailValid = isEmailIdentifier(email.trim());
  // A running provider sign-in blocks the email form too, not just an email attempt.
  const canSubmit = isEmailValid && password.length >= AUTH_PASSWORD_MIN_LENGTH && !running;
  // Watches the email attempt only; each provider button does the same for its own attempt.
  useFocusAfter(running === 'email', passwordField);
  useEntryViews('new_account', isRouteFlagSet(authEntryTracked));

  const handleRegister = async () => {
    // Submitting from the password field's keyboard does not pass through the disabled button, so
    // the condition is checked again here.
    if (canSubmit)
      await run('email', () => submitEmailRegistration({ email, password, language: i18n.language, identity }));
  };
  const submit = handleAsyncAction(handleRegister, 'register.handleRegister');
  // The error mapper knows two outcomes, network and default, since causes such as a mistyped
  // address belong to the email form.
  const handleSocialLogin = (provider: SocialProvider) =>
    run(provider, () => signInWithProvider({ entryPoint: 'new_account', provider }, getProviderSignUpErrorKey));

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
          onChangeText={(text) => setAccount(createAccount(text))}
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
