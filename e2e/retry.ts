import type { Locator, Page } from '@playwright/test';
import { expect } from './fixtures';

/**
 * Presses Retry at the end of a list, once the service is well again. Every scroll there is a try of its own, also the
 * one that brings the button into view, so the button may be gone before the press.
 */
export async function retryUntilGone(page: Page, failure: Locator): Promise<void> {
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(async () => {
    if (await retry.isVisible()) await retry.click({ timeout: 2000 });
    await expect(failure).toBeHidden({ timeout: 2000 });
  }).toPass({ timeout: 20_000 });
}
