import { NavigationBar } from 'expo-navigation-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { StatusBar } from 'react-native';
import type { StatusBarStyle } from './types';

// Lies below every screen, so that one with a status bar of its own keeps it when the app changes its theme.
let appEntry = StatusBar.pushStackEntry({ barStyle: 'auto' });

export function setStatusBarStyle(style: StatusBarStyle): void {
  appEntry = StatusBar.replaceStackEntry(appEntry, { barStyle: `${style}-content` });
  // The colour of the buttons, as its Android code reads it. The package's own description says the opposite.
  NavigationBar.setStyle(style);
}

/** The colour behind the app's own views, seen while the keyboard opens or the phone turns. */
export const setSystemBackground = (color: string): Promise<void> => setBackgroundColorAsync(color);
