/*
 * Checks what the app brings up to date when it comes back to the foreground after a night. Each
 * test opens a screen, notes what it shows or has asked for, and calls `sleep`, which hides the
 * page, makes a change behind its back, moves the clock on and shows the page again. The clock is
 * installed before a page is opened, since `sleep` depends on it.
 */
import type { Page } from '@playwright/test';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { userIdOf } from '../service/sampleData/collectors';
import { createBinder } from './binders';
import { expect, signIn, test } from './fixtures';
import { tiles } from './locators';
import { setVisibility } from './visibility';

/** Leaves the app for nine hours. Meanwhile, something is changed on another device. */
async function sleep(page: Page, change: () => Promise<unknown>): Promise<void> {
  // The page is hidden before the change and stays so while the hours pass, so what happens on its
  // return is an answer to becoming visible with old data.
  await setVisibility(page, 'hidden');
  await change();
  await page.clock.fastForward('09:00:00');
  await setVisibility(page, 'visible');
}

test.beforeEach(async ({ page }) => {
  await page.clock.install();
  await signIn(page, 'linus');
});

test('in the morning, the screen in front is up to date, and those behind it wait until they are seen', async ({
  page,
}) => {
  const asked: string[] = [];
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click();
  await page.goto('/');
  // The first request must be over before the list is emptied below. A late one would look like a
  // refresh of the hidden Home screen.
  await expect.poll(() => asked).toContain('/api/promotions/active');
  await openTab('Library');
  await expect(page.getByText('Desk binder')).toBeVisible();

  // The listener holds on to this very array, so it is emptied in place.
  asked.length = 0;
  await sleep(page, () => createBinder(page, { name: 'Shelf binder' }));
  await expect(page.getByText('Shelf binder')).toBeVisible();
  // By now the new binder is on the screen, so the refresh has taken place, and it has left Home
  // alone.
  expect(asked).not.toContain('/api/promotions/active');
  await openTab('Home');
  await expect.poll(() => asked).toContain('/api/promotions/active');
});

test('a list that is scrolled down stays where it is while a newer card joins it', async ({ page }) => {
  await page.goto(`/profiles/${userIdOf('linus')}/collection?status=have`);
  const pictures = tiles(page).locator('img');
  await expect(pictures.first()).toBeInViewport();
  const newest = (await pictures.first().getAttribute('src'))!;
  await pictures.first().hover();
  await page.mouse.wheel(0, 900);
  await expect(pictures.nth(12)).toBeInViewport();
  // The picture is found by its address from here on. Once a newer card joins at the top, number
  // 12 would be another card.
  const picture = page.locator(`img[src="${await pictures.nth(12).getAttribute('src')}"]`);
  const place = await picture.boundingBox();
  const readHeight = () =>
    page
      .getByTestId('grid')
      .evaluate((grid) => Math.max(...[...grid.querySelectorAll('*')].map((box) => box.scrollHeight)));
  const height = await readHeight();

  await sleep(page, () =>
    page.request.post('/api/user-photocards/quantity', {
      data: { photocardId: specialCardIds.sixPobs, status: 'have', quantity: 1 },
      failOnStatusCode: true,
    }),
  );
  // The comparison of places means something only after the list has grown. Before that, the
  // picture would not have moved anyway.
  await expect.poll(readHeight).toBeGreaterThan(height);
  expect(await picture.boundingBox()).toEqual(place);
  await page.mouse.wheel(0, -2000);
  await expect(pictures.first()).not.toHaveAttribute('src', newest);
});

test('in the morning, times have moved on, though nothing was changed', async ({ page }) => {
  // This signs in over the session of linus from `beforeEach`.
  await signIn(page, 'mina');
  await page.goto('/scan/proposals');
  const submitted = page.getByText(/^Submitted about \d+ hours ago$/).first();
  // The text is kept as it was, because the locator reads the page anew each time. Nothing changes
  // on the service, so only the nine hours can make a difference, such as from 3 hours to 12.
  const evening = await submitted.innerText();
  await sleep(page, async () => {});
  await expect(submitted).not.toHaveText(evening);
});

test('in the morning, a request that is being prepared says that its partner has stopped trading', async ({
  page,
  service,
}) => {
  await signIn(page, 'mina');
  await page.goto(`/trading/requests/new?candidateId=${userIdOf('tofu_trades')}`);
  await expect(page.getByRole('button', { name: 'Send request' })).toBeVisible();
  const refusal = { status: 403, body: { code: 'TRADING_PAIR_INELIGIBLE' } };
  // The rule is set while the page is hidden. The pair was accepted when the page opened, so the
  // refusal can only be noticed if the app asks again on its return.
  await sleep(page, () => service.rule({ path: '/api/trading/matches/*/lots/page', ...refusal }));
  await expect(page.getByText(/^This collector pair is currently unavailable/)).toBeVisible();
});
