import { v5ColorScales } from '@tamagui/themes/v5-color-scales';
import { mixColors } from './mixColors';
import { semanticTokens } from './semanticTokens';

/** The schemes that a collector can choose, in the order in which they are offered. */
export const colorSchemes = ['blue', 'purple', 'green', 'orange', 'pink', 'red', 'yellow'] as const;
export type ColorScheme = (typeof colorSchemes)[number];
export type ThemeMode = 'light' | 'dark';

const steps = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const;
type Step = (typeof steps)[number];
type Scale = Record<Step, string>;
type ScaleName = 'gray' | ColorScheme;

const scaleNames: readonly ScaleName[] = ['gray', ...colorSchemes];

function getScale(mode: ThemeMode, name: ScaleName): Scale {
  const colors = v5ColorScales[name][mode];
  return Object.fromEntries(steps.map((step) => [step, colors[step - 1]])) as Scale;
}

/** The steps of a scale that fill surfaces; the rest are for texts, icons and strong marks. */
const LAST_SURFACE_STEP = 6;

/** A scale whose surfaces are half as colourful: the photocards are the colour, everything else is quiet. */
function getQuietScale(mode: ThemeMode, name: ScaleName): Scale {
  const scale = getScale(mode, name);
  const gray = getScale(mode, 'gray');
  return Object.fromEntries(
    steps.map((step) => [step, step > LAST_SURFACE_STEP ? scale[step] : mixColors(gray[step], scale[step], 0.55)]),
  ) as Scale;
}

function nameSteps<Name extends string>(name: Name, scale: Scale) {
  return Object.fromEntries(steps.map((step) => [`${name}${step}`, scale[step]])) as Record<`${Name}${Step}`, string>;
}

interface Surface {
  background: string;
  hover: string;
  press: string;
  color: string;
  border: string;
  outline: string;
}

/** Everything that depends on the surface being drawn on. The kit's ready-made parts ask for the dashed names. */
function describeSurface({ background, hover, press, color, border, outline }: Surface) {
  return {
    background,
    backgroundHover: hover,
    'background-hover': hover,
    backgroundPress: press,
    'background-press': press,
    backgroundFocus: hover,
    'background-focus': hover,
    backgroundActive: press,
    'background-active': press,
    color,
    colorHover: color,
    colorPress: color,
    colorFocus: color,
    borderColor: border,
    'border-color': border,
    borderColorHover: border,
    'border-color-hover': border,
    borderColorPress: border,
    'border-color-press': border,
    borderColorFocus: outline,
    'border-color-focus': outline,
    outlineColor: outline,
    'outline-color': outline,
  };
}

const ink = { light: '#1b1b1f', dark: '#f2f2f4' } as const;
const basePaper = { light: '#ffffff', dark: '#121214' } as const;
/** How far the paper follows its scheme. Panels are the same in all schemes, and more would set them apart from it. */
const paperTint = { light: 0.6, dark: 0.4 } as const;
const shadow = { light: 'rgba(20,20,30,0.14)', dark: 'rgba(0,0,0,0.5)' } as const;

/** A whole theme: its paper and quiet controls are tinted by `scheme`, all else is shared by the mode. */
function createTheme(mode: ThemeMode, scheme: ScaleName) {
  const scale = getQuietScale(mode, scheme);
  const tokens = semanticTokens[mode];
  const palettes = Object.assign({}, ...scaleNames.map((name) => nameSteps(name, getScale(mode, name)))) as Record<
    `${ScaleName}${Step}`,
    string
  >;
  return {
    ...palettes,
    ...nameSteps('color', scale),
    ...nameSteps('color-', scale),
    ...describeSurface({
      background:
        scheme === 'gray' ? basePaper[mode] : mixColors(basePaper[mode], getScale(mode, scheme)[2], paperTint[mode]),
      hover: scale[3],
      press: scale[4],
      color: ink[mode],
      border: scale[5],
      outline: tokens.primary,
    }),
    placeholderColor: tokens.textPlaceholder,
    shadowColor: shadow[mode],
    'shadow-color': shadow[mode],
    white: '#ffffff',
    black: '#000000',
    ...tokens,
  };
}

/** A raised control on the paper of its theme: what a plain button looks like. */
function createQuietControl(mode: ThemeMode, scheme: ScaleName) {
  const scale = getQuietScale(mode, scheme);
  return describeSurface({
    background: scale[4],
    hover: scale[5],
    press: scale[6],
    // Outlined and quiet buttons take this too, and in a scheme's brown or red they would read as warnings.
    color: ink[mode],
    border: scale[6],
    outline: semanticTokens[mode].primary,
  });
}

/** A control filled with the accent: the main action of a screen, the chosen option, a switch that is on. */
function createFilledControl(mode: ThemeMode) {
  const { primary, primaryHover, primaryPress, primaryText } = semanticTokens[mode];
  return describeSurface({
    background: primary,
    hover: primaryHover,
    press: primaryPress,
    color: primaryText,
    border: primary,
    outline: primaryPress,
  });
}

/** A control whose action can't be undone. */
function createDangerControl(mode: ThemeMode) {
  const { danger, dangerText, primaryText } = semanticTokens[mode];
  return describeSurface({
    background: danger,
    hover: dangerText,
    press: dangerText,
    color: primaryText,
    border: danger,
    outline: dangerText,
  });
}

type Theme = ReturnType<typeof createTheme>;
type ChildTheme = ReturnType<typeof describeSurface>;

/** The name of the theme for a brightness and a colour scheme, such as "light_blue". */
export type AppThemeName = `${ThemeMode}_${ColorScheme}`;

/**
 * Children are found by walking up the name of the surrounding theme: "level2" is what the kit's
 * button asks for, "brand" what its switch asks for when it is on. `theme="active"` fills a
 * control with the accent, `theme="danger"` warns.
 */
type ChildThemeName =
  | `${ThemeMode | AppThemeName}_level2`
  | `${ThemeMode}_${'active' | 'brand' | 'danger'}`
  | `${ThemeMode}_${'active' | 'danger'}_level2`;

function createThemesOf(mode: ThemeMode): Record<string, Theme | ChildTheme> {
  const filled = createFilledControl(mode);
  const danger = createDangerControl(mode);
  return {
    [mode]: createTheme(mode, 'gray'),
    [`${mode}_level2`]: createQuietControl(mode, 'gray'),
    [`${mode}_active`]: filled,
    [`${mode}_active_level2`]: filled,
    [`${mode}_brand`]: filled,
    [`${mode}_danger`]: danger,
    [`${mode}_danger_level2`]: danger,
    ...Object.fromEntries(
      colorSchemes.flatMap((scheme) => [
        [`${mode}_${scheme}`, createTheme(mode, scheme)],
        [`${mode}_${scheme}_level2`, createQuietControl(mode, scheme)],
      ]),
    ),
  };
}

export const themes = {
  ...createThemesOf('light'),
  ...createThemesOf('dark'),
} as Record<ThemeMode | AppThemeName, Theme> & Record<ChildThemeName, ChildTheme>;
