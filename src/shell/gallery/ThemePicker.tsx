import { XStack } from 'tamagui';
import { ButtonFrame } from 'tamagui/unstyled';

import { useThemeStore } from '@/ui/theme/themeStore';
import { colorSchemes } from '@/ui/theme/themes';

/** One dot per colour scheme; pressing the chosen one turns between light and dark. */
export function ThemePicker() {
  const { colorScheme, setColorScheme, toggleTheme } = useThemeStore();

  return (
    <XStack>
      {colorSchemes.map((scheme) => {
        const isChosen = scheme === colorScheme;
        return (
          <ButtonFrame
            key={scheme}
            role="button"
            aria-label={scheme}
            aria-pressed={isChosen}
            padding="1"
            borderWidth={0}
            hitSlop={6}
            backgroundColor="transparent"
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
          </ButtonFrame>
        );
      })}
    </XStack>
  );
}
