import { expect, signIn, test } from './fixtures';

test('a collector sees the tabs', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto('/');
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
});
