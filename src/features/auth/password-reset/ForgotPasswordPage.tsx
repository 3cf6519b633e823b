/*
 * Sends one password-reset request per press and shows either the form or a confirmation. The step
 * state carries the flow: asking turns to sending, then to sent, or back to asking with a message
 * when the request fails. The request and the wording of its errors come from passwordReset, and
 * handleAsyncAction wraps the handler that both the button and the keyboard use.
 */
import { useState } from 'react';
import { Paragraph } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { goBackOr } from '@/core/navigation/goBack';
import { routes } from '@/core/navigation/routes';
import { Button } from '@/ui/forms/Button';
import { AuthLayout } from '../form/AuthLayout';
import { EmailField } from '../form/EmailField';
import { FormMessage } from '../form/FormMessage';
import { SubmitButton } from '../form/SubmitButton';
import { getPasswordResetErrorText, requestPasswordReset } from './passwordReset';

const goBack = () => goBackOr(routes.authEntry());

/** Asks for the mail that leads to a new password. */
export function ForgotPasswordPage() {
  const { t } = useAppTranslation();
  const [email, setEmail] = useState('');
  const [step, setStep] = useState<'asking' | 'sending' | 'sent'>('asking');
  const [message, setMessage] = useState<string | null>(null);

  const handleSendLink = async () => {
    // The keyboard's submit reaches this too, so the busy look of the button alone would not stop
    // a second request.
    if (step === 'sending') return;
    setMessage(null);
    setStep('sending');
    try {
      await requestPasswordReset(email);
      setStep('sent');
    } catch (error) {
      setMessage(getPasswordResetErrorText(error, t));
      // Without this step back, the guard above would refuse each later try. The address stays in
      // its field.
      setStep('asking');
    }
  };
  const submit = handleAsyncAction(handleSendLink, 'forgot-password.handleSendLink');

  // Nothing leads back from here to the form: the confirmation stays until the user leaves.
  if (step === 'sent') {
    return (
      <AuthLayout title={t('auth.forgotPassword.title')}>
        <Paragraph role="status" text="center">
          {t('auth.forgotPassword.success')}
        </Paragraph>
        <Button size="lg" variant="outlined" borderColor="borderMuted" onPress={goBack}>
          {t('back')}
        </Button>
      </AuthLayout>
    );
  }
  return (
    <AuthLayout title={t('auth.forgotPassword.title')} subtitle={t('auth.forgotPassword.subtitle')}>
      {message && <FormMessage>{message}</FormMessage>}
      <EmailField value={email} onChangeText={setEmail} onSubmitEditing={submit} />
      <SubmitButton onPress={submit} isBusy={step === 'sending'}>
        {t('auth.forgotPassword.sendLink')}
      </SubmitButton>
      <Button variant="quiet" onPress={goBack}>
        {t('cancel')}
      </Button>
    </AuthLayout>
  );
}
