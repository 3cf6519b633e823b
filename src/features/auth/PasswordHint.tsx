/*
 * Shows a line about a typed password that changes its wording at two length thresholds and its
 * colour at the first.
 */
import { SizableText } from 'tamagui';

import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AUTH_PASSWORD_MIN_LENGTH } from '@/domain/signUp';

const STRONG_LENGTH = 14;

function getHintKey({ length }: string): string {
  if (length < AUTH_PASSWORD_MIN_LENGTH) return 'auth.register.passwordMinimum';
  // From the minimum on, a length of 13 still reads as valid and 14 as strong.
  return length < STRONG_LENGTH ? 'auth.register.passwordValid' : 'auth.register.passwordStrong';
}

/** What to think of a new password, by its length; nothing before the first letter. */
export function PasswordHint({ password }: { password: string }) {
  const { t } = useAppTranslation();
  // Hides the hint altogether, so an untouched field doesn't already announce a requirement.
  if (password === '') return null;
  return (
    <SizableText
      aria-live="polite"
      fontSize="2"
      lineHeight="16px"
      px="1"
      color={password.length >= AUTH_PASSWORD_MIN_LENGTH ? 'success' : 'textMuted'}
    >
      {t(getHintKey(password), { count: AUTH_PASSWORD_MIN_LENGTH })}
    </SizableText>
  );
}
