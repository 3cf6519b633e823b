import { NavigationBar } from 'expo-navigation-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { StatusBar } from 'react-native';
import type { StatusBarStyle } from './types';

// Lies below every screen, so that one with a status bar of its own keeps it when the app changes its theme.
let appEntry = StatusBar.pushStackEntry({ barStyle: 'auto' });

export function setStatusBarStyle(style: StatusBarStyle): void {
  appEntry = StatusBar.replaceStackEntry(appEntry, { barStyle: `${style}-content` });
  // Named after the bar instead of its buttons: a dark one has light buttons.
  NavigationBar.setStyle(style === 'light' ? 'dark' : 'light');
}

/** The colour behind the app's own views, seen while the keyboard opens or the phone turns. */
export const setSystemBackground = (color: string): Promise<void> => setBackgroundColorAsync(color);
