/*
 * A bordered row with a drawn radio mark and a label, whose choice is held by the caller.
 */
import { SizableText, View } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';

interface RadioRowProps {
  label: string;
  isChosen: boolean;
  onPress: () => void;
  id?: string;
  disabled?: boolean;
}

/** One of several choices, inside a "radiogroup". The whole row takes the press. */
export function RadioRow({ label, isChosen, onPress, id, disabled = false }: RadioRowProps) {
  // The mark is a single box: its border grows from 1.5 to 6 when chosen, which leaves a dot of 20
  // - 2 * 6 = 8 in the middle. The outer size stays 20, so the label keeps its place.
  return (
    <BareButton
      id={id}
      role="radio"
      aria-checked={isChosen}
      aria-disabled={disabled}
      disabled={disabled}
      minH={48}
      justify="flex-start"
      gap="3"
      px="3"
      py="1-5"
      rounded="3"
      borderWidth={1}
      borderColor={isChosen ? 'primary' : 'borderMuted'}
      bg={isChosen ? 'color3' : 'surfaceSubtle'}
      onPress={onPress}
    >
      <View
        width={20}
        height={20}
        rounded={10}
        borderWidth={isChosen ? 6 : 1.5}
        borderColor={isChosen ? 'primary' : 'textSubtle'}
      />
      <SizableText flex={1} size="4" lineHeight="20px" fontWeight={isChosen ? '700' : '400'} textAlign="left">
        {label}
      </SizableText>
    </BareButton>
  );
}
