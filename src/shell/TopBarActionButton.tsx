import type { LucideIcon } from 'lucide-react-native';
import { SizableText, useTheme, View, XStack } from 'tamagui';

const MAX_SHOWN = 99;

type TopBarActionButtonProps = {
  icon: LucideIcon;
  count: number;
  badgeColor: 'primary' | 'danger';
  label: string;
  onPress: () => void;
};

export function TopBarActionButton({ icon: Icon, count, badgeColor, label, onPress }: TopBarActionButtonProps) {
  const theme = useTheme();

  return (
    <View position="relative" role="button" aria-label={label} hitSlop={10} opacity="press:0.7" onPress={onPress}>
      <Icon size={22} color={theme.color.val} />
      {count > 0 && <TopBarActionBadge count={count} color={badgeColor} />}
    </View>
  );
}

function TopBarActionBadge({ count, color }: { count: number; color: 'primary' | 'danger' }) {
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
      <SizableText fontSize={10} lineHeight={14} fontWeight="700" color="white">
        {count > MAX_SHOWN ? `${MAX_SHOWN}+` : count}
      </SizableText>
    </XStack>
  );
}
