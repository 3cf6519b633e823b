/*
 * Draws a heart button whose state belongs to the caller: it shows `isFavourite` and `isSaving`
 * and reports a press, but flips nothing itself, so the heart fills only when the caller passes a
 * new value.
 */
import Heart from 'lucide-react-native/icons/heart';
import { useTheme } from 'tamagui';
import { playSelectionHaptic } from '@/platform/haptics';
import { HeaderToggleButton } from '@/ui/header/HeaderToggleButton';

interface FavouriteToggleProps {
  label: string;
  isFavourite: boolean;
  isSaving: boolean;
  onToggle: () => void;
}

/** The heart in the header of an artist's or a member's page. */
export function FavouriteToggle({ label, isFavourite, isSaving, onToggle }: FavouriteToggleProps) {
  const theme = useTheme();
  const [red, plain] = [theme.red9.val, theme.color.val];
  return (
    <HeaderToggleButton
      ariaLabel={label}
      checked={isFavourite}
      isLoading={isSaving}
      icon={(checked) => <Heart size={22} color={checked ? red : plain} fill={checked ? red : 'none'} />}
      onPress={() => {
        // The haptic comes first, so the press is felt before the caller's handler starts its
        // work.
        playSelectionHaptic();
        onToggle();
      }}
    />
  );
}
