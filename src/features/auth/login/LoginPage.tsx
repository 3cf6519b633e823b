/*
 * The sign-in screen for existing members, with Apple, Google or a password. All three ways go
 * through one shared attempt, which lets a single one run at a time and holds the one error text
 * shown above the buttons. While it runs, the text fields are disabled. Each way resolves to the
 * key of an error text or to null, and the screen translates the key when it draws.
 */
import { useLocalSearchParams } from 'expo-router';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { type ComponentRef, useRef, useState } from 'react';
import { Separator, useTheme, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { goBackOr } from '@/core/navigation/goBack';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { AppInput } from '@/ui/forms/AppInput';
import { Button } from '@/ui/forms/Button';
import { PasswordInput } from '@/ui/forms/PasswordInput';
import { AuthLayout } from '../form/AuthLayout';
import { FormMessage } from '../form/FormMessage';
import { LastLoginMethodBadge } from '../form/LastLoginMethodBadge';
import { leadsOn } from '../form/leadsOn';
import { SubmitButton } from '../form/SubmitButton';
import { TextLink } from '../form/TextLink';
import { useAttempt } from '../form/useAttempt';
import { useFocusAfter } from '../form/useFocusAfter';
import type { SocialProvider } from '../funnel';
import { readLastLoginMethod } from '../lastLoginMethod';
import { signInWithProvider } from '../providers/socialLogin';
import { SocialLoginButtons } from '../providers/SocialLoginButtons';
import { useEntryViews } from '../useEntryViews';
import { signInWithCredentials } from './credentialsLogin';
import { getLoginErrorKey, getProviderErrorKey } from './loginErrors';

/**
 * Goes back, or to the entry screen as the fallback. The negative margins pull the button towards
 * the card's edge, against its own padding.
 */
function BackLink() {
  const { t } = useAppTranslation();
  // The icon takes a plain colour, not a theme token, so the token is resolved here.
  const color = useTheme().color.val;
  return (
    <Button
      self="flex-start"
      mt={-8}
      mb={-8}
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
  const lastMethod = readLastLoginMethod();
  const passwordField = useRef<ComponentRef<typeof AppInput>>(null);
  const [identifier, setIdentifier] = useState('');
  const [password, setPassword] = useState('');
  // In the browser, Google and Apple lead back here when they sign nobody in.
  const { error } = useLocalSearchParams();
  // The error in the address only seeds the state: it shows on the first render, and the next
  // attempt clears it.
  const { running, errorKey, run } = useAttempt(error ? getProviderErrorKey(error) : null);
  // Spaces around the identifier don't count, but a password is taken as typed, since a space may
  // belong to it.
  const canSubmit = identifier.trim() !== '' && password !== '' && !running;
  // After a failed password attempt the password field gets the focus back. After a success the
  // attempt stays marked as running, so the focus doesn't move.
  useFocusAfter(running === 'email', passwordField);
  useEntryViews('existing_member');

  // Enter in the password field comes here as well and bypasses the disabled button, so the
  // condition is checked again.
  const handleLogin = async () => {
    if (canSubmit) await run('email', () => signInWithCredentials(identifier, password));
  };
  const submit = handleAsyncAction(handleLogin, 'login.handleLogin');
  // A provider's failure gets its text from the same mapping as a password's. The attempt is
  // marked with the provider, so the password button doesn't look busy.
  const handleSocialLogin = (provider: SocialProvider) =>
    run(provider, () => signInWithProvider({ entryPoint: 'existing_member', provider }, getLoginErrorKey));

  return (
    <AuthLayout title={t('auth.login.memberTitle')} subtitle={t('auth.login.memberSubtitle')}>
      <BackLink />
      {errorKey && <FormMessage>{t(errorKey)}</FormMessage>}
      <SocialLoginButtons
        running={running}
        lastMethod={lastMethod}
        onSocialLogin={handleAsyncAction(handleSocialLogin, 'login.handleSocialLogin')}
      />
      <Separator borderColor="borderMuted" />
      <AppInput
        name="username"
        value={identifier}
        onChangeText={setIdentifier}
        aria-label={t('auth.login.emailOrUsername')}
        placeholder={t('auth.login.emailOrUsername')}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="username"
        disabled={running !== null}
        {...leadsOn}
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <PasswordInput
        ref={passwordField}
        value={password}
        onChangeText={setPassword}
        autoComplete="current-password"
        disabled={running !== null}
        onSubmitEditing={submit}
      />
      <LastLoginMethodBadge isShown={lastMethod === 'email'}>
        <SubmitButton onPress={submit} isBusy={running === 'email'} disabled={!canSubmit}>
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
