/*
 * Checks that one collector's data never shows to the next on the same device, that deleting an
 * account removes it there and at the service, and that the language follows the account. The
 * tests about traces record every text that appears, with `watchTexts` set up before the first
 * page opens. `takeSeenTexts` hands over what was recorded and starts afresh, so a call whose
 * result is dropped marks the point from which nothing of the first collector may appear.
 */
import type { Page } from '@playwright/test';
import { skipBackgroundWaits } from '../scripts/lib/background-waits.mjs';
import { readCopyTime } from '../scripts/lib/offline-copy.mjs';
import { userIdOf } from '../service/sampleData/collectors';
import { liftDeadline } from './deadlines';
import { listFiles } from './dropZone';
import { FaultyLine } from './faultyLine';
import { expect, signIn, test } from './fixtures';
import { addressOf, visits } from './routeTable';
import { arriveAt, findText, openAnew } from './runningApp';
import { takeSeenTexts, watchTexts } from './seenTexts';

/**
 * The boundary stands only at the end: "Mina's" matches, while a longer word such as "minaret"
 * doesn't.
 */
const MINA = /@?mina\b/i;
/** Her name, her bio, a binder, a goal and her record in the games. */
const HERS = /mina\b|Eleven binders|Top loaders|The whole moon|Best 9\/10/i;

async function signInOnScreen(page: Page, username: string) {
  await page.goto('/login');
  await submitLogin(page, username);
}

/**
 * Kept apart from opening the page, so that a test which has reached the login in its own way can
 * fill it in without another load.
 */
async function submitLogin(page: Page, username: string) {
  await page.getByLabel('Email or Username').fill(username);
  await page.getByLabel('Password', { exact: true }).fill('photocards');
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
}

async function openSettings(page: Page, username: string) {
  await signIn(page, username);
  await page.goto('/settings');
  // Waits until the account's own data is on screen, so that the device has something to forget.
  await expect(page.getByText(`@${username}`)).toBeVisible();
}

test('after a sign-out nothing of the first collector is left, on screen or behind it', async ({ page }) => {
  await watchTexts(page);
  await openSettings(page, 'mina');
  await page.getByRole('button', { name: 'Logout' }).click();
  await expect(page).toHaveURL('/auth-entry');

  // Drops the texts from before the sign-out, which rightly name her.
  await takeSeenTexts(page);
  await page.goBack();
  // This step may be cut short when the app leads elsewhere. Its outcome doesn't matter, only the
  // texts that show up.
  await page.goBack().catch(() => null);
  // That a text stays away can't be waited for, so a late one gets a fixed time to appear.
  await page.waitForTimeout(300);
  expect(await takeSeenTexts(page)).not.toMatch(MINA);

  await signInOnScreen(page, 'jun');
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
  await page.getByRole('button', { name: 'Open profile' }).click();
  await expect(page).toHaveURL(/\/profiles\//);
  await page.goBack();
  expect(await takeSeenTexts(page)).not.toMatch(MINA);
});

test('another account in the same browser replaces the first one without a trace', async ({ page }) => {
  await watchTexts(page);
  await openSettings(page, 'mina');
  // Ends her session without the app's own logout, so nothing on the page has been told to tidy
  // up.
  await page.context().clearCookies();
  await signIn(page, 'jun');
  // A second tab of the same context starts the app as jun. The first tab, still on her settings,
  // has to follow and go to the start page.
  await (await page.context().newPage()).goto('/');
  await expect(page).toHaveURL('/');
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();

  await takeSeenTexts(page);
  await page.goBack();
  await page.waitForTimeout(300);
  expect(await takeSeenTexts(page)).not.toMatch(MINA);
});

const ROUTES_PER_TEST = 7;

const signedInVisits = visits.filter(({ asGuest, path }) => !asGuest && path !== '/welcome');

// Splits the walk so that no single test has to open all routes. Sixteen visits, for example,
// would start at 0, 7 and 14 and give tests of 7, 7 and 2 routes.
for (let start = 0; start < signedInVisits.length; start += ROUTES_PER_TEST) {
  const walk = signedInVisits.slice(start, start + ROUTES_PER_TEST);

  test(`the next collector finds nothing of the first from ${walk[0]?.path} to ${walk.at(-1)?.path}`, async ({
    page,
  }) => {
    test.slow();
    await watchTexts(page);
    // Installed while the connection still works, because her visits have to load real content. It
    // is made to fail only after her logout.
    const line = await FaultyLine.install(page, { isOnline: true });
    await openSettings(page, 'mina');
    for (const visit of walk) {
      await openAnew(page, addressOf(visit));
      await expect(findText(page, visit.shows).first()).toBeVisible();
    }
    await openAnew(page, '/settings');
    await page.getByRole('button', { name: 'Logout' }).click();
    await expect(page).toHaveURL('/auth-entry');

    // With a service that tells him nothing, whatever content a screen has must have stayed behind on the device.
    line.fail();
    await takeSeenTexts(page);
    await arriveAt(page, '/login', 'Forgot');
    await submitLogin(page, 'linus');
    await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
    for (const visit of walk) {
      await openAnew(page, addressOf(visit));
      // A screen that shows something else when its requests fail names that text in `failed`; for
      // the others the usual text has to appear even so.
      await expect(findText(page, visit.failed ?? visit.shows).first()).toBeVisible();
      // What stands in a field is a value and not a text of the page, so it is read separately.
      const fields = page.locator('input, textarea');
      const typed = await fields.evaluateAll((all: HTMLInputElement[]) => all.map(({ value }) => value).join('\n'));
      // Taking the texts on each round ties a match to the route that was just opened.
      expect(`${await takeSeenTexts(page)}\n${typed}`).not.toMatch(HERS);
    }
  });
}

test('an account that could not be deleted is still there, and says so', async ({ page, service }) => {
  await openSettings(page, 'mina');
  await service.rule({ path: '/api/auth/delete-user', status: 500 });
  await page.getByRole('button', { name: 'Delete my account' }).click();
  await page.getByRole('button', { name: 'Delete permanently' }).click();
  await expect(page.getByText('Oops!')).toBeVisible();
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await expect(page).toHaveURL('/settings');
});

test('a deleted account leaves the device at once, with its pictures and records, and signs in no more', async ({
  page,
  context,
  service,
}) => {
  test.slow();
  await skipBackgroundWaits(context);
  await openSettings(page, 'jun');
  await expect.poll(() => readCopyTime(page, userIdOf('jun')), { timeout: 40_000 }).toBeGreaterThan(0);
  // Without files at this point, the empty list after the deletion would prove nothing.
  expect(await listFiles(page)).not.toEqual([]);

  // The app can't confirm the end of the session by asking, so it has to leave because the
  // deletion succeeded.
  await service.rule({ path: '/api/auth/get-session', status: 503 });
  await page.getByRole('button', { name: 'Delete my account' }).click();
  await page.getByRole('button', { name: 'Delete permanently' }).click();
  await expect(page).toHaveURL('/auth-entry');
  await expect.poll(() => listFiles(page), { timeout: 20_000 }).toEqual([]);
  expect(await page.evaluate(() => Object.keys(localStorage).join())).not.toContain(userIdOf('jun'));
  // The name and password are the right ones, so a 401 means that the account itself is gone.
  const answer = await page.request.post('/api/auth/sign-in/username', {
    data: { username: 'jun', password: 'photocards' },
  });
  expect(answer.status()).toBe(401);
});

test('the signed-in pages come in the language of the account', async ({ page, baseURL }) => {
  await signIn(page, 'mina');
  // This request isn't made by a page, so the Origin header that a browser would add is set by
  // hand.
  await page.request.post('/api/auth/update-user', { data: { language: 'de' }, headers: { Origin: baseURL ?? '' } });
  await page.context().clearCookies();
  await watchTexts(page);
  await liftDeadline(page, 1000); // texts that take longer than a second may change on screen
  await signInOnScreen(page, 'mina');
  await expect(page.getByRole('tab', { name: 'Bibliothek' })).toBeVisible();
  // Neither the English tab nor the German greeting may have appeared, not even for a moment
  // before the final text.
  expect(await takeSeenTexts(page)).not.toMatch(/Library|Willkommen zurück/);
});

test('the language changes here and in the account', async ({ page }) => {
  await openSettings(page, 'mina');
  await page.getByRole('combobox', { name: 'Language' }).click();
  await page.getByText('Deutsch').click();
  await expect(page.getByText('Konto & Sicherheit')).toBeVisible();
  // With nothing left in local storage, the German after the reload has to come from the account.
  await page.evaluate(() => localStorage.clear());
  await page.reload();
  await expect(page.getByText('Konto & Sicherheit')).toBeVisible();
});
