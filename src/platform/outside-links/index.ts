import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { checkOutsideLink } from './outsideLink';

/** Opens a page, a mail or the app store outside the app. Fails when the link or the device allows none. */
export async function openOutsideLink(url: string): Promise<void> {
  await Linking.openURL(checkOutsideLink(url));
}

/** Opens a page in a browser sheet over the app, from which Back leads into the app again. */
export async function openPageOverApp(url: string): Promise<void> {
  await openBrowserAsync(checkOutsideLink(url));
}
