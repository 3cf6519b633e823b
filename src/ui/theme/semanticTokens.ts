/**
 * Colours by purpose. Screens use these names instead of palette steps. They depend on light or
 * dark only, never on the colour scheme, so one accent runs through the whole app.
 */
interface SemanticTokens {
  /** The accent: filled surfaces, links, selected marks. */
  primary: string;
  primaryHover: string;
  primaryPress: string;
  /** Text and icons on a `primary` surface. */
  primaryText: string;
  /** Panels, from faint to strong. `surfaceSubtle` also fills form controls. */
  surfaceSubtle: string;
  surfaceMuted: string;
  surfaceStrong: string;
  borderMuted: string;
  /** Secondary text. */
  textMuted: string;
  /** Tertiary text. */
  textSubtle: string;
  textPlaceholder: string;
  success: string;
  successBg: string;
  successText: string;
  warning: string;
  warningBg: string;
  warningText: string;
  danger: string;
  dangerBg: string;
  dangerText: string;
}

export const semanticTokens: Record<'light' | 'dark', SemanticTokens> = {
  light: {
    primary: '#0b66c9',
    primaryHover: '#0a59b0',
    primaryPress: '#084b94',
    primaryText: '#ffffff',
    surfaceSubtle: '#ffffff',
    surfaceMuted: '#f0f0f0',
    surfaceStrong: '#e2e2e2',
    borderMuted: '#dadada',
    textMuted: '#5c5c63',
    textSubtle: '#67676e',
    textPlaceholder: '#67676e',
    success: '#17734a',
    successBg: '#d9f2e3',
    successText: '#125c3b',
    warning: '#8a5a00',
    warningBg: '#fff0c2',
    warningText: '#6f4800',
    danger: '#c4272d',
    dangerBg: '#ffe2e2',
    dangerText: '#a31d23',
  },
  dark: {
    primary: '#6cb2ff',
    primaryHover: '#8ac2ff',
    primaryPress: '#539ff0',
    primaryText: '#0b1420',
    surfaceSubtle: '#1e1e1f',
    surfaceMuted: '#29292a',
    surfaceStrong: '#39393b',
    borderMuted: '#3f3f41',
    textMuted: '#b1b1b8',
    textSubtle: '#9d9da5',
    textPlaceholder: '#9d9da5',
    success: '#4cc38a',
    successBg: '#143526',
    successText: '#8be0b5',
    warning: '#f0c04d',
    warningBg: '#3a2c08',
    warningText: '#f7d88b',
    danger: '#ff8a8a',
    dangerBg: '#451a1d',
    dangerText: '#ffb3b3',
  },
};
