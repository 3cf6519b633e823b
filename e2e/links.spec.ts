/*
 * Checks where an address leads when it is opened directly: a collector gets the settings, or home
 * for paths such as the login, and a guest asking for the settings gets the entry. Whether signIn
 * runs before goto is what makes the visitor one or the other.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';
import { takeSeenTexts, watchTexts } from './seenTexts';

const tabs = (page: Page) => page.getByRole('tab', { name: 'Library' });

test('a link opens its page for a collector, and Back leads home', async ({ page }) => {
  await watchTexts(page);
  await signIn(page, 'mina');
  await page.goto('/settings');
  await expect(page.getByText('@mina')).toBeVisible();
  // Covers what was shown on the way too, so a sign-in screen that only flashes by before the
  // settings fails the test.
  expect(await takeSeenTexts(page)).not.toMatch(/sign in/i);

  await page.reload();
  await expect(page.getByText('@mina')).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect(page).toHaveURL('/');
  await expect(tabs(page)).toBeVisible();
});

test('a link to a page for collectors leads a guest to the entry', async ({ page }) => {
  await page.goto('/settings');
  await expect(page).toHaveURL('/auth-entry');
});

for (const path of ['/reset-password', '/login', '/there/is/no/such/page']) {
  test(`${path} leads a collector home`, async ({ page }) => {
    await signIn(page, 'mina');
    await page.goto(path);
    await expect(tabs(page)).toBeVisible();
    await expect(page).toHaveURL('/');
  });
}
