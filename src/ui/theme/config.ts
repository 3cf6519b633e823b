import { settings } from '@tamagui/config/settings';
import { shorthands } from '@tamagui/shorthands/v4';
import { createTamagui } from 'tamagui';
import { animations } from './animations';
import { fonts } from './fonts';
import { media } from './media';
import { sizing } from './sizing';
import { themes } from './themes';
import { tokens } from './tokens';

/** The kit's set-up, read once by its provider at the root of the app. */
export const config = createTamagui({
  animations,
  fonts,
  media,
  settings: {
    ...settings,
    onlyAllowShorthands: false,
    fastSchemeChange: false,
    // The collector's choice counts. With these, a button would take some colours from the system's brightness.
    shouldAddPrefersColorThemes: false,
    // The provider then carries the theme itself. With the page doing so, text fields would keep the brightness they began in.
    addThemeClassName: undefined,
  },
  shorthands,
  sizing,
  themes,
  tokens,
});

export default config;

type AppConfig = typeof config;

declare module 'tamagui' {
  interface TamaguiCustomConfig extends AppConfig {}
}
