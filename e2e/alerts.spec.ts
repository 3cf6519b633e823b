/*
 * Checks when an open alert dialog has to disappear and when it has to stay. Both kinds of test
 * open one through raise, then change the account or the history entry and count the dialogs that
 * remain. The hook has signed in as mina before each of them.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const alert = (page: Page) => page.getByRole('alertdialog');

async function raise(page: Page, path: string, button: string) {
  await page.goto(path);
  await page.getByRole('button', { name: button }).click();
  await expect(alert(page)).toBeVisible();
}

test.beforeEach(({ page }) => signIn(page, 'mina'));

for (const [where, path, button] of [
  ['a screen that goes with the account', '/settings', 'Delete my account'],
  ['a screen that stays', '/gallery?section=alerts', 'Question'],
] as const) {
  test(`a question on ${where} is not left to the next collector`, async ({ page }) => {
    await raise(page, path, button);
    await page.context().clearCookies();
    await signIn(page, 'jun'); // as another tab would
    // A synthetic event: the page's real visibility does not change, only its listeners run.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(alert(page)).toHaveCount(0);
  });
}

test('an alert raised with a navigation survives it, and goes with the screen that it came to', async ({ page }) => {
  await raise(page, '/gallery?section=alerts', 'Note on the way out');
  await expect(page).toHaveURL('/');
  // Gives a late dismissal time to happen; without the pause, the next check could pass just
  // before the dialog closes.
  await page.waitForTimeout(500);
  await expect(alert(page)).toContainText('Proposal sent');

  await page.evaluate(() => history.back());
  await expect(page).toHaveURL(/gallery/);
  await expect(alert(page)).toHaveCount(0);
});
