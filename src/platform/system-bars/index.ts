import { setStatusBarStyle as setStyle } from 'expo-status-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import type { StatusBarStyle } from './types';

export const setStatusBarStyle = (style: StatusBarStyle): void => setStyle(style);

/** The colour behind the app's own views, seen while the keyboard opens or the phone turns. */
export const setSystemBackground = (color: string): Promise<void> => setBackgroundColorAsync(color);
