import { DarkTheme, DefaultTheme } from 'expo-router';
import { useMemo } from 'react';
import { isWeb, useTheme } from 'tamagui';
import { fonts as appFonts } from '@/ui/theme/fonts';
import { useThemeStore } from '@/ui/theme/themeStore';

const fontFamily = appFonts.body.family;
const regular = { fontFamily, fontWeight: 'normal' } as const;
// The phone knows the bold face as a family of its own, the browser by its weight.
const bold = isWeb
  ? ({ fontFamily, fontWeight: '700' } as const)
  : ({ fontFamily: 'InterBold', fontWeight: 'normal' } as const);
/** Headers set their titles in the one that the router calls medium. */
const fonts = { regular, medium: bold, bold, heavy: bold };

/** The look of what the router draws, headers and tab bar: the app's own colours and typeface. */
export function useNavigationTheme() {
  const mode = useThemeStore((state) => state.mode);
  const theme = useTheme();
  const background = theme.background.val;
  const text = theme.color.val;
  const border = theme.borderColor.val;

  return useMemo(() => {
    const base = mode === 'dark' ? DarkTheme : DefaultTheme;
    return { ...base, fonts, colors: { ...base.colors, background, card: background, text, primary: text, border } };
  }, [mode, background, text, border]);
}
