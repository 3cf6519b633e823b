import { DarkTheme, DefaultTheme } from 'expo-router';
import { useMemo } from 'react';
import { useTheme } from 'tamagui';

import { useThemeStore } from '@/ui/theme/themeStore';

const regular = { fontFamily: 'Inter', fontWeight: 'normal' } as const;
const bold = { fontFamily: 'InterBold', fontWeight: 'normal' } as const;
const fonts = { regular, medium: regular, bold, heavy: bold };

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
