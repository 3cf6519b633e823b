import type { LauncherIcon } from './types';

export const launcherIcon: LauncherIcon = {
  isSupported: false,
  set: () => Promise.reject(new Error('A browser has no launcher icon')),
};
