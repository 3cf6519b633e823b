import type { Locator, Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const getSheet = (page: Page, name: string) => page.getByRole('dialog', { name });

/** Gives the sheet's place once it has risen and stands still. */
async function getRestingBox(sheet: Locator) {
  await expect(sheet).toBeInViewport({ ratio: 0.99 });
  await sheet.hover({ trial: true });
  return (await sheet.boundingBox())!;
}

test.beforeEach(async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto('/gallery?section=sheet');
});

test('a sheet opens above another; Escape closes one at a time and gives the focus back', async ({ page }) => {
  const opener = page.getByRole('button', { name: 'Open a sheet with a long list' });
  await opener.press('Enter');
  const list = getSheet(page, 'Long list');
  await list.getByRole('button', { name: 'Sort: Newest first' }).click();
  await getSheet(page, 'Sort by').getByRole('button', { name: 'By member' }).click();
  await expect(getSheet(page, 'Sort by')).toHaveCount(0);

  const sortButton = list.getByRole('button', { name: 'Sort: By member' });
  await sortButton.press('Enter');
  await getRestingBox(getSheet(page, 'Sort by'));
  await expect(getSheet(page, 'Sort by').and(page.locator(':focus-within'))).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(getSheet(page, 'Sort by')).toHaveCount(0);
  await expect(sortButton).toBeFocused();

  await page.keyboard.press('Escape');
  await expect(list).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test('a form scrolls above its button; a drag or a press on the backdrop closes it', async ({ page }) => {
  const opener = page.getByRole('button', { name: 'Open a sheet with a form' });
  const sheet = getSheet(page, 'Leave a note');
  await opener.click();
  const { x, y, width, height } = await getRestingBox(sheet);
  await expect(sheet.getByRole('button', { name: 'Done' })).toBeInViewport({ ratio: 1 });
  await expect(sheet.getByText('Row 40')).not.toBeInViewport();

  await page.mouse.move(x + width / 2, y + 10);
  await page.mouse.down();
  await page.mouse.move(x + width / 2, y + height * 0.8, { steps: 10 });
  await page.mouse.up();
  await expect(sheet).toHaveCount(0);

  await opener.click();
  await getRestingBox(sheet);
  await page.mouse.click(x + width / 2, y / 2);
  await expect(sheet).toHaveCount(0);
});

test("the browser's Back button closes what lies on top instead of leaving the page", async ({ page }) => {
  // No navigation follows, for which this would wait.
  const pressBack = () => page.goBack({ timeout: 500 }).catch(() => null);

  await page.goto('/');
  await page.getByRole('tab', { name: 'Games' }).click();
  await page.getByRole('button', { name: /Chronology/ }).click();
  await getRestingBox(getSheet(page, 'Play your way'));
  await pressBack();
  await expect(getSheet(page, 'Play your way')).toHaveCount(0);
  await expect(page).toHaveURL('/games');

  await page.getByRole('button', { name: 'Open profile' }).click();
  await page.getByRole('button', { name: 'Open settings' }).click();
  await page.getByRole('button', { name: 'Delete my account' }).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await pressBack();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(page).toHaveURL('/settings');
});

test('the second half of a double tap that closes a sheet presses nothing beneath it', async ({ page }) => {
  await page.goto('/settings');
  await page.getByRole('combobox', { name: 'Language' }).click();
  await getRestingBox(getSheet(page, 'Language'));
  const option = page.getByRole('option', { name: 'English' });
  const { x, y } = (await option.boundingBox())!;
  await page.mouse.dblclick(x + 100, y + 20, { delay: 80 });
  await expect(option).toBeHidden();
  await expect(page).toHaveURL('/settings');
});
