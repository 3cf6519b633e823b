import { Linking } from 'react-native';

/** Opens the app's own page in the system settings, where a refused permission can still be given. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();

export const canOpenAppSettings: boolean = true;
