/*
 * Renders a round button for light and dark mode. It reads the mode from the shared theme store
 * and changes it there, so it takes no props.
 */
import Moon from 'lucide-react-native/icons/moon';
import Sun from 'lucide-react-native/icons/sun';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { useThemeStore } from '@/ui/theme/themeStore';

/** Shows the present brightness; a press turns to the other. */
export function ThemeToggle() {
  const { t } = useAppTranslation();
  const color = useTheme().color.val;
  const mode = useThemeStore((state) => state.mode);
  const toggleTheme = useThemeStore((state) => state.toggleTheme);
  // The icon stands for the present mode, but the accessible label names what a press does: in
  // light mode a sun, labelled as the switch to dark. A mode other than 'light' is treated as
  // dark.
  const Icon = mode === 'light' ? Sun : Moon;

  return (
    <Button
      circular
      variant="outlined"
      size="lg"
      aria-label={t(mode === 'light' ? 'a11y.theme.switchToDark' : 'a11y.theme.switchToLight')}
      hitSlop={10}
      icon={<Icon size={20} color={color} />}
      onPress={toggleTheme}
    />
  );
}
