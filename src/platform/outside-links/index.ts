import { Linking } from 'react-native';
import { checkOutsideLink } from './outsideLink';

/** Opens a page, a mail or the app store outside the app. Fails when the link or the device allows none. */
export async function openOutsideLink(url: string): Promise<void> {
  await Linking.openURL(checkOutsideLink(url));
}
