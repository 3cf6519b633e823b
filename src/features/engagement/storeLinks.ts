import { Platform } from 'react-native';
import { openExternalUrl } from '@/core/navigation/openExternalUrl';

const APPLICATION_ID = 'com.vellumtrove.app';
const STORE_APP_LINK = `market://details?id=${APPLICATION_ID}`;
const STORE_PAGE_LINK = `https://play.google.com/store/apps/details?id=${APPLICATION_ID}`;

// A browser claims to open every link, and would leave an empty tab for the store's own app.
const listingLinks = Platform.OS === 'web' ? [STORE_PAGE_LINK] : [STORE_APP_LINK, STORE_PAGE_LINK];

/** Opens the first of the links that the device can open; false when it can open none. Never fails. */
async function openFirstAvailableUrl(links: string[]) {
  for (const link of links) {
    if (await openExternalUrl(link)) return true;
  }
  return false;
}

/** Opens the app's page in the app store: in the store's own app, else in the browser. */
export const openMobileStore = () => openFirstAvailableUrl(listingLinks);

/** The same page, opened on its reviews. */
export const openMobileStoreReview = () =>
  openFirstAvailableUrl(listingLinks.map((link) => `${link}&showAllReviews=true`));
