/*
 * Takes the token from the route and a password typed twice, and has the service exchange them for
 * a new password. The handler checks what it can locally, sends the request, then replaces this
 * page with the login page. A failure of either kind ends up in the one message state, whose text
 * also decides whether the link to a new reset mail is drawn.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { type ComponentRef, useRef, useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { useStillHere } from '@/core/navigation/useStillHere';
import { AUTH_PASSWORD_MIN_LENGTH } from '@/domain/signUp';
import { PasswordInput } from '@/ui/forms/PasswordInput';
import { AuthLayout } from '../form/AuthLayout';
import { FormMessage } from '../form/FormMessage';
import { leadsOn } from '../form/leadsOn';
import { SubmitButton } from '../form/SubmitButton';
import { TextLink } from '../form/TextLink';
import { getPasswordResetErrorText, resetPassword } from './passwordReset';

/** Where the mailed link leads: sets a new password, and goes on to sign in with it. */
export function ResetPasswordPage() {
  const { t } = useAppTranslation();
  const router = useRouter();
  const isStillHere = useStillHere();
  // Undefined when the page is opened without a token; the form still shows, and only submitting
  // tells of it.
  const { token } = useLocalSearchParams<{ token?: string }>();
  const repetitionField = useRef<ComponentRef<typeof PasswordInput>>(null);
  const [password, setPassword] = useState('');
  const [repetition, setRepetition] = useState('');
  const [isResetting, setIsResetting] = useState(false);
  const [message, setMessage] = useState<string | null>(null);

  const handleReset = async () => {
    // The second field submits from the keyboard as well as the button, so a running request has
    // to be guarded here.
    if (isResetting) return;
    // The order decides which message wins: two short passwords that differ are told of the
    // difference, and a missing token is told before a short password.
    if (password !== repetition) return setMessage(t('auth.login.errors.passwordsDoNotMatch'));
    // The link to a new mail appears by comparing the message with this same text, so the key must
    // match there. An INVALID_TOKEN answer gives the same text and so the same link.
    if (!token) return setMessage(t('auth.login.errors.missingToken'));
    if (password.length < AUTH_PASSWORD_MIN_LENGTH) {
      return setMessage(t('auth.register.passwordMinimum', { count: AUTH_PASSWORD_MIN_LENGTH }));
    }
    setMessage(null);
    setIsResetting(true);
    try {
      await resetPassword(password, token);
      // Replaces rather than pushes, so that going back does not return to a form whose token has
      // been used.
      if (isStillHere()) router.replace(routes.login());
    } catch (error) {
      setMessage(getPasswordResetErrorText(error, t));
    } finally {
      setIsResetting(false);
    }
  };
  const submit = handleAsyncAction(handleReset, 'reset-password.handleReset');

  return (
    <AuthLayout title={t('auth.resetPassword.title')} subtitle={t('auth.resetPassword.subtitle')}>
      {message && <FormMessage>{message}</FormMessage>}
      <PasswordInput
        value={password}
        onChangeText={setPassword}
        aria-label={t('settings.account.password.new')}
        placeholder={t('settings.account.password.new')}
        autoComplete="new-password"
        {...leadsOn}
        onSubmitEditing={() => repetitionField.current?.focus()}
      />
      <PasswordInput
        ref={repetitionField}
        value={repetition}
        onChangeText={setRepetition}
        aria-label={t('settings.account.password.confirm')}
        placeholder={t('settings.account.password.confirm')}
        autoComplete="new-password"
        onSubmitEditing={submit}
      />
      <SubmitButton onPress={submit} isBusy={isResetting}>
        {t('auth.resetPassword.submit')}
      </SubmitButton>
      {message === t('auth.login.errors.missingToken') && (
        <TextLink onPress={() => router.replace(routes.forgotPassword())}>{t('auth.forgotPassword.sendLink')}</TextLink>
      )}
    </AuthLayout>
  );
}
