/*
 * Drives the search page and its "See all" lists as `jun`, against the sample catalogue. The
 * `service` fixture delays or refuses chosen answers, so that late, failed and missing answers can
 * be told from empty ones. Rules are set just before the step that should meet them, because a
 * rule with `times: 1` is used up by the first request that fits.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';
import { button, heading } from './locators';

const field = (page: Page) => page.getByRole('textbox', { name: /^Search for an artist/ });
/**
 * Asks only for `url()`, so it serves for requests and responses alike.
 */
const isForFox = (exchange: { url(): string }) => exchange.url().includes('q=fox');

test.beforeEach(({ page }) => signIn(page, 'jun'));

test('recommendations give way to hits, which each filter narrows to its kind', async ({ page }) => {
  await page.goto('/search');
  await expect(button(page, 'PAPER KITE CLUB Paper Lantern Entertainment')).toBeVisible();
  await expect(field(page)).toBeFocused();
  await expect(page.getByRole('tab')).toHaveCount(0);

  await field(page).fill('or');
  // Each of these names contains "or", so every filter has a hit to show.
  const kinds = [
    ['Artists', /^KORALIE/],
    ['Albums', 'Orchard Express Peach Compass'],
    ['Members', 'Borim MIDNIGHT BAKERY'],
    ['Profiles', 'Sora @sora'],
    ['Labels', 'Attic Window Records Pending'],
  ] as const;
  for (const [kind, name] of kinds) {
    await page.getByRole('radio', { name: kind }).click();
    await expect(button(page, name)).toBeVisible();
    // The list form also checks the count: one heading, so the other kinds are gone.
    await expect(page.getByRole('heading')).toHaveText([kind]);
  }

  // The filter still stands on Labels, the last of the loop, where this text has no hit.
  await field(page).fill('foxlight');
  await expect(heading(page, 'No results for "foxlight"')).toBeVisible();
  await expect(page.getByText('Try another category or search all results.')).toBeVisible();
  await page.getByRole('radio', { name: 'All' }).click();
  await expect(button(page, /^Foxlight/)).toBeVisible();

  // The field takes more than the search uses: of 150 letters, 100 are left in the heading.
  await field(page).fill('x'.repeat(150));
  await expect(heading(page, `No results for "${'x'.repeat(100)}"`)).toBeVisible();
});

test('the search keeps its text behind a hit, and what was opened is remembered after a reload', async ({ page }) => {
  await page.goto('/search');
  await field(page).fill('yeoul');
  for (const [name, path] of [
    ['Yeoul Moss Garden Records', '/artists/yeoul'],
    ['Yeoul Foxlight', '/members/yeoul'],
  ] as const) {
    await button(page, name).click();
    await expect(page).toHaveURL(path);
    await page.goBack();
    await expect(field(page)).toHaveValue('yeoul');
  }

  await page.reload();
  await page.getByRole('tab', { name: 'Recent' }).click();
  await expect(button(page, 'Yeoul')).toHaveCount(2);
  await expect(page.getByRole('button', { name: /^See all/ })).toHaveCount(0);

  await page.goto('/');
  // The latest visit comes first, so the last of the two is the artist, who was opened before the
  // member.
  await button(page, 'Yeoul').last().click();
  await expect(page).toHaveURL('/artists/yeoul');
});

test('a late answer never shows under a newer text', async ({ page, service }) => {
  await page.goto('/search');
  // Holds up only the first search, so the answer for "whale" overtakes the one for "fox".
  await service.rule({ path: '/api/search/global', delayMs: 1500, times: 1 });
  const lateAnswer = page.waitForResponse(isForFox);
  // "fox" must really have been sent before the next text replaces it, or there would be no late
  // answer.
  await Promise.all([page.waitForRequest(isForFox), field(page).fill('fox')]);
  await field(page).fill('whale');
  await expect(button(page, /^GLASS WHALE/)).toBeVisible();
  // Only once the late answer has arrived whole do the checks below prove anything.
  await (await lateAnswer).finished();
  await expect(button(page, /^GLASS WHALE/)).toBeVisible();
  await expect(button(page, /^Foxlight/)).toHaveCount(0);
});

test('"See all" takes the text along as it was typed, and pages through the whole kind', async ({ page, service }) => {
  await page.goto('/search');
  await field(page).fill('moon');
  await expect(button(page, 'The Second Moon NOVALUNE')).toBeVisible();
  await button(page, 'See all, Albums').click();
  await expect(button(page, 'The Second Moon: Eclipse Repackage')).toBeVisible();
  await expect(field(page)).toHaveValue('moon');

  await page.getByRole('button', { name: 'Clear search' }).click();
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the list first.
  await button(page, /^Next Stop, Summer/).hover();
  const scrollTo = (name: string) =>
    expect(async () => {
      await page.mouse.wheel(0, 1500);
      await expect(button(page, name)).toBeInViewport({ timeout: 300 });
    }).toPass();
  // Set after the first albums have come, so it hits a later page and Retry has to carry on from
  // there.
  await service.rule({ path: '/api/albums', status: 429, times: 1 });
  await scrollTo('Retry');
  await button(page, 'Retry').click();
  await scrollTo('Shell Phone EP / Mini Album');
  await button(page, 'Shell Phone EP / Mini Album').click();
  await expect(page).toHaveURL('/albums/koralie-shell-phone');

  // "%2541" decoded once is "%41"; decoded twice it would be "A".
  await page.goto('/search-catalog/Artists?query=%2541');
  await expect(field(page)).toHaveValue('%41');
  await expect(heading(page, 'No results')).toBeVisible();
});

for (const path of ['/search', '/search-catalog/artists']) {
  test(`${path} tells a failure and a lost connection from an empty answer`, async ({ page, context, service }) => {
    await page.goto(path);
    await expect(button(page, /^PAPER KITE CLUB/)).toBeVisible();

    // Both endpoints, as the loop covers two pages. Without `times` the rules hold until they are
    // cleared, which must come before Retry.
    for (const failing of ['/api/search/global', '/api/artists']) await service.rule({ path: failing, status: 429 });
    await field(page).fill('fox');
    await expect(button(page, 'Retry')).toBeVisible();
    await expect(page.getByText('No results')).toHaveCount(0);
    await service.clearRules();
    await button(page, 'Retry').click();
    await expect(button(page, /^Foxlight/)).toBeVisible();

    await context.setOffline(true);
    await field(page).fill('whale');
    await expect(button(page, 'Retry')).toBeVisible();
    await expect(page.getByText('No results')).toHaveCount(0);
    // Nobody presses Retry this time: the hits must come by themselves once the connection is
    // back.
    await context.setOffline(false);
    await expect(button(page, /^GLASS WHALE/)).toBeVisible();
  });
}

test('an unknown kind says so and has a way back', async ({ page }) => {
  await page.goto('/search-catalog/photocards');
  await expect(page.getByText('Not found')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page).toHaveURL('/');
});
