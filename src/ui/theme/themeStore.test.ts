/*
 * Tests the theme store through its public actions and the key-value store beneath it, with the
 * system's brightness mocked.
 */
import { Appearance } from 'react-native';
import { keyValueStore } from '@/platform/key-value-store';
import { useThemeStore } from './themeStore';

/**
 * The store asks for the system's mode at the moment of a reset, so this has to come before
 * `resetToDefaults`.
 */
const setSystemMode = (mode: 'light' | 'dark') => jest.spyOn(Appearance, 'getColorScheme').mockReturnValue(mode);
const { toggleTheme, setColorScheme, resetToDefaults } = useThemeStore.getState();

/**
 * Imitates a new start: puts the given state in storage, then has the store merge it over what it
 * holds now.
 */
async function restart(stored: unknown) {
  keyValueStore.setItem('theme-storage', JSON.stringify({ state: stored, version: 0 }));
  await useThemeStore.persist.rehydrate();
}

test('the colour scheme survives a change between light and dark, and a restart', async () => {
  setSystemMode('light');
  resetToDefaults();
  setColorScheme('pink');
  toggleTheme();
  expect(useThemeStore.getState().theme).toBe('dark_pink');

  // Read before the reset, which replaces the look. The reset leaves "light_orange", so
  // "dark_pink" can then only come from storage.
  const stored = keyValueStore.getItem('theme-storage');
  resetToDefaults();
  await restart(JSON.parse(stored ?? '').state);
  expect(useThemeStore.getState().theme).toBe('dark_pink');
});

test.each([
  ['light', 'light_orange'],
  ['dark', 'dark_blue'],
] as const)('a guest of a %s phone sees %s', (mode, theme) => {
  setSystemMode(mode);
  resetToDefaults();
  expect(useThemeStore.getState().theme).toBe(theme);
});

test('damaged settings leave a theme that exists', async () => {
  setSystemMode('light');
  resetToDefaults();
  // The mode is valid and is taken over; the unknown scheme keeps the orange of the reset.
  await restart({ mode: 'dark', colorScheme: 'ultraviolet' });
  expect(useThemeStore.getState().theme).toBe('dark_orange');
});
