import type { Page } from '@playwright/test';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { expectAccessible } from './accessibility';
import { expect, signIn, test } from './fixtures';
import { button, dismissToast, longPress, toasts } from './locators';

const CARD = specialCardIds.twoAlbums;
const INCREMENT = '/api/user-photocards/increment';
const FAILURE = 'Failed to update collection';

async function readQuantities(page: Page, photocardId = CARD): Promise<Record<string, number>> {
  return (await (await page.request.get(`/api/user-photocards/${photocardId}/statuses`)).json()).quantities;
}

/** Opens the card for `jun`, who has that many copies of it. */
async function openCard(page: Page, quantity: number) {
  await signIn(page, 'jun');
  await page.request.post('/api/user-photocards/quantity', { data: { photocardId: CARD, status: 'have', quantity } });
  await page.goto(`/photocards/${CARD}`);
}

async function openQuantities(page: Page) {
  await button(page, 'Manage quantities').click();
  const sheet = page.getByRole('dialog', { name: 'Manage quantities' });
  const row = sheet.getByRole('group', { name: 'Have' });
  const step = (name: string) => row.getByRole('button', { name });
  return { sheet, row, minus: step('Decrease quantity'), plus: step('Increase quantity') };
}

test('a tap adds a copy, and a long press leads to taking it away', async ({ page }) => {
  await openCard(page, 0);
  await button(page, 'Have').click();
  await expect(toasts(page)).toContainText('Added to Have');
  await expect(button(page, 'Have')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Have').click();
  await expect(toasts(page)).toContainText('Have: 2');

  await longPress(button(page, 'Have 2'), page.getByRole('dialog', { name: 'Manage quantities' }));
  const minus = page.getByRole('group', { name: 'Have' }).getByRole('button', { name: 'Decrease quantity' });
  await expect(minus).toBeEnabled();
  await expectAccessible(page, '[role=dialog]');
  await minus.click({ clickCount: 2 });
  await expect(toasts(page)).toContainText('Removed from Have');
  await expect(minus).toBeDisabled();
  expect((await readQuantities(page)).have).toBe(0);
});

test('quick taps end at the number shown, though the first request is slow', async ({ page, service }) => {
  await openCard(page, 1);
  const { row, plus } = await openQuantities(page);
  await service.rule({ path: INCREMENT, delayMs: 1500, times: 1 });
  await plus.click({ clickCount: 3 });
  await expect(row).toHaveText('Have4');
  await expect(toasts(page)).toContainText('Have: 4');
  await expect(row).toHaveText('Have4');
  expect((await readQuantities(page)).have).toBe(4);
});

test('two windows add to each other, though each shows what it has read', async ({ page, context }) => {
  await openCard(page, 1);
  const other = await context.newPage();
  await other.goto(`/photocards/${CARD}`);
  const { row, minus, plus } = await openQuantities(other);
  await expect(row).toHaveText('Have1');

  for (const shown of ['Have', 'Have 2', 'Have 3']) await button(page, shown).click();
  await expect(button(page, 'Have 4')).toBeEnabled();
  await plus.click();
  await expect(row).toHaveText('Have5');
  // It may have read the fifth by now.
  await button(page, /^Have [45]$/).click();
  await expect(toasts(page)).toContainText('Have: 6');
  await minus.click();
  await expect.poll(async () => (await readQuantities(page)).have).toBe(5);
});

test('a refusal, a lost answer and a missing connection each end in the toast and the true number', async ({
  page,
  service,
}) => {
  const expectFailure = async (shown: string) => {
    await dismissToast(page, FAILURE);
    await expect(button(page, shown)).toBeEnabled();
    await expect(toasts(page)).toBeEmpty();
  };
  await openCard(page, 7);

  await service.rule({ path: INCREMENT, status: 422, times: 1 });
  await button(page, 'Have 7').click();
  await expectFailure('Have 7');

  // Sent twice, it counts once. Not the service's own rule: the browser would repeat it as well.
  await page.route(INCREMENT, (route) => route.fetch().then(() => route.abort()), { times: 2 });
  await button(page, 'Have 7').click();
  await expectFailure('Have 8');

  await page.route('/api/**', (route) => route.abort('internetdisconnected'));
  await button(page, 'Have 8').click();
  await expectFailure('Have 8');
});

test('a quantity that could not be read is not taken for 0', async ({ page, service }) => {
  await service.rule({ path: '/api/user-photocards/*/statuses', status: 429 });
  // The read waits for the device's database, and could else come after the rule has gone.
  await Promise.all([page.waitForResponse('**/statuses'), openCard(page, 7)]);
  const { sheet, row, minus, plus } = await openQuantities(page);
  await expect(button(sheet, 'Retry')).toBeVisible();
  await expect(plus).toBeDisabled();
  await expect(minus).toBeDisabled();
  await page.keyboard.press('Escape');

  await service.clearRules();
  await button(page, 'Have').click();
  await expect(button(page, 'Have 8')).toBeVisible();
  await openQuantities(page);
  await expect(row).toHaveText('Have8');
  await expect(plus).toBeEnabled();
});

test('a copy can be added while the first read is still on its way', async ({ page }) => {
  await page.route('**/statuses', () => {});
  await openCard(page, 7);
  await button(page, 'Have').click();
  await expect(toasts(page)).toContainText('Have: 8');
  await expect(button(page, 'Have 8')).toBeEnabled();
});

test('a card that is only proposed can be given up, and no more', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto(`/photocards/${specialCardIds.proposed}`);
  const { sheet, minus, plus } = await openQuantities(page);
  await expect(sheet.getByRole('group')).toHaveCount(1);
  await expect(plus).toBeDisabled();
  await minus.click();
  await expect(toasts(page)).toContainText('Removed from Have');
  await expect(sheet).toBeHidden();
  await expect(button(page, 'Have')).toHaveCount(0);
  await expect(button(page, 'Manage quantities')).toHaveCount(0);
  expect((await readQuantities(page, specialCardIds.proposed)).have).toBe(0);
});
