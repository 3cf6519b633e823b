/*
 * Draws one chosen record as a pill with its picture, its name and a cross, and reports the
 * record's id when the cross is pressed.
 */
import X from 'lucide-react-native/icons/x';
import { SizableText, styled, useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BareButton } from '@/ui/forms/BareButton';
import { OptionPicture } from './OptionPicture';
import type { SelectOption } from './selectOption';

/** Larger than the chip's end where its cross is drawn, so that a finger finds it. */
const RemoveFrame = styled(BareButton, {
  position: 'absolute',
  top: -6,
  right: -6,
  width: 44,
  height: 44,
});

interface ChoiceChipProps {
  choice: SelectOption;
  /**
   * When false, the cross stays visible but is disabled.
   */
  isRemovable: boolean;
  /**
   * Gets the id alone; the list is changed by the parent.
   */
  onRemove: (id: string) => void;
}

/** A chosen record inside the field, with a cross that removes it. */
export function ChoiceChip({ choice, isRemovable, onRemove }: ChoiceChipProps) {
  const { t } = useAppTranslation();
  const iconColor = useTheme().textMuted.val;
  // The pill is 32 high and the cross's frame 44, shifted out by 6, so it reaches 6 beyond the
  // pill at the top, bottom and right. Its middle lies 16 from the right edge, the centre of the
  // 32 kept free there.
  return (
    <XStack
      position="relative"
      maxWidth="100%"
      height={32}
      alignItems="center"
      gap="1.5"
      paddingLeft="2"
      paddingRight={32}
      borderRadius={16}
      backgroundColor="surfaceMuted"
      pointerEvents="box-none"
    >
      <OptionPicture uri={choice.image} size={16} />
      <SizableText size="3" flexShrink={1} numberOfLines={1} pointerEvents="none">
        {choice.name}
      </SizableText>
      <RemoveFrame
        aria-label={t('a11y.removeItem', { item: choice.name })}
        aria-disabled={!isRemovable}
        disabled={!isRemovable}
        onPress={() => onRemove(choice.id)}
      >
        <X size={14} color={iconColor} />
      </RemoveFrame>
    </XStack>
  );
}
