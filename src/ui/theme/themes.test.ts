/*
 * Checks that texts and buttons stand out enough from their grounds in each pair of mode and
 * colour scheme. Two helpers turn hex colours into a contrast ratio, and a third keeps the pairs
 * that fall short, so a failing test lists them by name and ratio.
 */
import { type AppThemeName, colorSchemes, themes } from './themes';

const themeNames = (['light', 'dark'] as const).flatMap((mode) =>
  colorSchemes.map((scheme): AppThemeName => `${mode}_${scheme}`),
);

/**
 * Relative luminance, from 0 for black to 1 for white. It expects "#rrggbb" and undoes the sRGB
 * curve of each channel before weighting them.
 */
function getLuminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = (color.match(/[0-9a-f]{2}/gi) ?? []).map((pair) => {
    const channel = Number.parseInt(pair, 16) / 255;
    return channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/**
 * The order of the arguments doesn't matter, since the darker one is sorted to the front. Black
 * and white give 1.05 / 0.05 = 21, equal colours 1.
 */
function getContrast(a: string, b: string): number {
  const [dark = 0, light = 0] = [getLuminance(a), getLuminance(b)].sort((x, y) => x - y);
  return (light + 0.05) / (dark + 0.05);
}

/** Pairs of text and ground that are hard to read, by the usual limit for small text. */
function findFaintTexts(pairs: Record<string, [text: string, ground: string]>) {
  // Names contain spaces, as in "color on paper", so the ratio is read back from the last word.
  return Object.entries(pairs)
    .map(([name, [text, ground]]) => `${name} ${getContrast(text, ground).toFixed(2)}`)
    .filter((line) => Number(line.split(' ').at(-1)) < 4.5);
}

test.each(themeNames)('%s is readable', (name) => {
  const theme = themes[name];
  const button = themes[`${name}_level2`];
  // The active and danger themes exist for each mode only, not for each scheme.
  const mode = name.startsWith('dark') ? 'dark' : 'light';
  const grounds = { paper: theme.background, field: theme.surfaceSubtle, panel: theme.surfaceMuted };
  const texts = [
    'color',
    'textMuted',
    'textSubtle',
    'textPlaceholder',
    'primary',
    'success',
    'warning',
    'danger',
  ] as const;

  const pairs = Object.entries(grounds).flatMap(([ground, color]) =>
    texts.map((text) => [`${text} on ${ground}`, [theme[text], color]] as const),
  );
  expect(
    findFaintTexts({
      ...Object.fromEntries(pairs),
      'plain button': [button.color, button.background],
      'pressed plain button': [button.color, button.backgroundPress],
      'filled button': [themes[`${mode}_active`].color, themes[`${mode}_active`].background],
      'danger button': [themes[`${mode}_danger`].color, themes[`${mode}_danger`].background],
      'success note': [theme.successText, theme.successBg],
      'warning note': [theme.warningText, theme.warningBg],
      'danger note': [theme.dangerText, theme.dangerBg],
    }),
  ).toEqual([]);
});
