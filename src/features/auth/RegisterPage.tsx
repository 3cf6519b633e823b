import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { Separator, SizableText, YStack } from 'tamagui';

import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useAuthStartupReady } from '@/core/startup/ready';
import { AUTH_PASSWORD_MIN_LENGTH } from '@/domain/signUp';
import { AppInput } from '@/ui/forms/AppInput';
import { PasswordInput } from '@/ui/forms/PasswordInput';

import { AuthLayout } from './AuthLayout';
import { isEmailIdentifier } from './credentials';
import { submitEmailRegistration } from './emailRegistration';
import { FormMessage } from './FormMessage';
import { trackAuthEntryViews, trackAuthFailure, trackAuthMethodSelected, trackAuthSuccess } from './funnel';
import { PasswordHint } from './PasswordHint';
import { clearPendingSocialAuthAttempt } from './pendingSocialAttempt';
import { getRegistrationErrorKey } from './registrationErrors';
import { isRouteFlagSet } from './routeFlag';
import { SocialLoginButtons } from './SocialLoginButtons';
import { SubmitButton } from './SubmitButton';
import { TextLink } from './TextLink';
import { useSocialLogin } from './useSocialLogin';

const funnel = { entryPoint: 'new_account', provider: 'email' } as const;

/** Where a new collector creates an account. Its name comes later, in the username set-up that follows by itself. */
export function RegisterPage() {
  const { t, i18n } = useAppTranslation();
  const navigate = useNavigateIntent();
  const isStartupReady = useAuthStartupReady();
  const { authEntryTracked } = useLocalSearchParams();
  const isEntryCounted = isRouteFlagSet(authEntryTracked);

  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [isSubmitting, setIsSubmitting] = useState(false);
  const [errorKey, setErrorKey] = useState<string | null>(null);
  const { loadingProvider, startSocialLogin } = useSocialLogin({
    entryPoint: 'new_account',
    operation: 'register.handleSocialLogin',
    onStart: () => setErrorKey(null),
    onFailure: (error) => setErrorKey(getRegistrationErrorKey(error)),
  });
  const isBusy = isSubmitting || loadingProvider !== null;
  const isEmailValid = isEmailIdentifier(email.trim());
  const canSubmit = isEmailValid && password.length >= AUTH_PASSWORD_MIN_LENGTH && !isBusy;

  useEffect(() => {
    if (isStartupReady && !isEntryCounted) trackAuthEntryViews('new_account');
  }, [isStartupReady, isEntryCounted]);

  const handleRegister = async () => {
    if (!canSubmit) return;
    setErrorKey(null);
    setIsSubmitting(true);
    clearPendingSocialAuthAttempt();
    trackAuthMethodSelected(funnel);

    const result = await submitEmailRegistration({ email, password, language: i18n.language });
    if (result.status === 'signup_failed') {
      trackAuthFailure(funnel, result.error);
      setErrorKey(getRegistrationErrorKey(result.error));
    } else {
      trackAuthSuccess(funnel);
      // The account is there; signing in is what remains to be done.
      if (result.status === 'post_signup_failed') setErrorKey('auth.register.errors.duplicateEmail');
    }
    setIsSubmitting(false);
  };
  const submit = handleAsyncAction(handleRegister, 'register.handleRegister');

  return (
    <AuthLayout title={t('auth.register.title')} subtitle={t('auth.register.subtitle')} density="compact">
      {errorKey && <FormMessage>{t(errorKey)}</FormMessage>}
      <SocialLoginButtons
        onSocialLogin={startSocialLogin}
        isBusy={isBusy}
        loadingProvider={loadingProvider}
        lastMethod={null}
      />
      <Separator borderColor="borderMuted" />
      <YStack gap="1-5">
        <AppInput
          value={email}
          onChangeText={setEmail}
          aria-label={t('auth.login.email')}
          placeholder={t('auth.login.email')}
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
        />
        {email !== '' && !isEmailValid && (
          <SizableText aria-live="polite" fontSize="2" lineHeight="16px" px="1" color="danger">
            {t('auth.register.errors.invalidEmail')}
          </SizableText>
        )}
      </YStack>
      <YStack gap="1-5">
        <PasswordInput
          value={password}
          onChangeText={setPassword}
          aria-label={t('auth.register.password')}
          placeholder={t('auth.register.password')}
          autoComplete="new-password"
          onSubmitEditing={submit}
        />
        <PasswordHint password={password} />
      </YStack>
      <SubmitButton onPress={submit} isBusy={isSubmitting} disabled={!canSubmit}>
        {t('auth.register.createAccount')}
      </SubmitButton>
      <TextLink lead={t('auth.register.alreadyHaveAccount')} onPress={() => navigate(routes.login())}>
        {t('auth.register.signIn')}
      </TextLink>
    </AuthLayout>
  );
}
