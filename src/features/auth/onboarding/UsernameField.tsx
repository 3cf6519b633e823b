import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import type { ReactNode } from 'react';
import { useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppInput } from '@/ui/forms/AppInput';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { FieldNote } from '../form/FieldNote';

/** What is known of the name in the field; null when there is nothing to say. */
export type UsernameStatus = 'invalid' | 'checking' | 'available' | 'taken' | null;

interface UsernameFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  status: UsernameStatus;
  disabled: boolean;
  onSubmit: () => void;
}

function useStatusSign(status: UsernameStatus): { sign: ReactNode; color: 'success' | 'danger' | 'textMuted' } {
  const theme = useTheme();
  switch (status) {
    case 'available':
      return { sign: <CircleCheck size={18} color={theme.success.val} />, color: 'success' };
    case 'invalid':
    case 'taken':
      return { sign: <CircleX size={18} color={theme.danger.val} />, color: 'danger' };
    case 'checking':
      return { sign: <AppSpinner aria-hidden />, color: 'textMuted' };
    case null:
      return { sign: null, color: 'textMuted' };
  }
}

/** The username with what is known of it, beside and below. */
export function UsernameField({ value, onChangeText, status, disabled, onSubmit }: UsernameFieldProps) {
  const { t } = useAppTranslation();
  const { sign, color } = useStatusSign(status);
  return (
    <YStack gap="1-5">
      <YStack position="relative" justify="center">
        <AppInput
          value={value}
          onChangeText={onChangeText}
          aria-label={t('onboarding.username.label')}
          autoCapitalize="none"
          autoCorrect={false}
          disabled={disabled}
          onSubmitEditing={onSubmit}
          pr={44}
        />
        <XStack position="absolute" r={14} pointerEvents="none">
          {sign}
        </XStack>
      </YStack>
      <FieldNote color={color}>{status && t(`onboarding.username.${status}`)}</FieldNote>
    </YStack>
  );
}
