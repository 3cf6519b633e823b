import type { LucideIcon } from 'lucide-react-native';
import { SizableText, useTheme, XStack } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';
import { OptionPicture } from '@/ui/forms/multi-select/OptionPicture';

interface ChipProps {
  label: string;
  onPress: () => void;
  /** Left out, the chip is a plain button, for example one that opens a sheet. */
  selected?: boolean;
  /** "radio" for one of several, inside a "radiogroup". */
  role?: 'checkbox' | 'radio';
  icon?: LucideIcon;
  /** The address of a round picture before the label. */
  picture?: string;
  count?: number | string;
  disabled?: boolean;
}

/** A pill that filters or chooses. Its touch area is higher than it looks, so rows of chips need no gap between them. */
export function Chip({
  label,
  onPress,
  selected,
  role = 'checkbox',
  icon: Icon,
  picture,
  count,
  disabled = false,
}: ChipProps) {
  const theme = useTheme();
  const ink = selected ? 'primaryText' : 'color';
  return (
    <BareButton
      role={selected === undefined ? 'button' : role}
      aria-checked={selected}
      aria-disabled={disabled}
      disabled={disabled}
      minH={44}
      maxW="100%"
      rounded={1000}
      onPress={onPress}
    >
      <XStack
        shrink={1}
        minH={36}
        minW={44}
        items="center"
        justify="center"
        gap="1-5"
        pl={picture ? 3 : '3'}
        pr="3"
        rounded={1000}
        borderWidth={1}
        borderColor={selected ? 'primary' : 'borderMuted'}
        bg={selected ? 'primary' : 'surfaceSubtle hover:surfaceMuted'}
      >
        <OptionPicture uri={picture} size={28} />
        {Icon ? <Icon size={16} color={theme[ink].val} /> : null}
        <SizableText size="3" fontWeight="600" color={ink} shrink={1} numberOfLines={1}>
          {label}
        </SizableText>
        {count === undefined ? null : (
          <SizableText size="3" color={selected ? ink : 'textMuted'}>
            {count}
          </SizableText>
        )}
      </XStack>
    </BareButton>
  );
}
