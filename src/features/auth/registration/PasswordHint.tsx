/*
 * Rates a new password by length alone and shows the matching note below its field.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AUTH_PASSWORD_MIN_LENGTH } from '@/domain/signUp';
import { FieldNote } from '../form/FieldNote';

const STRONG_LENGTH = 14;

/**
 * Tests the minimum first. From there on, 13 characters still count as valid and 14 as strong. The
 * empty password is left out by the caller.
 */
function getHintKey({ length }: string): string {
  if (length < AUTH_PASSWORD_MIN_LENGTH) return 'auth.register.passwordMinimum';
  return length < STRONG_LENGTH ? 'auth.register.passwordValid' : 'auth.register.passwordStrong';
}

/** What to think of a new password, by its length; nothing before the first letter. */
export function PasswordHint({ password }: { password: string }) {
  const { t } = useAppTranslation();
  return (
    <FieldNote lines={2} color={password.length >= AUTH_PASSWORD_MIN_LENGTH ? 'success' : 'textMuted'}>
      {password && t(getHintKey(password), { count: AUTH_PASSWORD_MIN_LENGTH })}
    </FieldNote>
  );
}
