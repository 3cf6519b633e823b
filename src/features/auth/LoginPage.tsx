/*
 * Signs an existing member in, by e-mail or username with a password, or through a social
 * provider. Both ways write to one error key and feed one busy flag, so a new try replaces the old
 * message and neither way can be started from its controls while the other runs. The password path
 * reports its choice and then its success or failure with the same funnel values. Nothing here
 * navigates after a successful sign-in.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { useEffect, useState } from 'react';
import { Button, Separator, useTheme, YStack } from 'tamagui';

import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { goBackOr } from '@/core/navigation/goBack';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useAuthStartupReady } from '@/core/startup/ready';
import { AppInput } from '@/ui/forms/AppInput';
import { PasswordInput } from '@/ui/forms/PasswordInput';

import { AuthLayout } from './AuthLayout';
import { signInWithCredentials } from './credentials';
import { FormMessage } from './FormMessage';
import { trackAuthEntryViews, trackAuthFailure, trackAuthMethodSelected, trackAuthSuccess } from './funnel';
import { LastLoginMethodBadge } from './LastLoginMethodBadge';
import { readLastLoginMethod, rememberLastLoginMethod } from './lastLoginMethod';
import { getLoginErrorKey } from './loginErrors';
import { clearPendingSocialAuthAttempt } from './pendingSocialAttempt';
import { SocialLoginButtons } from './SocialLoginButtons';
import { SubmitButton } from './SubmitButton';
import { TextLink } from './TextLink';
import { useIsTightWindow } from './useIsTightWindow';
import { useSocialLogin } from './useSocialLogin';

/**
 * Passed to every tracking call of the password path, so the choice and its outcome carry matching
 * values.
 */
const funnel = { entryPoint: 'existing_member', provider: 'email' } as const;

function BackLink() {
  const { t } = useAppTranslation();
  // The icon is given the theme's resolved colour value rather than a token name.
  const color = useTheme().color.val;
  return (
    <Button
      self="flex-start"
      ml={-12}
      variant="quiet"
      color="gray12"
      icon={<ChevronLeft size={20} color={color} />}
      onPress={() => goBackOr(routes.authEntry())}
    >
      {t('auth.login.back')}
    </Button>
  );
}

/** Where a collector with an account signs in. The screen goes by itself once the session is there. */
export function LoginPage() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const isTight = useIsTightWindow();
  const isStartupReady = useAuthStartupReady();
  // Read again on each render and not kept in state; it decides which way in is marked as the last
  // one used.
  const lastMethod = readLastLoginMethod();

  const [identifier, setIdentifier] = useState('');
  const [password, setPassword] = useState('');
  const [isSubmitting, setIsSubmitting] = useState(false);
  const [errorKey, setErrorKey] = useState<string | null>(null);
  const { loadingProvider, startSocialLogin } = useSocialLogin({
    entryPoint: 'existing_member',
    operation: 'login.handleSocialLogin',
    // Clears a message left by the password form as well, since both ways share errorKey.
    onStart: () => setErrorKey(null),
    onFailure: (error) => setErrorKey(getLoginErrorKey(error)),
  });
  const isBusy = isSubmitting || loadingProvider !== null;
  // The identifier is trimmed only for this check, so three spaces count as empty. The password
  // isn't trimmed, because spaces may be part of it: three spaces there count as filled in.
  const canSubmit = identifier.trim() !== '' && password !== '' && !isBusy;

  // While start-up isn't ready nothing is reported; the change of isStartupReady to true runs the
  // effect again and reports the view.
  useEffect(() => {
    if (isStartupReady) trackAuthEntryViews('existing_member');
  }, [isStartupReady]);

  const handleLogin = async () => {
    // The password field's submit key calls this directly, past the disabled button, so the
    // condition has to be checked here too.
    if (!canSubmit) return;
    setErrorKey(null);
    setIsSubmitting(true);
    // Drops any social attempt still on record before the password attempt begins.
    clearPendingSocialAuthAttempt();
    trackAuthMethodSelected(funnel);
    try {
      const { error } = await signInWithCredentials(identifier, password);
      // A refused sign-in comes back as a value, not as an exception. Throwing it sends it through
      // the same catch as a failed call.
      if (error) throw error;
      // Stands after the error check, so a failed try doesn't change which method is remembered.
      rememberLastLoginMethod('email');
      trackAuthSuccess(funnel);
    } catch (error) {
      // Tracking gets the raw error, while the form gets only a text key, translated when it is
      // drawn.
      trackAuthFailure(funnel, error);
      setErrorKey(getLoginErrorKey(error));
    } finally {
      // Runs after success as well, so the form becomes usable again if the screen is still shown.
      setIsSubmitting(false);
    }
  };
  const submit = handleAsyncAction(handleLogin, 'login.handleLogin');

  return (
    <AuthLayout
      title={t('auth.login.memberTitle')}
      subtitle={t('auth.login.memberSubtitle')}
      density={isTight ? 'tight' : 'compact'}
    >
      <BackLink />
      {errorKey && <FormMessage>{t(errorKey)}</FormMessage>}
      <SocialLoginButtons
        onSocialLogin={startSocialLogin}
        isBusy={isBusy}
        loadingProvider={loadingProvider}
        lastMethod={lastMethod}
      />
      <Separator borderColor="borderMuted" />
      <AppInput
        value={identifier}
        onChangeText={setIdentifier}
        aria-label={t('auth.login.emailOrUsername')}
        placeholder={t('auth.login.emailOrUsername')}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="username"
        disabled={isBusy}
      />
      <PasswordInput
        value={password}
        onChangeText={setPassword}
        autoComplete="current-password"
        disabled={isBusy}
        onSubmitEditing={submit}
      />
      <LastLoginMethodBadge isShown={lastMethod === 'email'}>
        <SubmitButton onPress={submit} isBusy={isSubmitting} disabled={!canSubmit}>
          {t('auth.login.signIn')}
        </SubmitButton>
      </LastLoginMethodBadge>
      <YStack>
        <TextLink onPress={() => navigate(routes.forgotPassword())}>{t('auth.login.forgotPassword')}</TextLink>
        <TextLink lead={t('auth.login.newHere')} onPress={() => navigate(routes.register())}>
          {t('auth.login.createAccount')}
        </TextLink>
      </YStack>
    </AuthLayout>
  );
}
