/*
 * Tests the sheet that opens when a finger rests on a card of the explore list, with its entries
 * for status, sharing, details, download and report. Each test starts signed in on that list.
 * openMenu presses a card with raw touches, and choose builds on it to press one entry and wait
 * until the sheet has left, so calls can follow one another. Service rules make a download or a
 * report fail on demand.
 */
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expectAccessible } from './accessibility';
import { expect, signIn, test } from './fixtures';
import { toasts } from './locators';

const cards = (page: Page) => page.getByTestId('card');
const menu = (page: Page) => page.getByRole('dialog', { name: 'Details' });

async function openMenu(page: Page, index = 0) {
  // One that is still leaving would pass for the new one, and the finger would lift after a mere tap.
  await expect(menu(page)).toBeHidden();
  const card = cards(page).nth(index);
  // Scrolls the card into view and waits until it stands still, so the box measured next is where
  // the finger lands.
  await card.hover();
  const { x, y } = (await card.boundingBox())!;
  // A real finger, lifted over the sheet's backdrop.
  const screen = await page.context().newCDPSession(page);
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 20, y: y + 20 }] });
  // The finger stays down until the sheet shows, so the press lasts as long as it must, without a
  // fixed delay.
  await expect(menu(page)).toBeVisible();
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

async function choose(page: Page, name: string, { index = 0, toast }: { index?: number; toast?: string } = {}) {
  await openMenu(page, index);
  await menu(page).getByRole('button', { name, exact: true }).click();
  // First, since a toast may be gone by the time the menu is.
  if (toast) await expect(toasts(page)).toContainText(toast);
  await expect(menu(page)).toBeHidden();
}

/**
 * Opening a cache creates it when it is missing, so the count is 0, not an error, if nothing was
 * ever kept.
 */
const countKeptFiles = (page: Page) => page.evaluate(async () => (await (await caches.open('files')).keys()).length);

test.beforeEach(async ({ page }) => {
  await signIn(page, 'linus');
  await page.goto('/explore');
});

test('a status set in the menu shows on the tile', async ({ page }) => {
  await openMenu(page);
  await menu(page).getByRole('button', { name: 'Getting' }).click();
  await expect(toasts(page)).toContainText('Added to Getting');
  // The sheet stays open after the first press, so a second one counts up to 'Getting 2'.
  await menu(page).getByRole('button', { name: 'Getting' }).click();
  await expect(menu(page).getByRole('button', { name: 'Getting 2' })).toBeEnabled();
  await expectAccessible(page, '[role=dialog]');
  await page.keyboard.press('Escape');
  await expect(cards(page).first()).toHaveAccessibleName(/Getting/);
});

test('"Share" copies the link of the card that "View details" opens', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await choose(page, 'Share', { toast: 'Link copied' });
  const link = new URL(await page.evaluate(() => navigator.clipboard.readText()));
  // The link carries the public address and not the one under test, so only its path is compared
  // with the opened page.
  expect(link.href).toMatch(/^https:\/\/vellumtrove\.test\/photocards\/[\da-f-]{36}$/);

  await choose(page, 'View details');
  await expect(page).toHaveURL(link.pathname);
});

test('a download is a picture, a refused one is a failure, and neither leaves a file', async ({ page, service }) => {
  await openMenu(page);
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    menu(page).getByRole('button', { name: 'Download' }).click(),
  ]);
  await expect(toasts(page)).toContainText('Download successful');
  expect(download.suggestedFilename()).toMatch(/^[\da-f-]{36}\.\w+$/);
  // Decoding to raw pixels fails for anything that is not a picture, whatever its file name says.
  const { info } = await sharp(await download.path())
    .raw()
    .toBuffer({ resolveWithObject: true });
  expect(info.width).toBeGreaterThan(500);

  await service.rule({ path: '/pictures/*', status: 404 });
  await choose(page, 'Download', { toast: 'Failed to download image' });
  // Counted after both attempts, so a file left by either would show.
  expect(await countKeptFiles(page)).toBe(0);
});

test("a report's draft outlasts closing and a failure, but stays with its card", async ({ page, service }) => {
  const sheet = page.getByRole('dialog', { name: 'Report photocard' });
  const comment = sheet.getByRole('textbox');
  const submit = sheet.getByRole('button', { name: 'Submit report' });
  const cancel = async () => {
    await sheet.getByRole('button', { name: 'Cancel' }).click();
    await expect(sheet).toBeHidden();
  };

  await choose(page, 'Report');
  await sheet.getByRole('radio', { name: 'Other' }).click();
  await comment.fill('About the first card');
  await expectAccessible(page, '[role=dialog]');
  await cancel();
  await choose(page, 'Report');
  await expect(comment).toHaveValue('About the first card');
  await cancel();

  await choose(page, 'Report', { index: 1 });
  await expect(comment).toHaveValue('');
  // No reason has been chosen for this card yet; the choice made on the first one must not carry
  // over.
  await expect(submit).toBeDisabled();
  await sheet.getByRole('radio', { name: 'Duplicate' }).click();
  await comment.fill('  Seen twice ');
  await service.rule({ path: '/api/users/photocard-reports', status: 500, times: 1 });
  await submit.click();
  await expect(toasts(page)).toContainText('Unable to submit report right now');
  // Nothing is filled in again: the failed attempt must have kept the reason and the comment.
  await submit.click();
  await expect(toasts(page)).toContainText('Report submitted');
  await expect(sheet).toBeHidden();
  const reports: unknown = await (await page.request.get('/dev/reports')).json();
  // One report in all, with its spaces trimmed: the failed attempt and the first card's draft left
  // none.
  expect(reports).toMatchObject([{ reason: 'duplicate', comment: 'Seen twice' }]);
});
