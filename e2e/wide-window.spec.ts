import type { Locator } from '@playwright/test';
import { conversationIdOf } from '../service/rest/chat/sampleData';
import { connected } from './chatSocket';
import { expect, signIn, test } from './fixtures';

test.use({ viewport: { width: 1280, height: 800 }, hasTouch: false, isMobile: false });

const column = { left: 360, right: 920 };

const getBox = (element: Locator) => element.evaluate((node) => node.getBoundingClientRect().toJSON() as DOMRect);

async function expectInColumn(element: Locator) {
  await expect(element).toBeInViewport();
  const { left, right } = await getBox(element);
  expect(left).toBeGreaterThanOrEqual(column.left);
  expect(right).toBeLessThanOrEqual(column.right);
}

test('the tabs stand in the column, each label under its icon', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto('/');
  expect(await getBox(page.getByRole('tablist'))).toMatchObject({ left: expect.closeTo(column.left, -1) });

  const tab = page.getByRole('tab', { name: 'Library' });
  const icon = await getBox(tab.locator('svg').first());
  const label = await getBox(tab.getByText('Library'));
  expect(label.top).toBeGreaterThanOrEqual(icon.bottom);
  expect(label.left + label.width / 2).toBeCloseTo(icon.left + icon.width / 2, 0);
});

test('what opens over a screen stays in the column', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto('/settings');

  await page.getByRole('button', { name: 'Discover Vellumtrove' }).click();
  const skip = page.getByRole('button', { name: 'Skip' });
  await expectInColumn(skip);
  await skip.click();

  await page.getByRole('combobox', { name: 'Language' }).click();
  await expectInColumn(page.getByRole('option', { name: 'English' }));
});

test('a grid shares out the width of the column, and follows a window that gets narrower', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto('/artist-selection');
  const tiles = page.getByRole('checkbox');
  await expect(tiles.nth(5)).toBeVisible();
  const getRightEdge = () =>
    tiles.evaluateAll((nodes) => Math.max(...nodes.map((node) => node.getBoundingClientRect().right)));

  // What remains is the screen's margin.
  await expect.poll(getRightEdge).toBeCloseTo(column.right - 16, -1);
  await page.setViewportSize({ width: 400, height: 800 });
  await expect.poll(getRightEdge).toBeCloseTo(400 - 16, -1);
});

test('the backdrop of the guest screens fills the window', async ({ page }) => {
  const isOnBackdrop = (x: number, y: number) =>
    page.evaluate(
      (point) =>
        document
          .elementsFromPoint(point.x, point.y)
          .some((node) => getComputedStyle(node).backgroundImage.includes('gradient')),
      { x, y },
    );

  await page.goto('/login');
  await expect.poll(() => isOnBackdrop(1, 1)).toBe(true);
  expect(await isOnBackdrop(1278, 798)).toBe(true);
});

test('the mouse drags a row without opening its tile, and the wheel works beside the column', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto('/');
  const banner = page.getByRole('button', { name: /Thaw/ });
  await expect(page.getByText('Birthdays')).toBeVisible(); // they push the row down when they arrive
  await banner.hover();
  const { left, top } = await getBox(banner);
  await page.mouse.move(left + 300, top + 50);
  await page.mouse.down();
  await page.mouse.move(left + 100, top + 50, { steps: 5 });
  await page.mouse.up();
  expect((await getBox(banner)).left).toBeCloseTo(left - 200, -1);

  await page.mouse.move(100, 400);
  await page.mouse.wheel(0, 200);
  await expect.poll(async () => (await getBox(banner)).top).toBeLessThan(top - 100);
  await expect(page).toHaveURL('/');
  await banner.click();
  await expect(page).toHaveURL(/albums/);
});

test('the keyboard reaches the end of a row, and keeps its place over a busy button and a screen', async ({ page }) => {
  await signIn(page, 'jun');
  await page.goto('/');
  await page.getByRole('button', { name: /Thaw/ }).press('Tab');
  await expect(page.getByRole('button', { name: /Last Slice/ })).toBeInViewport({ ratio: 0.95 });
  await expect(page.getByRole('button', { name: /Airport, Please/ })).toBeAttached();

  await page.getByRole('tab', { name: 'Explore' }).press('Enter');
  const card = page.getByRole('button', { name: /^Halo Orchard • / }).first();
  await card.press('Enter');
  const getting = page.getByRole('button', { name: /^Getting/ }).and(page.locator(':enabled:not([inert] *)'));
  await getting.press('Space');
  await expect(page.getByText('Added to Getting')).toBeVisible();
  await expect(getting).toBeFocused();
  await page.getByRole('button', { name: 'Go back' }).and(page.locator(':not([inert] *)')).press('Enter');
  await expect(card).toBeFocused();
});

test('Enter sends a message, unless it breaks the line or ends a Korean word', async ({ page }) => {
  await signIn(page, 'jun');
  await connected(page, () => page.goto(`/chat/${conversationIdOf('jun')}`));
  const field = page.getByRole('textbox', { name: 'Message' });
  await field.fill('좋아요');
  await field.dispatchEvent('keydown', { key: 'Enter', isComposing: true });
  await field.press('Shift+Enter');
  await field.pressSequentially('Deal');
  await expect(field).toHaveValue('좋아요\nDeal');
  await field.press('Enter');
  await expect(field).toHaveValue('');
  await expect(page.getByText('Deal')).toHaveText('좋아요\nDeal');
});
