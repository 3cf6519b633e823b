import type { Page } from '@playwright/test';

/** Keeps the requests to this address back until the returned function is called, for a look at what shows meanwhile. */
export async function holdRequests(page: Page, url: string): Promise<() => void> {
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  await page.route(url, (route) => released.then(() => route.continue()));
  return release;
}
