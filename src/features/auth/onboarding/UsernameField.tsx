import Check from 'lucide-react-native/icons/check';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import type { ReactNode } from 'react';
import { useTheme, XStack, YStack } from 'tamagui';
import { AppInput } from '@/ui/forms/AppInput';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { FieldNote } from '../form/FieldNote';
import type { UsernameStatus } from './usernameRules';

interface UsernameFieldProps {
  label: string;
  placeholder?: string;
  value: string;
  onChangeText: (text: string) => void;
  status: UsernameStatus;
  /** The status in words. */
  note: string | null;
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
    case 'unchanged':
      return { sign: <Check size={18} color={theme.textMuted.val} />, color: 'textMuted' };
    case null:
      return { sign: null, color: 'textMuted' };
  }
}

/** The username with what is known of it, beside and below. */
export function UsernameField({ label, status, note, onSubmit, ...input }: UsernameFieldProps) {
  const { sign, color } = useStatusSign(status);
  return (
    <YStack gap="1-5">
      <YStack position="relative" justify="center">
        <AppInput
          {...input}
          aria-label={label}
          autoCapitalize="none"
          autoCorrect={false}
          onSubmitEditing={onSubmit}
          pr={44}
        />
        <XStack position="absolute" r={14} pointerEvents="none">
          {sign}
        </XStack>
      </YStack>
      <FieldNote color={color}>{note}</FieldNote>
    </YStack>
  );
}
