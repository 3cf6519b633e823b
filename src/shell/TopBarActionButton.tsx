/*
 * Draws an icon in a 44 by 44 touch area and lays a badge over its upper right corner once the
 * count is above zero. It holds no state: count, colour and label all come from the caller.
 */
import type { LucideIcon } from 'lucide-react-native';
import { SizableText, useTheme, View, XStack } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';

/**
 * The highest number written out: 99 shows as 99, and 100 as 99+.
 */
const MAX_SHOWN = 99;

type BadgeProps = { count: number; color: 'primary' | 'danger' };

type TopBarActionButtonProps = {
  icon: LucideIcon;
  count: number;
  badgeColor: BadgeProps['color'];
  /**
   * What a screen reader says for the button. The count isn't added to it here, so the caller has
   * to put it in.
   */
  label: string;
  onPress: () => void;
};

/** An icon of the top bar, with the number of things that are new behind it. */
export function TopBarActionButton({ icon: Icon, count, badgeColor, label, onPress }: TopBarActionButtonProps) {
  const theme = useTheme();

  return (
    <BareButton aria-label={label} width={44} height={44} onPress={onPress}>
      <View position="relative">
        <Icon size={22} color={theme.color.val} />
        {count > 0 && <TopBarActionBadge count={count} color={badgeColor} />}
      </View>
    </BareButton>
  );
}

/**
 * Placed absolutely, so the icon doesn't move when the badge comes or goes, and closed to pointer
 * events, so a press on it reaches the button. With minWidth equal to the height a single digit
 * sits in a circle; longer texts widen it.
 */
function TopBarActionBadge({ count, color }: BadgeProps) {
  return (
    <XStack
      position="absolute"
      top={-6}
      right={-6}
      height={18}
      minWidth={18}
      paddingHorizontal={4}
      borderRadius={10}
      alignItems="center"
      justifyContent="center"
      backgroundColor={color}
      pointerEvents="none"
    >
      <SizableText fontSize={10} lineHeight={14} fontWeight="700" color="primaryText">
        {count > MAX_SHOWN ? `${MAX_SHOWN}+` : count}
      </SizableText>
    </XStack>
  );
}
