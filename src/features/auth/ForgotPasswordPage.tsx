/*
 * Takes an e-mail address, requests a password reset for it and then swaps the form for a
 * confirmation. One step value drives the screen: asking, sending, then sent, or back to asking
 * with a message when the request fails. The typed address lives outside the step, so it survives
 * a failure and can be corrected.
 */
import { useState } from 'react';
import { Button, Paragraph } from 'tamagui';

import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { goBackOr } from '@/core/navigation/goBack';
import { routes } from '@/core/navigation/routes';
import { AppInput } from '@/ui/forms/AppInput';

import { AuthLayout } from './AuthLayout';
import { FormMessage } from './FormMessage';
import { getPasswordResetErrorText, requestPasswordReset } from './passwordReset';
import { SubmitButton } from './SubmitButton';

const goBack = () => goBackOr(routes.authEntry());

/** Asks for the mail that leads to a new password. */
export function ForgotPasswordPage() {
  const { t } = useAppTranslation();
  const [email, setEmail] = useState('');
  // A single value rather than separate flags, so the screen can't be both sending and sent.
  const [step, setStep] = useState<'asking' | 'sending' | 'sent'>('asking');
  const [message, setMessage] = useState<string | null>(null);

  const handleSendLink = async () => {
    // An earlier failure is cleared first, so its text doesn't stay up during the new try.
    setMessage(null);
    setStep('sending');
    try {
      await requestPasswordReset(email);
      // Reached only if the request didn't throw; the form then gives way to the confirmation.
      setStep('sent');
    } catch (error) {
      // The stored message is already translated text, not a key. Returning to 'asking' ends the
      // busy state of the button.
      setMessage(getPasswordResetErrorText(error, t));
      setStep('asking');
    }
  };
  // Shared by the keyboard's submit key and the button, so both take the same path.
  const submit = handleAsyncAction(handleSendLink, 'forgot-password.handleSendLink');

  return (
    <AuthLayout title={t('auth.forgotPassword.title')} subtitle={t('auth.forgotPassword.subtitle')}>
      {step === 'sent' ? (
        <>
          <Paragraph role="status" text="center">
            {t('auth.forgotPassword.success')}
          </Paragraph>
          <Button size="lg" variant="outlined" borderColor="borderMuted" color="gray12" onPress={goBack}>
            {t('back')}
          </Button>
        </>
      ) : (
        <>
          {message && <FormMessage>{message}</FormMessage>}
          <AppInput
            value={email}
            onChangeText={setEmail}
            aria-label={t('auth.login.email')}
            placeholder={t('auth.login.email')}
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="email"
            onSubmitEditing={submit}
          />
          <SubmitButton onPress={submit} isBusy={step === 'sending'}>
            {t('auth.forgotPassword.sendLink')}
          </SubmitButton>
          <Button variant="quiet" color="gray12" onPress={goBack}>
            {t('cancel')}
          </Button>
        </>
      )}
    </AuthLayout>
  );
}
