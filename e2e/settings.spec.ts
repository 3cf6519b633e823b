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

test('a language change and a logout without a connection are refused with the reason', async ({ page, context }) => {
  await page.goto('/settings');
  const reason = page.getByText('Connection impossible. Check your internet connection and try again.');
  await page.getByRole('combobox', { name: 'Language' }).click();
  await context.setOffline(true);
  await page.getByRole('option', { name: 'Deutsch' }).click();
  await expect(reason).toBeVisible();
  await expect(reason).toBeHidden();
  await page.getByRole('button', { name: 'Logout' }).click();
  await expect(reason).toBeVisible();
  await expect(page).toHaveURL('/settings');
});
