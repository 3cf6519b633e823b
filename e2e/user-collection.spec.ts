/*
 * Drives a person's card collection in a browser through sorting, filtering, paging, a rate limit,
 * a failed page, a sync and a lost connection. Before each test the shared log of page queries is
 * emptied, a listener starts to fill it, and jun signs in. Tests compare the screen with the page
 * numbers in that log. It grows until it is replaced, so a test that expects a page to be asked
 * for anew empties it first.
 */
import type { Page } from '@playwright/test';
import { userIdOf } from '../service/sampleData/collectors';
import { expect, signIn, test } from './fixtures';
import { holdRequests } from './heldRequests';
import { shown, tiles } from './locators';

const PAGES = `/api/user-photocards/users/${userIdOf('natsumi')}`;

/**
 * A string has to match the whole name, but Playwright ignores `exact` for a RegExp, so patterns
 * passed here bring their own anchors.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** A tile's label goes on with the reader's statuses as soon as those have arrived, so only its beginning names the card. */
async function readFirstCard(page: Page) {
  const label = await tiles(page).first().getAttribute('aria-label');
  // Takes off any run of statuses at the end: "Name, Have, Want" becomes "Name", so the result is
  // the same before and after they arrive.
  return label!.replace(/(, (Have|Want|Getting|For trade))+$/, '');
}

/**
 * Matches part of the name, so a card is still found once statuses have been added to its label.
 */
const cardNamed = (page: Page, name: string) => page.getByRole('button', { name }).filter({ visible: true }).first();

/** The query of each request for a page of her cards. */
let asked: URLSearchParams[];

async function wheel(page: Page, distance: number) {
  await page.mouse.move(180, 400);
  await page.mouse.wheel(0, distance);
}

/**
 * Scrolls before every check, so even a check that already holds costs one turn of the wheel. A
 * check that waits needs a short timeout of its own, or a round would spend its time waiting
 * instead of scrolling on.
 */
const scrollUntil = (page: Page, distance: number, check: () => unknown) =>
  expect(async () => {
    await wheel(page, distance);
    await check();
  }).toPass({ intervals: [100] });

/**
 * Pages count from 0, and a request that has been sent is enough, answered or not.
 */
const scrollToPage = (page: Page, number: number) =>
  scrollUntil(page, 3000, () => expect(asked.map((query) => query.get('page'))).toContain(String(number)));

test.beforeEach(async ({ page }) => {
  asked = [];
  // Listens before the sign-in, so that no request for a page slips past. The whole path is
  // compared, so `/artists` below it isn't logged.
  page.on('request', (request) => {
    const url = new URL(request.url());
    if (url.pathname === PAGES) asked.push(url.searchParams);
  });
  await signIn(page, 'jun');
});

test("another's collection sorts and filters", async ({ page }) => {
  const artists = await (await page.request.get(`${PAGES}/artists`)).json();
  const artist = artists[1];
  await page.goto(`/profiles/${userIdOf('natsumi')}/collection?status=owned`);
  await expect(page.getByRole('heading', { name: 'Collection' })).toBeVisible();
  const newest = await readFirstCard(page);
  // With nothing logged this gives undefined, which fails too, so it also proves that a request
  // was made.
  expect(asked[0]?.has('status')).toBe(false);

  await button(page, 'Sort').click();
  await shown(page, 'Artist/Group').click();
  await expect(button(page, 'Sort')).toHaveAttribute('aria-pressed', 'true');
  await expect.poll(() => readFirstCard(page)).not.toBe(newest);

  await button(page, 'Filter').click();
  await page.getByRole('checkbox', { name: `${artist.name}, ${artist.count}` }).click();
  await button(page, 'Show results').click();
  await expect(button(page, 'Filter')).toHaveAttribute('aria-pressed', 'true');
  await expect(tiles(page).first()).toBeVisible();
  // The last request must carry the new filter and the earlier sort together, and start from page
  // 0.
  expect(Object.fromEntries(asked.at(-1)!)).toMatchObject({
    artistIds: artist.id,
    sort: 'artist_group_asc',
    page: '0',
  });
});

test('it pages beyond 240 cards; a new opening and a pull begin at the first card again', async ({ page }) => {
  await page.goto('/profiles/natsumi');
  const openCollection = () => button(page, /^\d+ Have$/).click();
  await openCollection();
  const firstTile = cardNamed(page, await readFirstCard(page));
  await scrollToPage(page, 9);

  await button(page, 'Go back').click();
  // Without this, page 9 of the first opening would satisfy the scroll below at once.
  asked = [];
  await openCollection();
  await expect(firstTile).toBeInViewport();
  await scrollToPage(page, 9);

  await scrollUntil(page, -20_000, () => expect(button(page, 'Sort')).toBeInViewport({ ratio: 1, timeout: 200 }));
  asked = [];
  // A pull does nothing while a page is still on its way.
  await expect(async () => {
    await button(page, 'Refresh').press('Enter');
    expect(asked.map((query) => query.get('page'))).toContain('0');
  }).toPass();
  await expect(firstTile).toBeInViewport();
});

test('after a 429 nothing is sent until its time is over', async ({ page, service }) => {
  // Installed before the page loads, so that its timers run on the clock the test moves.
  await page.clock.install();
  await page.goto('/profiles/natsumi');
  await service.rule({ path: PAGES, status: 429, retryAfter: 120, times: 1 });
  const openCollection = () => button(page, /^\d+ Have$/).click();
  await openCollection();
  await expect(shown(page, 'Too many requests')).toBeVisible();

  await button(page, 'Go back').click();
  await openCollection();
  // Here 90 of the 120 seconds are gone, so the buttons must still be disabled; the 31 that follow
  // make 121.
  await page.clock.fastForward(90_000);
  for (const name of ['Sort', 'Filter', 'Retry']) await expect(button(page, name)).toBeDisabled();

  await page.clock.fastForward(31_000);
  await expect(button(page, 'Retry')).toBeEnabled();
  expect(asked).toHaveLength(1);
  await button(page, 'Retry').click();
  await expect(tiles(page).first()).toBeVisible();
});

test('a failed later page waits for Retry', async ({ page, service }) => {
  await page.goto(`/profiles/${userIdOf('natsumi')}/collection?status=have`);
  await expect(tiles(page).first()).toBeVisible();
  await service.rule({ path: PAGES, status: 403, times: 1 });
  const failure = shown(page, 'Unable to load more photocards.');
  await scrollUntil(page, 3000, () => expect(failure).toBeInViewport({ timeout: 200 }));
  await button(page, 'Retry').click();
  await expect(failure).toBeHidden();
  await scrollToPage(page, 2);
  // Page 1 stands twice, for the failed request and for Retry. The rest is cut off because
  // scrolling may have gone past page 2.
  expect(asked.slice(0, 4).map((query) => query.get('page'))).toEqual(['0', '1', '1', '2']);
});

test('a card that joins the own collection moves none of those further down, and leaves no gap at the top', async ({
  page,
}) => {
  await signIn(page, 'linus');
  await page.goto('/profiles/linus');
  const openCollection = () => button(page, /^\d+ Have$/).click();
  await openCollection();
  await expect(tiles(page).first()).toBeVisible();
  await button(page, 'Go back').click();

  // From another device, so that it comes with the sync.
  const headers = { Origin: new URL(page.url()).origin };
  const post = async (path: string, data: object) => (await page.request.post(path, { data, headers })).json();
  const context = { type: 'home', sort: 'recent' };
  const photocardId = (await post('/api/photocards/by-context/v3', { context, limit: 1 })).items[0].photocardId;
  await post('/api/user-photocards/quantity', { photocardId, status: 'have', quantity: 1 });
  const [{ imageVariants }] = await post('/api/photocards/reduced/batch', { ids: [photocardId] });

  const release = await holdRequests(page, '**/api/collection-sync');
  await openCollection();
  await expect(tiles(page).first()).toBeVisible();
  await wheel(page, 300);
  await expect(button(page, 'Sort')).not.toBeInViewport();
  // Found by its label rather than its index, because a card put in ahead shifts the indexes, and
  // the eighth tile would then be another card.
  const tile = cardNamed(page, (await tiles(page).nth(7).getAttribute('aria-label'))!);
  const stood = await tile.boundingBox();
  release();
  // Waits until the new card is in the page; otherwise the positions could be compared before
  // anything had changed.
  await expect(page.locator(`img[src="${imageVariants.medium}"]`)).toBeAttached();
  expect(await tile.boundingBox()).toEqual(stood);

  await scrollUntil(page, -300, () => expect(button(page, 'Sort')).toBeInViewport({ ratio: 1, timeout: 200 }));
  // Counts the tiles that share the smallest top edge. A full row has three; a gap would give
  // fewer.
  const countFirstRow = () =>
    tiles(page).evaluateAll((all) => {
      const tops = all.map((tile) => tile.getBoundingClientRect().top);
      return tops.filter((top) => top === Math.min(...tops)).length;
    });
  await expect.poll(countFirstRow).toBe(3);
});

test("the own collection opens offline; of another's, only what was read", async ({ page, context }) => {
  await page.goto('/profiles/jun');
  const openCollection = () => button(page, /^\d+ Have$/).click();
  await openCollection();
  const first = await readFirstCard(page);
  await button(page, 'Go back').click();

  await context.setOffline(true);
  await openCollection();
  await expect(cardNamed(page, first)).toBeVisible();

  await context.setOffline(false);
  // By taps: after a reload the connection could go before the database's engine has arrived.
  await button(page, 'Go back').click();
  await button(page, /^\d+ Following$/).click();
  await button(page, /@mina$/).click();
  await expect(page).toHaveURL(`/profiles/${userIdOf('mina')}`);
  await expect(button(page, 'Message')).toBeVisible();
  await openCollection();
  await expect(tiles(page).first()).toBeVisible();
  await context.setOffline(true);
  // Artist/Group was not read while online, so there is no snapshot to show. Going back to Date
  // added, read before the connection went, must bring the tiles again.
  for (const [sort, content] of [
    ['Artist/Group', shown(page, 'No offline snapshot is available for this collection yet.')],
    ['Date added', tiles(page).first()],
  ] as const) {
    await button(page, 'Sort').click();
    await shown(page, sort).click();
    await expect(content).toBeVisible();
  }
});
