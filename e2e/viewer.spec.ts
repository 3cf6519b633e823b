/*
 * Drives the photocard viewer, a strip of slides with a label such as "8 / 120", on a narrow touch
 * screen. Several tests use one helper to ask the service for a list and open the card at a given
 * place with that list in the address; they then move by key, finger or mouse and judge the result
 * by the label and the picture in view. Rules, held or aborted requests and a cut connection bring
 * about the failures. Slides can be drawn later than their data arrives, so moves are paired with
 * waits for the label or the slide.
 */
import type { Page } from '@playwright/test';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { userIdOf } from '../service/sampleData/collectors';
import { expectAccessible } from './accessibility';
import { expect, signIn, test } from './fixtures';
import { holdRequests } from './heldRequests';
import { button, goBack, tiles } from './locators';

const LIST = '/api/photocards/by-context/v3';
/**
 * Sent to the service and put into the address alike, so that both count places in the same list.
 */
const NEWEST = { type: 'home', sort: 'recent' };

const position = (page: Page) => page.getByText(/^\d+ \/ \d+$/);
/**
 * The space after the number keeps place 1 from passing for "12 / 40"; the total isn't checked.
 */
const expectPlace = (page: Page, place: number) => expect(position(page)).toHaveText(new RegExp(`^${place} /`));
/** Only the slide in view is open to a screen reader. */
const face = (page: Page, side: 'Front' | 'Back') => page.getByRole('img', { name: new RegExp(`${side}$`) });

/** Opens the card at this place (from 1) among the newest, and gives the length of that list. */
async function openNewest(page: Page, place: number): Promise<number> {
  // The limit equals the place, so the last item returned is the card wanted: for place 42, the
  // last of 42. A shorter list would give an earlier card and fail at the check of the place. The
  // origin is read from the start page, since no page of the app need be open yet.
  const answer = await page.request.post(LIST, {
    data: { context: NEWEST, limit: place, includeTotal: true },
    headers: { Origin: new URL((await page.request.get('/')).url()).origin },
  });
  const { items, total } = await answer.json();
  await page.goto(`/photocards/${items.at(-1).photocardId}?context=${encodeURIComponent(JSON.stringify(NEWEST))}`);
  await expectPlace(page, place);
  return total;
}

async function swipeByFinger(page: Page, fromX: number, toX: number) {
  // Raw touches don't wait for the strip to be painted.
  await page.locator('[role=group]:has(> [inert])').hover({ trial: true });
  const session = await page.context().newCDPSession(page);
  // With times of its own, so that the flick is as fast on a busy machine.
  const start = Date.now() / 1000;
  // One touchStart and eight moves, 10 ms apart. From 340 to 20 each move covers 40 px, so 320 px
  // pass in 0.08 seconds.
  for (let step = 0; step <= 8; step++) {
    await session.send('Input.dispatchTouchEvent', {
      type: step === 0 ? 'touchStart' : 'touchMove',
      touchPoints: [{ x: fromX + ((toX - fromX) * step) / 8, y: 250 }],
      timestamp: start + step / 100,
    });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp: start + 0.08 });
}

async function swipeByMouse(page: Page, fromX: number, toX: number) {
  await page.mouse.move(fromX, 250);
  await page.mouse.down();
  await page.mouse.move(toX, 250, { steps: 6 });
  await page.mouse.up();
}

/** Presses the right arrow from one place to another, waiting for each page that is needed on the way. */
async function walk(page: Page, from: number, to: number) {
  for (let place = from + 1; place <= to; place++) {
    await expect(async () => {
      // Presses only while the label still shows the place before, so a retry after the label has
      // changed doesn't go one too far. The strip should already stand at `from`, or the first
      // step presses nothing.
      if ((await position(page).innerText()).startsWith(`${place - 1} /`)) await page.keyboard.press('ArrowRight');
      expect(await position(page).innerText()).toMatch(new RegExp(`^${place} /`));
    }).toPass({ intervals: [50] });
  }
}

// The swipes use fixed coordinates, such as x from 340 to 20 at y 250, which have to lie within
// this viewport and on the strip.
test.use({ viewport: { width: 360, height: 740 }, hasTouch: true });
test.beforeEach(({ page }) => signIn(page, 'jun'));

test('explore, a card, both ways, over, a status, and back to the grid as it stood', async ({ page }) => {
  await page.goto('/explore');
  const tiles = page.getByTestId('card');
  await tiles.first().hover();
  await page.mouse.wheel(0, 400);
  await expect(tiles.first()).not.toBeInViewport();
  const tile = tiles.nth(7);
  await expect(tile).not.toHaveAccessibleName(/Getting/);
  // Hovering scrolls the tile into view, so the click doesn't shift the grid after the tile's
  // place has been measured.
  await tile.hover();
  const stood = await tile.boundingBox();
  await tile.click();

  // `nth(7)` counts from 0 and the label from 1, so this is place 8.
  await expectPlace(page, 8);
  const front = await face(page, 'Front').getAttribute('src');
  // Across nearly the whole card, and still only one further.
  await swipeByFinger(page, 340, 20);
  await expectPlace(page, 9);
  await expect(face(page, 'Front')).not.toHaveAttribute('src', front!);
  await swipeByMouse(page, 60, 200);
  await expectPlace(page, 8);

  await button(page, 'See back').click();
  await expect(face(page, 'Back')).toBeInViewport({ ratio: 0.99 });
  await expect(face(page, 'Back')).not.toHaveAttribute('src', front!);
  await page.keyboard.press('ArrowLeft');
  await expectPlace(page, 7);
  await page.keyboard.press('ArrowRight');
  await expect(face(page, 'Front')).toHaveAttribute('src', front!);

  await expect(button(page, 'Getting')).toBeInViewport({ ratio: 0.99 });
  await button(page, 'Getting').click();
  await expect(page.getByText('Added to Getting')).toBeVisible();
  await expect(button(page, 'Getting')).toHaveAttribute('aria-pressed', 'true');

  await button(page, 'Go back').click();
  await expect(tile).toHaveAccessibleName(/Getting/);
  await expect.poll(() => tile.boundingBox()).toEqual(stood);
});

test('a failed page leaves the strip standing and is asked for again by the next swipe', async ({ page, service }) => {
  await openNewest(page, 1);
  let requests = 0;
  // Added after the opening, so the first page isn't counted. A matching URL adds 1, any other 0.
  page.on('request', (request) => (requests += Number(request.url().endsWith(LIST))));
  // Without `times` the failure lasts until the rules are cleared below.
  await service.rule({ path: LIST, status: 429 });
  const failure = page.getByText('Unable to load more photocards.');

  await walk(page, 1, 17);
  await expect(failure).toBeVisible();
  await expect(failure).toBeHidden();
  await expectPlace(page, 17);
  // Standing still at 17 must not ask again after the failure; that takes another move.
  expect(requests).toBe(1);

  await walk(page, 17, 19);
  // Two steps can leave more than one message up, and a plain locator would fail on several
  // matches.
  await expect(failure.first()).toBeVisible();
  await expect(failure).toHaveCount(0);
  await service.clearRules();
  // There is no slide to go to, and still the swipe counts.
  const nextPage = page.waitForResponse('**/api/photocards/batch');
  await swipeByFinger(page, 300, 90);
  // The wait was begun before the swipe, so a quick answer can't come unnoticed.
  await nextPage;
  await walk(page, 19, 20);
});

test('the label is the place in the whole list, also after a page has come in front', async ({ page }) => {
  const total = await openNewest(page, 42);
  await expect(position(page)).toHaveText(`42 / ${total}`);
  // The inert slide directly followed by the one that isn't inert, which is the neighbour before
  // the slide in view.
  const slideBefore = page.locator('[role=group] > [inert]:has(+ :not([inert]))');
  for (let place = 41; place > 31; place--) {
    // A key does nothing until the earlier page is drawn, which is later than its answer.
    await expect(slideBefore).toBeAttached();
    await page.keyboard.press('ArrowLeft');
    await expectPlace(page, place);
  }
  const reached = await face(page, 'Front').getAttribute('src');
  await expect(face(page, 'Front')).toBeInViewport({ ratio: 0.99 });

  // Ten steps back from 42 end at 32, so opening 32 directly has to show the same picture.
  await openNewest(page, 32);
  await expect(face(page, 'Front')).toHaveAttribute('src', reached!);
});

test('keys and drags in a sheet or on a page above leave the strip where it is', async ({ page }) => {
  await openNewest(page, 3);
  await expectAccessible(page);
  await button(page, 'Manage quantities').click();
  const hint = page.getByText('Set 0 to remove a status.');
  await hint.hover();
  await page.mouse.down();
  await page.mouse.move(10, (await hint.boundingBox())!.y, { steps: 6 });
  await page.mouse.up();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Escape');
  await expect(hint).toBeHidden();
  await expectPlace(page, 3);

  await button(page, /^\d+ For trade$/).click();
  await expect(page).toHaveURL(/\/community\/trading$/);
  await page.keyboard.press('ArrowRight');
  await page.goBack();
  // The label has its text while hidden too, and the strip hears keys only once it is in front again.
  await expect(position(page)).toBeVisible();
  await expectPlace(page, 3);
  // One step to 4 shows that keys work again and that those pressed meanwhile weren't saved up.
  await walk(page, 3, 4);
});

test('a wish that has come true leaves the list, and its card stays with the open sheet until the next swipe', async ({
  page,
}) => {
  await page.goto(`/profiles/${userIdOf('jun')}/collection?status=want`);
  await tiles(page).first().click();
  await expect(position(page)).toHaveText('1 / 2');
  const front = await face(page, 'Front').getAttribute('src');

  await button(page, 'Manage quantities').click();
  // The status groups have buttons of the same names, so the search is confined to one group.
  const step = (status: string, name: string) => button(page.getByRole('group', { name: status }), name);
  await step('Want', 'Decrease quantity').click();
  // The card leaves the list at once, so the total drops from 2 to 1, but its picture must stay
  // until the swipe below.
  await expect(position(page)).toHaveText('1 / 1');
  await step('Have', 'Increase quantity').click();
  await expect(page.getByText('Added to Have')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(face(page, 'Front')).toHaveAttribute('src', front!);
  await expect(button(page, 'Have')).toHaveAttribute('aria-pressed', 'true');

  await swipeByFinger(page, 300, 90);
  await expect(face(page, 'Front')).not.toHaveAttribute('src', front!);
  await expect(position(page)).toHaveText('1 / 1');
});

test('a lost connection takes neither the card away nor what is being written about it', async ({ page, context }) => {
  await openNewest(page, 3);
  // Moves on from the place it was opened at, so that falling back to 3 after the connection
  // returns would show.
  await walk(page, 3, 5);
  await button(page, 'Report').click();
  const comment = page.getByRole('dialog').getByRole('textbox');
  await comment.fill('The back is another card');

  await context.setOffline(true);
  // The screens take their offline forms after a second.
  await page.waitForTimeout(2000);
  await context.setOffline(false);
  await expect(comment).toHaveValue('The back is another card');
  await expectPlace(page, 5);
});

test('a card that is long in coming can be left', async ({ page }) => {
  await page.goto('/explore');
  await tiles(page).first().hover();
  const release = await holdRequests(page, `**${LIST}`);
  await tiles(page).first().click();
  await expect(page.getByRole('status', { name: 'Loading' })).toBeVisible();
  await goBack(page);
  await expect(tiles(page).first()).toBeVisible();
  release();
});

test('a broken context opens the card alone, with all its details', async ({ page }) => {
  // The context decodes to `{"type":`, which breaks off and can't be parsed as JSON.
  await page.goto(`/photocards/${specialCardIds.sixPobs}?context=%7B%22type%22%3A`);
  await expect(face(page, 'Front')).toBeVisible();
  await expect(position(page)).toHaveCount(0);

  await expect(page.getByText('+2', { exact: true })).toBeVisible();
  await button(page, 'Open POBs and versions').click();
  await expect(page.getByRole('dialog').getByText('POBs (6)')).toBeVisible();
  await expectAccessible(page);
  await page.keyboard.press('Escape');

  await button(page, /^Artist Foxlight/).click();
  await expect(page).toHaveURL(/\/artists\//);
});

test('the newest card turns over, and the header shares and downloads the card in view', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openNewest(page, 1);
  const firstId = new URL(page.url()).pathname.split('/').at(-1);
  await button(page, 'See back').click();
  await expect(face(page, 'Back')).toBeVisible();

  await walk(page, 1, 2);
  await button(page, 'Share').click();
  await expect(page.getByText('Link copied')).toBeVisible();
  // The link ends in the card's id, which must differ from the one opened first, because sharing
  // follows the view.
  const sharedId = (await page.evaluate(() => navigator.clipboard.readText())).split('/').at(-1);
  expect(sharedId).not.toBe(firstId);
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, 'Download').click()]);
  expect(download.suggestedFilename()).toContain(sharedId);
});

test('a small picture stands in for a large one that fails, and without either the card says so', async ({
  page,
  service,
}) => {
  await service.rule({ path: '/pictures/*/large.webp', status: 404 });
  await page.goto(`/photocards/${specialCardIds.twoAlbums}`);
  const small = page.locator('img[src*="/card/"][src$="/medium.webp"]');
  // An image that is broken or not yet loaded has a natural width of 0, so this shows that the
  // small one really arrived, not merely that its element is there.
  await expect.poll(() => small.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);

  await service.rule({ path: '/pictures/*', status: 404 });
  await page.goto(`/photocards/${specialCardIds.landscape}`);
  await expect(page.getByText('Image unavailable')).toBeVisible();
  await expect(button(page, 'Have')).toBeEnabled();
});

test("a service that is gone is told in the app's own words, and Retry brings the card", async ({ page }) => {
  await page.route('**/api/photocards/*', (route) => route.abort());
  // The read is repeated twice, each time after a pause, before it counts as failed.
  let failures = 0;
  // Counts the failed reads: the first and its two repeats make 3. Set up before the page opens,
  // so that no failure is missed.
  const lastTry = page.waitForEvent('requestfailed', (request) => {
    return request.url().includes('/api/photocards/') && ++failures === 3;
  });
  await page.goto(`/photocards/${specialCardIds.landscape}`);
  await lastTry;
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(page.getByText('Failed to fetch')).toBeHidden();
  // Lets requests through again; otherwise Retry would meet the same abort.
  await page.unrouteAll();
  await button(page, 'Retry').click();
  await expect(face(page, 'Front')).toBeVisible();
});

test('an unknown card ends in the error state with a way back, with or without a list', async ({ page }) => {
  const unknown = '/photocards/00000000-0000-4000-8000-000000000000';
  const list = encodeURIComponent(JSON.stringify({ type: 'search', query: 'First Fizz' }));
  // A list in the address must not hide that the card itself is missing, so both forms have to end
  // alike.
  for (const address of [unknown, `${unknown}?context=${list}`]) {
    await page.goto(address);
    await expect(page.getByText('Photocard not found')).toBeVisible();
    await button(page, 'Back').click();
    await expect(page).toHaveURL('/');
  }
});
