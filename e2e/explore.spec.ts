/*
 * Checks how card lists load, keep their place, recover from failures and pass a search text on.
 * Most checks compare snapshots from `readView`, whose entries join a picture's distance from the
 * top with its address, so a shift of one pixel counts as a change just as another card does.
 * `scrollTo` brings the list to a place before a snapshot is taken. Requests are held back,
 * changed or watched with Playwright's routes, while failures come from rules set in the service
 * or from taking the browser offline.
 */
import type { Page } from '@playwright/test';
import { DatabaseSync } from 'node:sqlite';
import { expect, signIn, test } from './fixtures';
import { tiles } from './locators';
import { retryUntilGone } from './retry';

const FEED = '/api/photocards/by-context/v3';
const FAILED = 'Failed to load content. Please try again.';

/** The pictures in view, each with its distance from the upper edge. */
const readView = (page: Page) =>
  tiles(page)
    .locator('img')
    .evaluateAll((pictures) =>
      pictures
        .map((picture) => ({ picture, top: Math.round(picture.getBoundingClientRect().top) }))
        .filter(({ top }) => top > 0 && top < innerHeight - 250)
        .map(({ picture, top }) => `${top} ${picture.getAttribute('src')}`)
        .sort(),
    );

const scrollTo = (page: Page, top: number) =>
  page.getByTestId('grid').evaluate(async (grid, scrollTop) => {
    // The element that scrolls is found by its computed style, as the first one inside the grid
    // whose overflowY is auto or scroll. If there is none, the call does nothing and the view
    // stays where it was.
    const scroller = [...grid.querySelectorAll('*')].find((box) => /auto|scroll/.test(getComputedStyle(box).overflowY));
    scroller?.scrollTo({ top: scrollTop });
    // The second frame begins only after the first has been drawn, so the list has had a chance to
    // react to the new position before the caller reads it.
    await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  }, top);

/**
 * The browser limits the position to the end of the list, so a number beyond any real height will
 * do.
 */
const scrollToEnd = (page: Page) => scrollTo(page, 1e6);

test.beforeEach(({ page }) => signIn(page, 'jun'));

test('a long feed keeps its cards in view when it drops a page, and a refresh brings back the newest', async ({
  page,
}) => {
  await page.goto('/explore');
  await expect(tiles(page).first()).toBeInViewport();
  const newest = await readView(page);

  // Each page is held back until the view at the end of the list has been noted.
  const waiting: (() => Promise<void>)[] = [];
  // The request is kept as a function that lets it go on. Nothing reaches the service until the
  // loop takes that function out and calls it.
  await page.route(`**${FEED}`, (route) => void waiting.push(() => route.continue()));
  const skeleton = page.getByTestId('grid').getByRole('status');
  // The first page is there already, so the nine rounds load pages two to ten.
  for (let loaded = 1; loaded < 10; loaded++) {
    await scrollToEnd(page);
    await expect(skeleton).toBeVisible();
    await expect.poll(() => waiting.length).toBe(1);
    // Right after the jump no picture may be in view yet. An empty `before` would make the
    // comparison below pass whatever happened.
    await expect.poll(() => readView(page)).not.toEqual([]);
    const before = await readView(page);
    // Taking the function out also empties the array, so that the next round can again wait for
    // exactly one held request.
    await waiting.pop()?.();
    await expect(skeleton).toBeHidden();
    // New cards may join the view where the skeleton was, but those noted before must still be
    // there at the same height.
    await expect.poll(() => readView(page)).toEqual(expect.arrayContaining(before));
  }

  await page.unrouteAll();
  await scrollTo(page, 0);
  // Back at the top, the list does not begin with the newest cards until it is refreshed. Without
  // this check, the last one could pass with a refresh that does nothing.
  await expect.poll(() => readView(page)).not.toEqual(newest);
  await page.getByRole('button', { name: 'Refresh' }).press('Enter');
  await expect.poll(() => readView(page)).toEqual(newest);
});

test('the tab brings the newest cards after an hour, but moves nothing further down', async ({ page, service }) => {
  const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click();
  const leaveForAnHour = async () => {
    await openTab('Library');
    // The service has the same database open, so a lock is waited for up to five seconds. `using`
    // closes this connection when the function ends.
    using database = new DatabaseSync(service.databaseFile, { timeout: 5000 });
    // The oldest card becomes the newest.
    database
      .prepare(
        `update photocard set createdAt = ?
         where id = (select id from photocard where proposal = 'approved' order by createdAt limit 1)`,
      )
      .run(new Date().toISOString());
    // Only the page's clock moves on by an hour. The service and the date written above keep to
    // real time.
    await page.clock.fastForward('01:00:00');
    await openTab('Explore');
  };
  // The clock has to be replaced before the app loads, or timers and times taken at the start
  // would belong to the real one.
  await page.clock.install();
  await page.goto('/explore');
  await expect(tiles(page).first()).toBeInViewport();
  const atFirst = await readView(page);

  await leaveForAnHour();
  await expect.poll(() => readView(page)).not.toEqual(atFirst);
  const anHourLater = await readView(page);

  await scrollTo(page, 1500);
  const below = await readView(page);
  await leaveForAnHour();
  await expect.poll(() => readView(page)).toEqual(below);
  // An empty or half-loaded view would also differ from `anHourLater`. Waiting for the card data,
  // from before the scroll so that it can't be missed, makes the last comparison one of loaded
  // cards.
  const read = page.waitForResponse('**/photocards/reduced/batch');
  await scrollTo(page, 0);
  await read;
  await expect.poll(() => readView(page)).not.toEqual(anHourLater);
});

test('a failed page says so, the first and a later one, and Retry loads it', async ({ page, service }) => {
  await service.rule({ path: FEED, status: 500 });
  await page.goto('/recent-additions');
  await expect(page.getByText(FAILED)).toBeVisible();
  await service.clearRules();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(tiles(page).first()).toBeInViewport();

  await service.rule({ path: FEED, status: 500 });
  await scrollToEnd(page);
  await expect(page.getByText(FAILED)).toBeVisible();
  // The wait starts before the rule is lifted, because the response may arrive while
  // `retryUntilGone` is still at work.
  const hydrated = page.waitForResponse('**/photocards/reduced/batch');
  await service.clearRules();
  await retryUntilGone(page, page.getByText(FAILED));
  await hydrated;
  await expect(page.getByText(FAILED)).toBeHidden();
});

test('without a connection the feed and its pictures wait, and go on by themselves', async ({ page, context }) => {
  await page.goto('/');
  const tab = page.getByRole('tab', { name: 'Explore' }).or(page.getByRole('link', { name: 'Explore' }));
  await expect(tab).toBeVisible();
  await context.setOffline(true);
  await tab.click();
  // Being offline shows Retry but not the failure text. The test never presses that button: the
  // cards have to come once the connection is back.
  await expect(page.getByTestId('grid').getByRole('button', { name: 'Retry' })).toBeVisible();
  await expect(page.getByText(FAILED)).toBeHidden();
  await context.setOffline(false);
  await expect(tiles(page).first()).toBeInViewport();

  // `complete` is true for an image that has failed as well as for one that has loaded. Only the
  // missing natural width tells them apart.
  const countFailed = () =>
    tiles(page)
      .locator('img')
      .evaluateAll(
        (images: HTMLImageElement[]) => images.filter((image) => image.complete && !image.naturalWidth).length,
      );
  await context.setOffline(true);
  await scrollTo(page, 2000);
  await expect.poll(countFailed).toBeGreaterThan(0);
  await context.setOffline(false);
  await expect.poll(countFailed).toBe(0);
});

test('rows make room for their cards when the window grows', async ({ page }) => {
  await page.goto('/explore');
  await expect(tiles(page).first()).toBeInViewport();
  await page.setViewportSize({ width: 540, height: 740 });
  const readGap = async () => {
    // With three cards to a row, the fourth lies right below the first. If the first begins at 100
    // and is 270 high, the fourth should begin at about 370, and a row that kept its old height
    // would make them overlap.
    const [upper, lower] = [await tiles(page).nth(0).boundingBox(), await tiles(page).nth(3).boundingBox()];
    // Until the cards have grown beyond 160 pixels the old layout is still there. Infinity keeps
    // the poll going instead of accepting its gap.
    return upper && lower && upper.width > 160 ? Math.abs(lower.y - upper.y - upper.height) : Infinity;
  };
  await expect.poll(readGap).toBeLessThan(2);
});

test('a search text with "%" reaches the list of the viewer as it was typed', async ({ page }) => {
  // Decoded once too often, "%41" would turn into "A", and "%22" into a quotation mark that breaks
  // the JSON around it.
  const context = { type: 'search', query: '%41 %22 a+b' };
  // Home lies below and asks for cards, too.
  const asked = page.waitForRequest((request) => request.postDataJSON()?.context?.type === context.type);
  await page.goto(`/photocards/${crypto.randomUUID()}?context=${encodeURIComponent(JSON.stringify(context))}`);
  expect((await asked).postDataJSON()).toMatchObject({ context });
});

test('so does one that a tap on a card carries there', async ({ page }) => {
  // The lone "%" is no valid escape, so decodeURIComponent would throw on this text if it were
  // given it unencoded.
  const query = '100% %41 a+b?';
  const askedByViewer: string[] = [];
  // No card has such a name: the service answers as if nothing had been typed.
  await page.route(`**${FEED}`, (route) => {
    const body = route.request().postDataJSON();
    // Both the album's list and the viewer ask at this address. `includePosition` is what marks
    // the viewer's requests here.
    if (body.includePosition) askedByViewer.push(body.context.query);
    // An undefined value is left out when the body is written as JSON, so the service gets no
    // query at all, and there are cards to tap.
    return route.continue({ postData: { ...body, context: { ...body.context, query: undefined } } });
  });
  await page.goto('/albums/foxlight-wintering');
  await page.getByRole('button', { name: 'Filter', exact: true }).click();
  await page.getByRole('dialog').getByRole('textbox').fill(query);
  await page.getByRole('button', { name: 'Apply filters' }).click();
  await expect(page.getByText(`Search: ${query}`)).toBeVisible();

  await tiles(page).first().click();
  await expect.poll(() => askedByViewer).toEqual([query]);
});
