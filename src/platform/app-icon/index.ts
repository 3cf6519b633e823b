import { setAppIcon } from '@howincodes/expo-dynamic-app-icon';
import type { LauncherIcon } from './types';

export const launcherIcon: LauncherIcon = {
  isSupported: true,
  async set(name) {
    if ((await setAppIcon(name)) === false) throw new Error('The launcher icon could not be changed');
  },
};
