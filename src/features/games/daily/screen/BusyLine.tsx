/*
 * Shows a spinner beside a muted text. Screen readers get the text alone, through the status role.
 */
import { SizableText, XStack } from 'tamagui';
import { AppSpinner } from '@/ui/states/AppSpinner';

export function BusyLine({ text }: { text: string }) {
  return (
    <XStack role="status" items="center" justify="center" gap="2">
      <AppSpinner aria-hidden />
      <SizableText size="3" color="textMuted">
        {text}
      </SizableText>
    </XStack>
  );
}
