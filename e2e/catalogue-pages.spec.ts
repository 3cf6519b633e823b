/*
 * Walks through the catalogue in a browser: search, artist, member, album, label and card pages,
 * with their filters, hearts, album copies and reports. `jun` is signed in before each test, which
 * then opens a page, acts on it through locators by role and label, and compares what is on
 * screen. Rules on the service make chosen requests slow or refused, so a rule has to stand before
 * the step that sends its request. Held requests keep a value on screen while its save is still
 * undecided. Since locators look anew at each use, they can be built before their screen exists.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';
import { holdRequests } from './heldRequests';
import { button, dismissToast, goBack, shown, tiles } from './locators';

const ALBUM = '/albums/marble-soda-first-fizz';
const CARDS = '/api/photocards/by-context/v3';
const POSSESSIONS = '/api/albums/*/possessions';
const CARDS_FAILED = 'Error loading photocards';
const SAVE_FAILED = 'Failed to update collection';
/**
 * Matches the start of the texts for an empty list. Tests with a failing or absent service expect
 * none of them, because a list that couldn't be loaded must not pass for an empty one.
 */
const NOTHING = /^No (results|photocards|artists|filters)/;

type Scope = Page | Locator;
/**
 * Without `exact`, a name would also match as part of a longer one and in any letter case.
 */
const checkbox = (scope: Scope, name: string) => scope.getByRole('checkbox', { name, exact: true });
/**
 * The same heading can stand in the document more than once; the last one is taken.
 */
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).last();
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const sheet = (page: Page) => page.getByRole('dialog');

/** In reading order: a recycled row stands anywhere in the document. */
const readNames = (tiles: Locator) =>
  tiles.evaluateAll((elements) =>
    elements
      .map((element) => ({ name: element.ariaLabel ?? '', box: element.getBoundingClientRect() }))
      .filter(({ box }) => box.top > -5000)
      .toSorted((a, b) => a.box.top - b.box.top || a.box.left - b.box.left)
      .map(({ name }) => name),
  );

/**
 * Wheel events go to whatever lies under the pointer, so it is moved over the list first. The call
 * returns without waiting for the scrolling to end.
 */
async function scroll(page: Page, distance: number) {
  await page.mouse.move(180, 400);
  await page.mouse.wheel(0, distance);
}

/**
 * Presses Refresh and returns when the button has stopped being busy. The promise travels inside
 * an object because `evaluateHandle` waits for a bare promise, which would block here before the
 * key is even pressed.
 */
async function refresh(page: Page) {
  // Watched in the page: it is busy for less than half a second, which a look from outside can miss.
  const watch = await button(page, 'Refresh').evaluateHandle((element) => ({
    ended: new Promise<void>((resolve) => {
      // Runs on changes of the attribute, not at the start, so the "false" from before the press
      // doesn't end the wait.
      const check = () => element.ariaBusy === 'false' && resolve();
      new MutationObserver(check).observe(element, { attributeFilter: ['aria-busy'] });
    }),
  }));
  await button(page, 'Refresh').press('Enter');
  await watch.evaluate(({ ended }) => ended);
}

/**
 * Applies one set of filters from scratch: Reset drops what an earlier call chose, and `choose`
 * then works in the open sheet. Waiting until the sheet is hidden keeps the next step from acting
 * on the one that is closing.
 */
async function filterAlbum(page: Page, choose: () => Promise<void>) {
  await button(page, 'Filter').click();
  await button(sheet(page), 'Reset').click();
  await choose();
  await button(sheet(page), 'Apply filters').click();
  await expect(sheet(page)).toBeHidden();
}

test.beforeEach(({ page }) => signIn(page, 'jun'));

test('from a search to artist, album, card and member, and step by step back', async ({ page, service }) => {
  await page.goto('/search');
  const field = page.getByRole('textbox', { name: /^Search for an artist/ });
  await field.fill('marble s');
  await button(page, /^MARBLE SODA/).click();
  await tab(page, 'Collections').click();
  await button(page, /^Marble Run,/).click();
  await tiles(page).first().click();
  await expect(page).toHaveURL(/\/photocards\//);
  // Names of members may also stand on the screens passed on the way here, so the last match is
  // taken.
  await page
    .getByRole('button', { name: /Nari|Danbi|Solmi|Bomnal|Chacha/ })
    .last()
    .click();
  await expect(shown(page, 'Birthday')).toBeVisible();

  // Four steps back for the four steps forward: from the member to the card, then the album, the
  // artist and the search.
  for (const path of [/\/photocards\//, '/albums/marble-soda-marble-run', '/artists/marble-soda', /\/search/]) {
    await goBack(page);
    await expect(page).toHaveURL(path);
  }
  await expect(field).toHaveValue('marble s');

  // A fresh answer about an artist now takes half a minute. The artist page and the way on to the
  // label must therefore show what was loaded before.
  await service.rule({ path: '/api/artists/*', delayMs: 30_000 });
  await button(page, /^MARBLE SODA/).click();
  await button(page, 'Honeycomb Sound').click();
  await expect(button(page, 'MARBLE SODA, Debut 2021')).toBeVisible();
});

test("an artist's members are filtered and sorted below a field that stays put", async ({ page }) => {
  await page.goto('/artists/koralie');
  const members = button(page, /^(Badam|Sanho|Jinjuri|Padori|Moarin),/);
  // Keeps what stands before the first comma, so "Moarin, … Left Mar 31, 2021" becomes "Moarin".
  const names = async () => (await readNames(members)).map((name) => name.split(',')[0]);
  const field = page.getByPlaceholder('Search members...');
  // The tab counts 4 although five names are looked for: Moarin has left the group and isn't
  // counted.
  await expect(tab(page, 'Members')).toHaveText('Members4');

  await field.click();
  // A key would stop the browser's glide halfway.
  await expect.poll(async () => (await field.boundingBox())?.y).toBeLessThan(150);
  await page.keyboard.type('mrin');
  await expect(shown(page, 'No results')).toBeVisible();
  // Three steps left in "mrin" put the caret behind the "m", so typing "oa" gives "moarin". If
  // filtering moved the caret to the end after a letter, the result would be "morina".
  for (let step = 0; step < 3; step++) await page.keyboard.press('ArrowLeft');
  await page.keyboard.type('oa');
  await expect(field).toHaveValue('moarin');
  await expect(button(page, /^Moarin, .*Left Mar 31, 2021$/)).toBeInViewport();
  await expect(field).toBeFocused();
  expect((await field.boundingBox())?.y).toBeLessThan(200);

  // This text has to survive the change of the sorting and the visit to another tab.
  await field.fill('ri');
  await button(page, 'Sort').click();
  await sheet(page).getByRole('radio', { name: 'Name' }).click();
  await tab(page, 'Collections').click();
  await expect(button(page, /^Last Ferry,/)).toBeInViewport();
  await tab(page, 'Members').click();
  await expect(field).toHaveValue('ri');
  await field.fill('');
  // By name alone Moarin would come between Jinjuri and Padori. Former members stay below the
  // current ones.
  await expect.poll(names).toEqual(['Badam', 'Jinjuri', 'Padori', 'Sanho', 'Moarin']);
});

test('"?section=cards" opens the cards, which pass below the tabs page by page', async ({ page }) => {
  await page.goto('/artists/novalune?section=cards');
  await expect(tab(page, 'Cards')).toHaveAttribute('aria-selected', 'true');
  // The wheel goes only as far as the list has been painted, and not through the splash.
  await tiles(page).first().hover({ trial: true });
  // The wait is set up before the wheel turns, or a quick answer could be missed. The first tiles
  // are already there, so this answer belongs to a later page of the list.
  await Promise.all([page.waitForResponse(CARDS), scroll(page, 2500)]);

  const bar = page.getByRole('tablist').locator('..');
  await expect(bar).toBeInViewport({ ratio: 1 });
  // A computed colour starts with "rgb(" when it is opaque and with "rgba(" when it isn't. Through
  // a translucent bar the cards passing below would show.
  await expect(bar).toHaveCSS('background-color', /^rgb\(/);
  // The distance scrolled among the cards must not carry over and push the first collections out
  // of sight.
  await tab(page, 'Collections').click();
  await expect(button(page, /^Afterglow Atlas,/)).toBeInViewport({ ratio: 1 });
});

for (const [path, heart, request] of [
  ['/artists/koralie', 'Stan', '/api/profiles/stans'],
  ['/members/badam', 'Bias', '/api/profiles/biases'],
] as const) {
  test(`the ${heart} heart survives a reload and turns back when refused`, async ({ page, service }) => {
    // A heart does nothing before the collector's own profile is there.
    const [profile] = await Promise.all([page.waitForResponse('/api/profiles/*'), page.goto(path)]);
    // `waitForResponse` settles once the headers are there; this also waits for the body with the
    // profile.
    await profile.finished();
    // The reload must not overtake the save, so the answer is awaited together with the click.
    await Promise.all([page.waitForResponse(request), checkbox(page, heart).click()]);
    await page.reload();
    await expect(checkbox(page, heart)).toBeChecked();

    await service.rule({ path: request, status: 422 });
    // The refusal is held back so that the unchecked heart can be seen. Without this it could turn
    // back before the first look.
    const release = await holdRequests(page, request);
    await checkbox(page, heart).click();
    await expect(checkbox(page, heart)).not.toBeChecked();
    release();
    await expect(checkbox(page, heart)).toBeChecked();
  });
}

test('a proposed record is marked, and offers neither a heart nor copies', async ({ page }) => {
  for (const path of ['/artists/lost-mitten', '/members/pomul', '/albums/lost-mitten-found-at-last']) {
    await page.goto(path);
    await expect(shown(page, /^Pending$/)).toBeVisible();
    await expect(button(page, 'Report')).toBeVisible();
    // A count of 0 is also true of a page that has painted nothing yet, so the two visible texts
    // above must be awaited first.
    await expect(page.getByRole('checkbox').or(button(page, 'Manage album possession'))).toHaveCount(0);
  }
  // Still on the last path of the loop, the album.
  await expect(shown(page, 'No photocards available yet.')).toBeVisible();
});

test("an album's filters narrow its cards, and the viewer swipes through just those", async ({ page }) => {
  await page.goto(ALBUM);
  // The caption is the second part of a tile's label, between the first two commas. The set drops
  // repeats, so the tests compare which captions occur and not how often.
  const captions = async () => new Set((await readNames(tiles(page))).map((name) => name.split(', ')[1]));

  await filterAlbum(page, () => sheet(page).getByRole('switch').click());
  await expect(shown(page, 'Benefits Sellers').first()).toBeVisible();
  // Looks once, without polling, so it depends on the heading above having appeared.
  expect([...(await captions())].filter((caption) => caption?.endsWith('ver.'))).toEqual([]);

  // The spaces around the word must not count: the chip reads "Search: cola" and the cards are
  // still found.
  await filterAlbum(page, () => sheet(page).getByRole('textbox').fill(' cola '));
  await expect(shown(page, 'Search: cola')).toBeVisible();
  await expect.poll(captions).toEqual(new Set(['Cola ver.']));

  // Both choices apply together: cards of Solmi, and of those the ones with "Lime ver.". The
  // "cola" from before is gone through Reset.
  await filterAlbum(page, async () => {
    await checkbox(page, 'Solmi').click();
    await checkbox(page, 'Lime ver.').click();
  });
  await expect.poll(captions).toEqual(new Set(['Lime ver.']));
  await expect(button(page, /^(Nari|Danbi|Solmi|Bomnal|Chacha)$/)).toHaveText(['Solmi']);
  // Taken before the viewer opens, as the total it has to show: with 3 tiles left it must read "1
  // / 3" or the like, not the size of the whole album.
  const count = (await readNames(tiles(page))).length;
  await tiles(page).first().click();
  await expect(shown(page, new RegExp(`^\\d / ${count}$`))).toBeVisible();
  await goBack(page);

  await button(page, 'Filter').click();
  await checkbox(page, 'Nari').click();
  // Leaving the sheet with Escape discards the new choice, Nari, and keeps what was applied
  // earlier, Solmi.
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await button(page, 'Filter').click();
  await expect(checkbox(page, 'Solmi')).toBeChecked();
  await expect(checkbox(page, 'Nari')).not.toBeChecked();
});

test('marking a card as "Have" raises the owned count', async ({ page }) => {
  await page.goto('/albums/koralie-shell-phone');
  // The count must start at 0 for the 1 below to mean anything. The total is left open.
  await expect(shown(page, /^0 \/ \d+ owned$/)).toBeVisible();
  await tiles(page).first().click({ button: 'right' });
  await button(sheet(page), 'Have').click();
  await expect(shown(page, /^1 \/ \d+ owned$/)).toBeVisible();
});

test('album copies survive quick taps, leaving at once and a reload; a refusal says so', async ({ page, service }) => {
  const row = (version: string) => page.getByRole('group', { name: version });
  const plus = (version: string) => button(row(version), 'Increase quantity');
  // Waits for the answer to a save with exactly this quantity. For other addresses `sent` is
  // false, whose `quantity` is undefined and matches no number. A null `albumVersionId` stands for
  // copies without a version.
  const saved = (quantity: number, hasVersion: boolean) =>
    page.waitForResponse((answer) => {
      const sent = answer.url().endsWith('/possessions') && answer.request().postDataJSON();
      return sent?.quantity === quantity && (sent.albumVersionId !== null) === hasVersion;
    });
  await page.goto('/artists/marble-soda');
  await tab(page, 'Collections').click();
  await button(page, /^Marble Run,/).click();
  await button(page, 'Manage album possession').click();

  // The first save alone is slowed by a second, so that quick taps can fall into the time it is
  // under way.
  await service.rule({ path: POSSESSIONS, delayMs: 1000, times: 1 });
  // The listening starts before the taps, and it waits for the quantity 3. An answer for 1 or 2
  // doesn't end it.
  const savedLeft = saved(3, true);
  await plus('Left ver.').click({ clickCount: 3 });
  await expect(row('Left ver.')).toHaveText('Left ver.3');
  await savedLeft;
  const savedUnspecified = saved(1, false);
  // Tap and departure happen in one go inside the page, with no round trip to the test between
  // them. The save must still reach the service.
  await plus('Version not specified').evaluate((element: HTMLElement) => {
    element.click();
    history.back();
  });
  await savedUnspecified;
  await expect(page).toHaveURL('/artists/marble-soda');

  await page.goto('/albums/marble-soda-marble-run');
  // Three copies of "Left ver." and one without a version make 4.
  await button(page, 'Owned: 4').click();
  await service.rule({ path: POSSESSIONS, status: 422 });
  // While the request is held, the row shows the hoped-for 4. After the refusal it returns to 3,
  // and the total is 4 as before.
  const releaseLeft = await holdRequests(page, POSSESSIONS);
  await plus('Left ver.').click();
  await expect(row('Left ver.')).toHaveText('Left ver.4');
  releaseLeft();
  await dismissToast(page, SAVE_FAILED);
  await expect(row('Left ver.')).toHaveText('Left ver.3');
  await expect(shown(page, 'Total owned: 4')).toBeVisible();

  // The first message must be gone, or it would satisfy the last expectation of this test.
  await expect(page.getByText(SAVE_FAILED)).toHaveCount(0);
  const releaseRight = await holdRequests(page, POSSESSIONS);
  await plus('Right ver.').click();
  await page.keyboard.press('Escape');
  await goBack(page);
  await expect(page).not.toHaveURL(/marble-run/);
  // The refusal arrives when the album is no longer open, and the collector must still be told.
  releaseRight();
  await expect(page.getByRole('status').getByText(SAVE_FAILED)).toBeVisible();
});

test('a report goes through, and a second one gets its own text', async ({ page }) => {
  await page.goto('/labels/blue-hour-music');
  // Both rounds take the same steps; the second meets the report left by the first.
  for (const outcome of ['Report submitted', 'A pending report already exists for this item.']) {
    await expect(sheet(page)).toBeHidden();
    await button(page, 'Report').click();
    await sheet(page).getByRole('radio', { name: 'Duplicate' }).click();
    await button(page, 'Submit report').click();
    await dismissToast(page, outcome);
  }
});

test("a member's cards are narrowed to an album, also after its choices failed to load", async ({ page, service }) => {
  await page.goto('/members/nari');
  // Refuses the first request for the album choices, so a single Retry is enough.
  await service.rule({ path: '/api/members/nari/albums', status: 422, times: 1 });
  await button(page, 'Filter').click();
  await button(sheet(page), 'Retry').click();
  await sheet(page)
    .getByRole('checkbox', { name: /^Sunday Club/ })
    .click();
  await button(page, 'Show results').click();
  await expect(button(page, 'Sunday Club, MARBLE SODA')).toBeVisible();
  // Polls the names that don't mention the album until none is left, as the old tiles may stay for
  // a moment.
  await expect
    .poll(async () => (await readNames(tiles(page))).filter((name) => !name.includes('Sunday Club')))
    .toEqual([]);
});

for (const [path, name, hasCards] of [
  [ALBUM, 'First Fizz', true],
  ['/artists/novalune?section=cards', 'NOVALUNE', true],
  ['/members/nari', 'Nari', true],
  ['/labels/blue-hour-music', 'Blue Hour Music', false],
] as const) {
  test(`${path} recovers from a failing service and stays through a failed refresh`, async ({ page, service }) => {
    // The query is cut off: "/artists/novalune?section=cards" gives "/api/artists/novalune".
    const record = `/api${path.split('?')[0]}`;
    // The record fails once and comes with the first Retry. The cards go on failing until the
    // rules are cleared, so the page has to show its title above a failed list.
    await service.rule({ path: record, status: 422, times: 1 });
    await service.rule({ path: CARDS, status: 422 });
    await page.goto(path);
    await button(page, 'Retry').click();
    await expect(title(page, name)).toBeVisible();
    if (hasCards) {
      await expect(shown(page, CARDS_FAILED)).toBeVisible();
      await expect(shown(page, NOTHING)).toHaveCount(0);
      await service.clearRules();
      await button(page, 'Retry').click();
      await expect(tiles(page).first()).toBeVisible();
    }

    await service.rule({ path: record, status: 422 });
    // Makes sure that a refusal really came in during the refresh. Otherwise the unchanged page
    // would prove nothing.
    await Promise.all([page.waitForResponse((answer) => answer.status() === 422), refresh(page)]);
    await expect(shown(page, 'Oops!')).toHaveCount(0);
    await expect(button(page, 'Report')).toBeVisible();
  });
}

test("an album's cards stay when they can't be refreshed, and say so above them", async ({ page, service }) => {
  await page.goto(ALBUM);
  // The cards must be there before the rule is set, since this is about keeping what was already
  // loaded.
  await expect(tiles(page).first()).toBeVisible();
  await service.rule({ path: CARDS, status: 422 });
  await refresh(page);
  await expect(shown(page, CARDS_FAILED)).toHaveCount(1);
  const [notice, card] = [await shown(page, CARDS_FAILED).boundingBox(), await tiles(page).first().boundingBox()];
  expect(notice!.y).toBeLessThan(card!.y);

  await service.clearRules();
  await button(page, 'Retry').click();
  await expect(shown(page, CARDS_FAILED)).toHaveCount(0);
});

test('without a connection a page and its cards wait, and go on by themselves', async ({ page, context }) => {
  await page.goto('/artists/marble-soda');
  await expect(button(page, /^Open .*profile$/).first()).toBeVisible();
  // Two ways of needing something new while offline: another tab of the same page, then a whole
  // new page.
  for (const [open, content] of [
    [tab(page, 'Cards'), tiles(page).first()],
    [button(page, 'Honeycomb Sound'), shown(page, 'Alphabetical')],
  ] as const) {
    await context.setOffline(true);
    await open.click();
    await expect(shown(page, 'You are offline').last()).toBeVisible();
    await expect(button(page, 'Retry')).toBeVisible();
    await expect(shown(page, NOTHING)).toHaveCount(0);
    // Nobody presses Retry from here on; the return of the connection alone must bring the
    // content.
    await context.setOffline(false);
    await expect(content).toBeVisible();
  }
});

test('an unknown public id shows the error state with a way back', async ({ page }) => {
  for (const kind of ['albums', 'artists', 'members', 'labels']) {
    await page.goto(`/${kind}/nobody`);
    await expect(shown(page, 'Oops!')).toBeVisible();
  }
  await button(page, 'Back').click();
  await expect(shown(page, 'Oops!')).toHaveCount(0);
});

for (const language of ['de', 'fr']) {
  test(`the tabs with their counts fit on one line in ${language}`, async ({ page, baseURL }) => {
    // The language is stored with the collector before the page opens. The `Origin` header is
    // given by hand because this request isn't made by a page.
    await page.request.post('/api/auth/update-user', { data: { language }, headers: { Origin: baseURL! } });
    await page.goto('/artists/novalune');
    // Also waits for the three-digit count, which widens the tabs; measured earlier, the row could
    // seem to fit.
    await expect(page.getByRole('tab').last()).toHaveText(/^(Karten|Cartes)\d{3}$/);
    const { height } = (await page.getByRole('tablist').boundingBox())!;
    expect(height).toBeLessThan(60);
  });
}
