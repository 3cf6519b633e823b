import { Appearance } from 'react-native';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { shareAcrossWindows } from '@/core/storage/shareAcrossWindows';
import { type AppThemeName, type ColorScheme, colorSchemes, type ThemeMode } from './themes';

interface Look {
  mode: ThemeMode;
  colorScheme: ColorScheme;
  /** The name of the kit theme that the two choices make. */
  theme: AppThemeName;
}

interface ThemeState extends Look {
  toggleTheme: () => void;
  setMode: (mode: ThemeMode) => void;
  setColorScheme: (colorScheme: ColorScheme) => void;
  /** Back to the system's appearance, as a guest sees the app. */
  resetToDefaults: () => void;
}

const combine = (mode: ThemeMode, colorScheme: ColorScheme): Look => ({
  mode,
  colorScheme,
  theme: `${mode}_${colorScheme}`,
});

const getSystemMode = (): ThemeMode => (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light');

/** What was stored may be damaged or come from another version: anything unknown keeps its present value. */
function readStored(stored: unknown, current: ThemeState): ThemeState {
  const { mode, colorScheme } = (stored ?? {}) as Partial<Record<keyof Look, unknown>>;
  return {
    ...current,
    ...combine(
      mode === 'light' || mode === 'dark' ? mode : current.mode,
      colorSchemes.find((scheme) => scheme === colorScheme) ?? current.colorScheme,
    ),
  };
}

/** The look that the collector chose: light or dark, and one of the colour schemes. */
export const useThemeStore = create<ThemeState>()(
  persist(
    (set) => ({
      ...combine(getSystemMode(), 'blue'),
      toggleTheme: () => set(({ mode, colorScheme }) => combine(mode === 'light' ? 'dark' : 'light', colorScheme)),
      setMode: (mode) => set(({ colorScheme }) => combine(mode, colorScheme)),
      setColorScheme: (colorScheme) => set(({ mode }) => combine(mode, colorScheme)),
      resetToDefaults: () => {
        const mode = getSystemMode();
        set(combine(mode, mode === 'light' ? 'orange' : 'blue'));
      },
    }),
    createPersistOptions<ThemeState>('theme-storage', { merge: readStored }),
  ),
);
shareAcrossWindows(useThemeStore);
