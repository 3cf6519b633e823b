/*
 * Checks the activity feed and the bell that counts its unread entries. Follows and new cards are
 * made through the service under different accounts, with `signIn` changing the collector in the
 * same browser, and the page is then read as the one who gets the news. The unread count is
 * compared on screen and at the service, because entries may count as read only after they were
 * shown. The later tests make the feed fail or cut the connection, and look at how it recovers.
 */
import type { Page } from '@playwright/test';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { expect, signIn, test } from './fixtures';
import { retryUntilGone } from './retry';
import { setVisibility } from './visibility';

const FEED = '/api/activities/feed';
const FAILED = 'Failed to load content. Please try again.';

const bell = (page: Page) => page.getByRole('button', { name: /^Notifications/ });
const entry = (page: Page, name: RegExp) => page.getByRole('button', { name }).first();
const post = (page: Page, path: string, data?: object) =>
  page.request.post(`/api/${path}`, { data, failOnStatusCode: true });

async function readUnreadCount(page: Page): Promise<number> {
  return (await (await page.request.get('/api/activities/unread-count')).json()).count;
}

/**
 * Scrolls 600 pixels a round until `isThere` passes. A check that waits needs a short timeout of
 * its own, such as 300 ms, or one round would use up the usual waiting time before the next
 * scroll. `toPass` sets no limit itself, so the end of the test is the limit.
 */
async function scrollUntil(page: Page, isThere: () => Promise<void>) {
  // The wheel turns whatever lies under the pointer, so the pointer is put over the page first.
  await page.mouse.move(6, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await isThere();
  }).toPass({ intervals: [100] });
}

test('a follow and new cards reach both bells and both feeds; opening the feed clears the bell', async ({ page }) => {
  await signIn(page, 'jun');
  await post(page, 'profiles/odette/follow');

  await signIn(page, 'odette');
  await page.goto('/');
  await expect(bell(page)).toHaveText('1');
  await bell(page).click();
  await expect(entry(page, /^Jun.* followed you/i)).toBeVisible();
  await page.goBack();
  await expect(bell(page)).toHaveText('');
  // Two separate requests, which the feed has to gather into one entry, "added 2 photocards".
  for (const photocardId of [specialCardIds.twoAlbums, specialCardIds.sixPobs]) {
    await post(page, 'user-photocards/quantity', { photocardId, status: 'have', quantity: 1 });
  }

  await signIn(page, 'jun');
  await page.goto('/');
  await expect(bell(page)).toHaveText(/\d/);
  await bell(page).click();
  await expect(entry(page, /^Odette.* was followed by you/i)).toBeVisible();
  const added = entry(page, /^Odette.* added 2 photocards to their collection/i);
  // The pattern fits only an element that holds nothing but the name. Pressing it leads to the
  // profile, while the entry around it leads to a photocard.
  await added.getByText(/^Odette\s*$/i).click();
  await expect(page).toHaveURL('/profiles/odette');
  await page.goBack();
  await added.click();
  await expect(page).toHaveURL(/\/photocards\//);
  expect(await readUnreadCount(page)).toBe(0);
});

test('news count as read only once they have been shown', async ({ page, service }) => {
  await signIn(page, 'jun');
  await post(page, 'profiles/odette/follow');
  await page.goto('/');
  await bell(page).click();
  await expect(entry(page, /was followed by you/)).toBeVisible();
  await page.goBack();

  // Behind the app's back, which keeps the feed as it was.
  await signIn(page, 'linus');
  await post(page, 'profiles/jun/follow');
  // The app's later requests have to be jun's again, or the bell would open the feed of linus.
  await signIn(page, 'jun');

  await service.rule({ path: FEED, status: 404 });
  await bell(page).click();
  await expect(page.getByText(FAILED).filter({ visible: true })).toBeVisible();
  await expect(entry(page, /was followed by you/)).toBeVisible();
  // The old entries are on screen but the new one isn't, so it must still count as unread.
  expect(await readUnreadCount(page)).toBe(1);

  await service.clearRules();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(entry(page, /^Linus.* followed you/i)).toBeVisible();
  // Polled, since the count is settled by a request that may end after the entry appears.
  await expect.poll(() => readUnreadCount(page)).toBe(0);

  // The follow arrives while the page counts as hidden. Jun is signed in again before it becomes
  // visible, so that whatever the app loads on its return is loaded for him.
  await setVisibility(page, 'hidden');
  await signIn(page, 'sora');
  await post(page, 'profiles/jun/follow');
  await signIn(page, 'jun');
  await setVisibility(page, 'visible');
  await expect(entry(page, /^Sora.* followed you/i)).toBeVisible();
  await expect.poll(() => readUnreadCount(page)).toBe(0);
});

test('a failed page says so, the first and a later one; no moderator is named', async ({ page, service }) => {
  await service.rule({ path: FEED, status: 404 });
  await signIn(page, 'mina');
  await page.goto('/activity');
  await expect(page.getByText(FAILED)).toBeVisible();
  await service.clearRules();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(entry(page, /followed you/)).toBeVisible();

  // Set once the first page of the feed is there, so the failure hits a later page and the loaded
  // entries stay.
  await service.rule({ path: FEED, status: 404 });
  const decision = entry(page, /^Your photocard was validated after edits, Foxlight • /);
  await scrollUntil(page, () => expect(decision).toBeVisible({ timeout: 300 }));
  // The one button is the entry itself. A name that can be pressed, like the collector's in the
  // first test, would be a second.
  await expect(page.getByTestId('activity').filter({ has: decision }).getByRole('button')).toHaveCount(1);
  await scrollUntil(page, () => expect(page.getByText(FAILED)).toBeInViewport({ timeout: 300 }));

  // In full view beforehand, so that it is the press that asks again and not a scroll.
  await page.getByRole('button', { name: 'Retry' }).click({ trial: true });
  // Collecting starts before the rules are cleared, so that no successful answer is missed. The
  // second page must then be among them.
  const loaded: string[] = [];
  page.on('response', (answer) => answer.ok() && loaded.push(answer.url()));
  await service.clearRules();
  await retryUntilGone(page, page.getByText(FAILED));
  await scrollUntil(page, async () => expect(loaded).toContainEqual(expect.stringContaining(`${FEED}?page=2`)));
});

test('without a connection the page waits, and goes on by itself', async ({ page, context }) => {
  await signIn(page, 'mina');
  await page.goto('/');
  // Makes sure the start page has its data before the connection goes.
  await expect(bell(page)).toHaveText('3');
  await context.setOffline(true);
  await expect(page.getByText('You are offline').first()).toBeVisible();
  await bell(page).click();
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();

  await context.setOffline(false);
  // Retry is never pressed here: the return of the connection alone has to fill the feed, and
  // showing it clears the count.
  await expect(entry(page, /followed you/)).toBeVisible();
  await expect.poll(() => readUnreadCount(page)).toBe(0);
});
