import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const control = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).or(page.getByRole('checkbox', { name })).filter({ visible: true }).first();

/** Lists that draw again what `change` alters on the page that `item` opens. */
const lists = [
  { path: '/albums/foxlight-lantern-hour', item: /^Foxlight • Songi, Flame ver/, change: 'Have' },
  { path: '/artists/foxlight', item: /^Songi, /, change: 'Bias' },
  { path: '/activity', username: 'mina', item: 'Open profile, Tofu', change: /^Follow/ },
];

for (const { path, username = 'jun', item, change } of lists) {
  test(`Back returns to the same place of ${path}, whatever was changed above it`, async ({ page }) => {
    await signIn(page, username);
    await page.goto(path);
    await page.mouse.move(180, 400);
    await expect(async () => {
      await page.mouse.wheel(0, 400);
      await expect(control(page, item)).toBeInViewport({ ratio: 1, timeout: 300 });
    }).toPass();
    // Holds until the list stands still.
    await control(page, item).click({ trial: true });
    const place = await control(page, item).boundingBox();

    await control(page, item).click();
    await control(page, change).click();
    // Until the list has been drawn again, unseen.
    await page.waitForTimeout(1500);
    await page.goBack();
    await expect.poll(() => control(page, item).boundingBox()).toEqual(place);
  });
}
