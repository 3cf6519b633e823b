import { useNavigation } from 'expo-router';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { useTheme } from 'tamagui';
import { acceptSecondTap } from '@/platform/second-tap';
import { HeaderIconButton } from './HeaderIconButton';

/** The chevron of a header that a screen draws itself. */
export function BackHeaderButton({ ariaLabel, onPress }: { ariaLabel: string; onPress: () => void }) {
  const theme = useTheme();
  const navigation = useNavigation();
  const goBack = () => {
    // One presses it several times in a row, down to the last page. What lies below that has another button there.
    if ((navigation.getState()?.index ?? 0) > 1) acceptSecondTap();
    onPress();
  };
  return (
    <HeaderIconButton icon={<ChevronLeft size={24} color={theme.color.val} />} ariaLabel={ariaLabel} onPress={goBack} />
  );
}
