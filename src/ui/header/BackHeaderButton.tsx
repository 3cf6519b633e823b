import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { useTheme } from 'tamagui';
import { HeaderIconButton } from './HeaderIconButton';

/** The chevron of a header that a screen draws itself. */
export function BackHeaderButton({ ariaLabel, onPress }: { ariaLabel: string; onPress: () => void }) {
  const theme = useTheme();
  return (
    <HeaderIconButton
      icon={<ChevronLeft size={24} color={theme.color.val} />}
      ariaLabel={ariaLabel}
      onPress={onPress}
    />
  );
}
