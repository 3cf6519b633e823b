import { expect, type Locator, type Page } from '@playwright/test';
import type { Text } from './routeTable';

/** Opens an address without loading the app anew. */
const navigate = (page: Page, address: string) =>
  page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);

/** Leaves out what is hidden, and the page below a sheet. */
export const inFront = (locator: Locator) =>
  locator.and(locator.page().locator(':not([inert] *, [aria-hidden=true] *)')).filter({ visible: true });

export const findText = (page: Page, text: Text) => inFront(page.getByText(text));

/** For a page that needs no service. Asks again if need be: the router is deaf while it moves in the history itself. */
export const arriveAt = (page: Page, address: string, shows: Text) =>
  expect(async () => {
    await navigate(page, address);
    await expect(findText(page, shows)).toBeVisible();
  }).toPass({ timeout: 45_000 }); // room for two whole waits

/** Opens an address by way of another page, so that the screen before can't pass for the new one. */
export async function openAnew(page: Page, address: string): Promise<void> {
  await arriveAt(page, '/welcome', 'Add and Share');
  await navigate(page, address);
}
