import { expect, signIn, test } from './fixtures';

test.beforeEach(({ page }) => signIn(page, 'jun'));

test('the own profile leads to the settings, and no other does', async ({ page }) => {
  const settingsButton = page.getByRole('button', { name: 'Open settings' });
  await page.goto('/profiles/mina');
  await expect(page.getByRole('button', { name: 'Go back' })).toBeVisible();
  await expect(settingsButton).toBeHidden();

  await page.goto('/');
  await page.getByRole('button', { name: /^Open.* profile$/ }).click();
  await settingsButton.click();
  await expect(page.getByRole('button', { name: 'Logout' })).toBeVisible();
});

test('a double tap on a row opens its page once', async ({ page }) => {
  await page.goto('/settings');
  // Both taps land before the page covers the row.
  await page.getByRole('button', { name: /@jun/ }).evaluate((row: HTMLElement) => {
    row.click();
    row.click();
  });
  await expect(page).toHaveURL('/settings/account');
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect(page).toHaveURL('/settings');
});

test("a language change without a connection fails in the app's own words", async ({ page, context }) => {
  await page.goto('/settings');
  await page.getByRole('combobox', { name: 'Language' }).click();
  await context.setOffline(true);
  await page.getByRole('option', { name: 'Deutsch' }).click();
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
});
