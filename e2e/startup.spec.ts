import type { Page } from '@playwright/test';
import { liftDeadline } from './deadlines';
import { expect, signIn, test } from './fixtures';
import { takeSeenTexts, watchTexts } from './seenTexts';

const SESSION = '**/api/auth/get-session';
/** A start gives up waiting after eight seconds. */
const STARTUP_TIMEOUT_MS = 8000;
const afterTimeout = { timeout: 20_000 + STARTUP_TIMEOUT_MS };

const tabs = (page: Page) => page.getByRole('tab').first();
const splash = (page: Page) => page.locator('#splash');

/** Leaves a signed-in collector on the device, as a first visit does. */
async function visitSignedIn(page: Page) {
  await signIn(page, 'mina');
  await page.goto('/');
  await expect(tabs(page)).toBeVisible();
}

/** The session client asks again whenever its page comes back into view. */
const returnToPage = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

/** Returns once the page has nothing left to do about it, so that its timers are set before the clock is moved. */
async function setOfflineAndSettle(page: Page, isOffline: boolean) {
  await page.context().setOffline(isOffline);
  await expect.poll(() => page.evaluate(() => navigator.onLine)).toBe(!isOffline);
  await page.evaluate(() => scheduler.postTask(() => {}, { priority: 'background' }));
}

test('a remembered collector sees the tabs, and nothing else before them', async ({ page }) => {
  await watchTexts(page);
  await visitSignedIn(page);
  await page.reload();
  await expect(tabs(page)).toBeVisible();
  await expect(splash(page)).toHaveCount(0);
  expect(await takeSeenTexts(page)).not.toMatch(/sign in|connection issue|startup issue/i);
});

test('a guest comes to the entry page', async ({ page }) => {
  await page.goto('/');
  await expect(splash(page)).toHaveCount(0);
  await expect(page).toHaveURL('/auth-entry');
});

test('a session that takes too long is not waited for', async ({ page }) => {
  await visitSignedIn(page);
  await page.route(SESSION, () => {});
  await page.reload();
  const uncoveredAt = await page.waitForFunction(
    () => !document.getElementById('splash') && performance.now(),
    undefined,
    afterTimeout,
  );
  expect(await uncoveredAt.jsonValue()).toBeGreaterThan(7000);
  await expect(tabs(page)).toBeVisible();
});

test('a failing service is said so, and the page that was asked for opens after it', async ({ page, service }) => {
  await visitSignedIn(page);
  await page.evaluate(() => localStorage.clear()); // only the cookie still knows the session
  await service.rule({ path: '/api/auth/get-session', status: 500 });
  await watchTexts(page);
  await page.goto('/settings');
  const retry = page.getByRole('button', { name: 'Try Again' });
  await expect(splash(page)).toHaveCount(0, afterTimeout);
  await expect(page.getByText('Connection Issue')).toBeVisible();

  await takeSeenTexts(page);
  const answer = page.waitForResponse(SESSION);
  await retry.click();
  await answer;
  await page.waitForTimeout(1000);
  expect(await takeSeenTexts(page)).toBe(''); // still failing: the screen doesn't flicker

  await service.clearRules();
  await retry.click();
  await expect(page.getByText('@mina')).toBeVisible();
  await expect(page).toHaveURL('/settings');
});

test('after an outage the page is there, not its errors', async ({ page, service }) => {
  await visitSignedIn(page);
  await service.rule({ path: '/api/*', status: 503 });
  await page.goto('/explore');
  await expect(page.getByText('Connection Issue')).toBeVisible();
  await expect(page.getByText('Oops!')).toBeAttached(); // beneath

  await service.clearRules();
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(page.getByTestId('card').first()).toBeVisible();
});

test('without a connection the app runs on what it remembers', async ({ page }) => {
  await visitSignedIn(page);
  await page.route('**/api/**', (route) => route.abort('internetdisconnected'));
  await liftDeadline(page, STARTUP_TIMEOUT_MS); // it must not come to that
  await page.reload();
  await expect(tabs(page)).toBeVisible();
  await expect(splash(page)).toHaveCount(0);
});

test('a service that fails later changes nothing', async ({ page, service }) => {
  await visitSignedIn(page);
  await service.rule({ path: '/api/auth/get-session', status: 500 });
  await watchTexts(page);
  const answer = page.waitForResponse(SESSION);
  await returnToPage(page);
  await answer;
  await page.waitForTimeout(500);
  await expect(tabs(page)).toBeVisible();
  await expect(page.getByText('Connection Issue')).toHaveCount(0);
});

test("a hotel's page in place of every answer counts as a lost connection", async ({ page }) => {
  await visitSignedIn(page);
  await page.route('**/api/**', (route) => route.fulfill({ contentType: 'text/html', body: '<h1>Our hotel</h1>' }));
  const answer = page.waitForResponse(SESSION);
  await returnToPage(page);
  await answer;
  await page.waitForTimeout(500);
  await expect(tabs(page)).toBeVisible();

  await liftDeadline(page, STARTUP_TIMEOUT_MS); // it must not come to that
  await page.reload();
  await expect(splash(page)).toHaveCount(0);
  await expect(tabs(page)).toBeVisible();
});

test.describe('on a German device', () => {
  test.use({ locale: 'de-DE' });

  test('stored settings that cannot be read give way to the device', async ({ page }) => {
    await visitSignedIn(page);
    await page.evaluate(() => {
      for (const key of Object.keys(localStorage)) localStorage.setItem(key, '{ torn');
    });
    await page.context().clearCookies();
    await page.goto('/login');
    await expect(page.getByText('Willkommen zurück')).toBeVisible();
    await expect(splash(page)).toHaveCount(0);
  });

  test('a start that never ends offers a way on', async ({ page }) => {
    // The German texts never arrive.
    await page.context().route(/\/index-\w+\.js$/, () => {});
    await page.goto('/', { waitUntil: 'commit' });
    await expect(page.getByText('Startup issue')).toBeVisible(afterTimeout);
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(page).toHaveURL('/auth-entry');
    await expect(page.getByRole('button').first()).toBeVisible();
    await expect(page.getByText('Startup issue')).toHaveCount(0);
  });
});

test('a version that is too old must update, until the service accepts it', async ({ page, service }) => {
  await service.requireVersion('99.0.0');
  await signIn(page, 'mina');
  await page.goto('/');
  // Behind the splash stands the answer to a guest; the version is asked for again once the account is known.
  await expect(splash(page)).toHaveCount(0);
  await expect(page.getByText('Update required')).toBeVisible();
  await expect(page.getByText('Installed version: 1.0.0')).toBeVisible();
  await expect(page.getByText('Minimum version: 99.0.0')).toBeVisible();
  await expect(tabs(page)).toBeHidden();

  await service.requireVersion('1.0.0');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(tabs(page)).toBeVisible();
});

test('a minimal version that is no text counts as none, also once it is stored', async ({ page }) => {
  const POLICY = '**/api/app-version/mobile';
  await page.route(POLICY, (route) => route.fulfill({ json: { minimalVersion: 99 } }));
  await visitSignedIn(page);
  await page.waitForFunction(() => Object.values(localStorage).join().includes('"minimalVersion":99'));

  await page.route(POLICY, (route) => route.abort('internetdisconnected'));
  await page.reload();
  await expect(splash(page)).toHaveCount(0);
  await expect(tabs(page)).toBeVisible();
});

test('a lost connection is told after a second, and what is on screen refreshes when it is back', async ({ page }) => {
  await page.clock.install();
  await visitSignedIn(page);
  const notice = page.getByText('You are offline');
  await expect(splash(page)).toHaveCount(0);
  // A clock that ran on would add the test's own pauses to the second.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 61_000);

  await setOfflineAndSettle(page, true);
  await page.clock.runFor(500);
  await setOfflineAndSettle(page, false);
  await page.clock.runFor(2000);
  await expect(notice).toHaveCount(0);

  await setOfflineAndSettle(page, true);
  await page.clock.runFor(900);
  await expect(notice).toHaveCount(0);
  await page.clock.runFor(61_000);
  await page.clock.resume();
  await expect(notice).toBeVisible();

  const refreshed = page.waitForRequest('**/api/activities/unread-count');
  await page.context().setOffline(false);
  await refreshed;
  await expect(notice).toHaveCount(0);
});

test.describe(() => {
  test.use({ keepsBuild: true });

  test('once it has run, the web build opens without a connection and shows its own files', async ({
    page,
    context,
  }) => {
    await signIn(page, 'jun');
    await page.goto('/settings');
    await expect.poll(() => page.evaluate(async () => !!(await caches.match('/', { cacheName: 'app' })))).toBe(true);
    await page.evaluate(async () => (await caches.open('files')).put('/files/document/note', new Response('kept')));

    await context.setOffline(true);
    await page.reload();
    await expect(page.getByRole('heading').first()).toBeVisible();
    await expect(splash(page)).toHaveCount(0);
    expect(await page.evaluate(async () => (await fetch('/files/document/note')).text())).toBe('kept');
  });
});
