import { defaultConfig } from '@tamagui/config/v5';
import { createTamagui } from 'tamagui';
import { animations } from './animations';

const all = defaultConfig.themes;
const accents = ['blue', 'purple', 'green', 'orange', 'pink', 'red', 'yellow'] as const;
export const themeNames = (['light', 'dark'] as const).flatMap((mode) => accents.map((a) => `${mode}_${a}` as const));

const dashed = <T extends object>(t: T): T => ({
  ...t,
  ...Object.fromEntries(
    Object.entries(t).flatMap(([k, v]) => (/^color\d+$/.test(k) ? [[k.replace('color', 'color-'), v]] : [])),
  ),
});
const themes = {
  ...all,
  ...Object.fromEntries(
    themeNames.flatMap((id) => {
      const t = (all as Record<string, object>)[id]!;
      return [
        [id, dashed(t)],
        [`${id}_level2`, dashed((all as Record<string, object>)[`${id}_surface2`] ?? t)],
      ];
    }),
  ),
} as typeof all;

export const config = createTamagui({ ...defaultConfig, themes, animations });
export default config;
export type AppConfig = typeof config;
declare module 'tamagui' {
  interface TamaguiCustomConfig extends AppConfig {}
}
