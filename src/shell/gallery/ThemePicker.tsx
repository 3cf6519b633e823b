/*
 * Draws a dot for each entry of colorSchemes and writes presses to the theme store, whose new
 * value then moves the thick border to the chosen dot.
 */
import { XStack } from 'tamagui';
import { describeActive } from '@/ui/choices/describeActive';
import { BareButton } from '@/ui/forms/BareButton';
import { colorSchemes } from '@/ui/theme/themes';
import { useThemeStore } from '@/ui/theme/themeStore';

/** One dot per colour scheme; pressing the chosen one turns between light and dark. */
export function ThemePicker() {
  const { colorScheme, setColorScheme, toggleTheme } = useThemeStore();

  return (
    <XStack>
      {colorSchemes.map((scheme) => {
        // Decides both look and press: choosing the current scheme again would change nothing, so
        // that press toggles the theme instead. The fill is a token made of the scheme's name and
        // a 9, as "blue" would give "blue9", so a new scheme needs such a token.
        const isChosen = scheme === colorScheme;
        return (
          <BareButton
            key={scheme}
            aria-label={scheme}
            {...describeActive(isChosen)}
            padding="1"
            hitSlop={6}
            onPress={isChosen ? toggleTheme : () => setColorScheme(scheme)}
          >
            <XStack
              width={18}
              height={18}
              borderRadius={9}
              borderWidth={isChosen ? 3 : 0}
              borderColor="color"
              backgroundColor={`${scheme}9`}
            />
          </BareButton>
        );
      })}
    </XStack>
  );
}
