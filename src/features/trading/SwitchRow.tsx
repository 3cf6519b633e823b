/*
 * Lays out one setting as a title with a hint below it and a switch beside them; it keeps no
 * state, so the caller must feed back `checked`.
 */
import { SizableText, XStack, YStack } from 'tamagui';
import { AppSwitch } from '@/ui/choices/AppSwitch';
import { Note } from '@/ui/text/Note';

interface SwitchRowProps {
  title: string;
  hint: string;
  checked: boolean;
  disabled: boolean;
  onCheckedChange: (checked: boolean) => void;
}

/**
 * The rest props go to the switch unchanged; the visible title doubles as its spoken name.
 */
export function SwitchRow({ title, hint, ...control }: SwitchRowProps) {
  return (
    <XStack items="center" gap="3">
      <YStack flex={1} minW={0} gap="0-5">
        <SizableText size="4" lineHeight="20px" fontWeight="600">
          {title}
        </SizableText>
        <Note size="2" lineHeight="17px">
          {hint}
        </Note>
      </YStack>
      <AppSwitch ariaLabel={title} {...control} />
    </XStack>
  );
}
