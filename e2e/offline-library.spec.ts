import type { Page } from '@playwright/test';
import { DatabaseSync } from 'node:sqlite';
import { skipBackgroundWaits } from '../scripts/lib/background-waits.mjs';
import { readCopyTime, readNotedPictures } from '../scripts/lib/offline-copy.mjs';
import { userIdOf } from '../service/sampleData/collectors';
import { expectAccessible } from './accessibility';
import { readBinders } from './binders';
import { listFiles } from './dropZone';
import { expect, signIn, test } from './fixtures';
import { button, shown } from './locators';
import { setVisibility } from './visibility';

const READY = 'Collection and binders ready offline';
const FAILED = 'Collection and binder preparation failed';
const THUMBNAILS = '/pictures/*/thumbnail.webp';
/** A run goes at the app's own pace of ten pictures a second. */
const A_RUN = { timeout: 40_000 };

const slots = (page: Page) => page.getByRole('button', { name: /^Photocard/ }).filter({ visible: true });

/** The pictures that the offline library asks for, as opposed to those that a screen shows. */
let downloads: string[];

/** Every picture takes its turn in every test. */
function shrinkCollection(databaseFile: string) {
  const database = new DatabaseSync(databaseFile, { timeout: 5000 });
  database
    .prepare(
      `delete from userPhotocard where userId = $userId and photocardId not in
         (select photocardId from userPhotocard where userId = $userId limit 15)`,
    )
    .run({ $userId: userIdOf('linus') });
  database.close();
}

test.beforeEach(async ({ page, context, service }) => {
  await skipBackgroundWaits(context);
  // Any route switches off the browser's cache, which would hide a missing file.
  await page.route('/nothing', (route) => route.abort());
  shrinkCollection(service.databaseFile);
  downloads = [];
  page.on('request', (request) => {
    if (request.resourceType() === 'fetch' && request.url().includes('/pictures/')) downloads.push(request.url());
  });
});

async function openLibrary(page: Page) {
  await signIn(page, 'linus');
  await page.goto('/library');
  await expect(button(page, /^Desk binder/)).toBeVisible();
}

async function waitForCopy(page: Page, { username = 'linus', startedAfter = 0 } = {}) {
  await expect.poll(() => readCopyTime(page, userIdOf(username), startedAfter), A_RUN).toBeGreaterThan(0);
  await expect(shown(page, /for offline use…/)).toBeHidden();
}

const waitForKeptBuild = (page: Page) =>
  expect.poll(() => page.evaluate(async () => Boolean(await caches.match('/', { cacheName: 'app' })))).toBe(true);

/** Every picture on the screen is a file of the device and has loaded. Gives the widest one's width. */
async function expectLocalPictures(page: Page, atLeast: number): Promise<number> {
  const readWidths = () =>
    page
      .locator('img[src*="/files/"]:visible')
      .evaluateAll((images: HTMLImageElement[]) => images.map(({ naturalWidth }) => naturalWidth));
  await expect(async () => {
    const widths = await readWidths();
    expect(widths.length).toBeGreaterThanOrEqual(atLeast);
    expect(widths).not.toContain(0);
  }).toPass({ timeout: 20_000 });
  await expect(page.locator('img[src*="/pictures/card/"]:visible')).toHaveCount(0);
  return Math.max(...(await readWidths()));
}

test.describe('over a reload without a connection', () => {
  test.use({ keepsBuild: true });

  test('library, binder and cards open without a connection, also after a reload', async ({ page, context }) => {
    const firstDownload = page.waitForRequest((request) => downloads.includes(request.url()), A_RUN);
    await openLibrary(page);
    expect(await (await firstDownload).allHeaders()).not.toHaveProperty('cookie');
    await waitForCopy(page);
    expect(new Set(downloads).size).toBe(downloads.length);
    await waitForKeptBuild(page);
    await context.setOffline(true);

    for (const isReloaded of [false, true]) {
      if (isReloaded) await page.goto('/library');
      await expect(shown(page, READY)).toBeVisible();
      await expect(shown(page, /^Last synchronized: .+ \d+:\d\d/)).toBeVisible();
      await expect(shown(page, 'You are offline')).toBeHidden();
      await expect(button(page, /^Create/).first()).toBeDisabled();
      await expectLocalPictures(page, 3);
      await expectAccessible(page);

      await button(page, /^Desk binder/).click();
      await expectLocalPictures(page, 4);
      await slots(page).filter({ hasText: 'Placeholder' }).click();
      await expect(shown(page, 'Offline detail')).toBeVisible();
      await expectLocalPictures(page, 1);
      await page.goBack();

      await slots(page).nth(1).click();
      const picture = page.locator('img[src*="/files/"]:visible');
      await expect(picture).toHaveCount(1);
      const front = await picture.getAttribute('src');
      await button(page, 'See back').click();
      await expect(picture).not.toHaveAttribute('src', front!);
      await expectLocalPictures(page, 1);
    }
  });

  test('HD waits for Wi-Fi, shows large pictures offline, and frees its files again', async ({ page, context }) => {
    await page.addInitScript(() => {
      Object.defineProperty(navigator, 'connection', { value: Object.assign(new EventTarget(), { type: 'cellular' }) });
    });
    await signIn(page, 'linus');
    await page.goto('/settings');
    await waitForCopy(page);
    const thumbnails = await listFiles(page);
    await button(page, 'Offline').click();
    await expect(shown(page, 'HD storage on this device: 0.0 MB')).toBeVisible();
    await expect(button(page, 'Delete HD images')).toBeDisabled();

    const startedAfter = Date.now();
    await page.getByRole('switch', { name: 'Offline HD images' }).click();
    await waitForCopy(page, { startedAfter });
    await expect(shown(page, 'HD waiting for Wi-Fi')).toBeVisible();
    expect(await listFiles(page)).toEqual(thumbnails);

    // One picture is held back, so that the run lasts until its progress has been seen.
    const { promise: gate, resolve: openGate } = Promise.withResolvers<void>();
    await page.route('/pictures/**/large.webp', (route) => gate.then(() => route.continue()), { times: 1 });
    await page.evaluate("navigator.connection.type = 'wifi'; navigator.connection.dispatchEvent(new Event('change'))");
    await button(page, 'Resume preparation').click();
    await expect(shown(page, /^Preparing HD: [1-9]\d* \/ \d+ images$/)).toBeVisible();
    openGate();
    await expect(shown(page, 'HD preparation complete for available images')).toBeVisible(A_RUN);
    await expect(shown(page, /^HD storage on this device: (?!0\.0)/)).toBeVisible();

    const photocardId = (await readBinders(page))[0]!.pages[0]!.slots[0]!.photocardId;
    async function measureCardOffline() {
      await context.setOffline(true);
      await page.goto(`/photocards/${photocardId}`);
      await expect(shown(page, 'Offline detail')).toBeVisible();
      const width = await expectLocalPictures(page, 1);
      await context.setOffline(false);
      return width;
    }
    await waitForKeptBuild(page);
    const hdWidth = await measureCardOffline();

    await page.goto('/settings/offline');
    await button(page, 'Delete HD images').click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete HD images' }).click();
    await expect(shown(page, 'HD storage on this device: 0.0 MB')).toBeVisible();
    await expect(page.getByRole('switch', { name: 'Offline HD images' })).not.toBeChecked();
    expect(await listFiles(page)).toEqual(thumbnails);
    expect(await measureCardOffline()).toBeLessThan(hdWidth / 2);
  });
});

test('a library without a copy moves nothing for it, and keeps its binders when the connection goes', async ({
  page,
  context,
  service,
}) => {
  await service.rule({ path: '/api/collection-sync', status: 500 });
  await openLibrary(page);
  const place = await button(page, /^Desk binder/).boundingBox();
  await expect(shown(page, FAILED)).toBeVisible();
  expect(await button(page, /^Desk binder/).boundingBox()).toEqual(place);
  await context.setOffline(true);
  await expect(button(page, 'Create, My Binders')).toBeDisabled();
  await expect(button(page, /^Desk binder/)).toBeVisible();
  await expect(shown(page, 'Connect to the Internet to view your goals.')).toBeVisible();
});

test('a changed binder is there the next time offline, and only new pictures are fetched', async ({
  page,
  context,
}) => {
  await openLibrary(page);
  await waitForCopy(page);
  await context.setOffline(true);
  await expect(shown(page, READY)).toBeVisible();
  await button(page, /^Desk binder/).click();
  await expectLocalPictures(page, 4);
  await expect(shown(page, 'Placeholder')).toHaveCount(1);
  await context.setOffline(false);

  const [binder] = await readBinders(page);
  const { items } = await (
    await page.request.post('/api/photocards/by-context/v3', { data: { context: { type: 'home', sort: 'recent' } } })
  ).json();
  const pageId = binder!.pages.find(({ position }) => position === 0)!.id;
  const data = { photocardId: items[0].photocardId, isPlaceholder: true };
  const before = downloads.splice(0);
  await page.request.put(`/api/binders/pages/${pageId}/slots/0`, { data, failOnStatusCode: true });
  await button(page, /settings/i).click();
  await page.getByLabel('Binder name').fill('Shelf binder');
  // The return of the connection may begin a run, which knows the old name if it starts before the new one is stored.
  const savedAt = Promise.withResolvers<number>();
  await page.route(`/api/binders/${binder!.id}`, async (route) => {
    if (route.request().method() === 'GET') return route.continue();
    const response = await route.fetch();
    savedAt.resolve(Date.now());
    return route.fulfill({ response });
  });
  await button(page, 'Save').click();
  await waitForCopy(page, { startedAfter: await savedAt.promise });
  expect(downloads.length).toBeGreaterThan(0);
  expect(downloads.filter((url) => before.includes(url))).toEqual([]);

  await context.setOffline(true);
  await expectLocalPictures(page, 4);
  await expect(shown(page, 'Placeholder')).toHaveCount(2);
  await page.goBack();
  await expect(button(page, /^Shelf binder/)).toBeVisible();
});

test('a marked card is copied once the binder is in front again', async ({ page }) => {
  await openLibrary(page);
  await waitForCopy(page);
  await button(page, /^Desk binder/).click();
  await slots(page).nth(1).click();
  const startedAfter = Date.now();
  await page.getByRole('button', { name: /^Want/i }).filter({ visible: true }).click();
  await page.goBack();
  await waitForCopy(page, { startedAfter });
});

test('an interrupted run goes on once the page is back in front, past a picture that is gone', async ({
  page,
  context,
  service,
}) => {
  test.slow();
  const interruptions = [
    async () => {
      await page.reload();
    },
    async () => {
      await expect(shown(page, /for offline use…/)).toBeVisible();
      await setVisibility(page, 'hidden');
      await expect(shown(page, /for offline use…/)).toBeHidden();
      await setVisibility(page, 'visible');
    },
    async () => {
      await context.setOffline(true);
      await expect(shown(page, 'Collection and binder preparation paused')).toBeVisible();
      await context.setOffline(false);
    },
  ];
  await service.rule({ path: THUMBNAILS, delayMs: 2000 });
  await openLibrary(page);

  const fetchedAgain: string[] = [];
  let stored: string[] = [];
  page.on('request', (request) => {
    if (stored.includes(request.url()) && request.resourceType() === 'fetch') fetchedAgain.push(request.url());
  });
  for (const interrupt of interruptions) {
    await expect.poll(async () => (await readNotedPictures(page)).length, A_RUN).toBeGreaterThan(stored.length);
    stored = await readNotedPictures(page);
    await interrupt();
  }
  await service.clearRules();
  await page.route('**/pictures/**', (route) => route.fulfill({ status: 410 }), { times: 1 });
  await waitForCopy(page);
  expect(fetchedAgain).toEqual([]);

  await context.setOffline(true);
  await expect(shown(page, READY)).toBeVisible();
});

test('a failing picture service shows in the banner, a rate limit with its time', async ({ page, service }) => {
  await service.rule({ path: THUMBNAILS, status: 500 });
  await openLibrary(page);
  await expect(page.getByRole('alert')).toContainText(FAILED, A_RUN);

  await service.rule({ path: THUMBNAILS, status: 429, retryAfter: 6 });
  await button(page, 'Show details').click();
  await button(page, 'Try again').click();
  await expect(shown(page, /^Waiting until .+ before retrying$/)).toBeVisible();
  await expect(button(page, 'Try again')).toBeDisabled();
  await service.clearRules();
  downloads.length = 0;

  await expect(button(page, 'Try again')).toBeEnabled();
  expect(downloads).toEqual([]);
  await button(page, 'Try again').click();
  await waitForCopy(page);
  await expect(page.getByRole('alert').filter({ hasText: FAILED })).toBeHidden();
});

test('an account that follows another gets a copy of its own', async ({ page, context }) => {
  await signIn(page, 'linus');
  await page.goto('/settings');
  await waitForCopy(page);
  await button(page, 'Logout').click();
  await button(page, 'Skip').click();
  await page.getByText('Sign in', { exact: true }).click();
  await page.getByLabel('Email or Username').fill('jun');
  await page.getByLabel('Password', { exact: true }).fill('photocards');
  await button(page, 'Sign in').click();
  await waitForCopy(page, { username: 'jun' });

  await context.setOffline(true);
  await expect(shown(page, 'You are offline')).toBeVisible();
  await page.getByRole('tab', { name: 'Library' }).click();
  await expect(shown(page, READY)).toBeVisible();
  await expect(shown(page, 'No binders saved offline')).toBeVisible();
  await expect(shown(page, 'Desk binder')).toBeHidden();
});

test('a full disk leaves no broken file, and the last good copy', async ({ page, context }) => {
  await openLibrary(page);
  await waitForCopy(page);
  // One picture has to be fetched again, and there is no room for it.
  const files = await listFiles(page);
  await page.evaluate(async (file) => (await caches.open('files')).delete(file), files.at(-1)!);
  await page.addInitScript(() => {
    Cache.prototype.put = () => Promise.reject(new DOMException('Quota exceeded', 'QuotaExceededError'));
  });
  await page.reload();
  await expect(page.getByRole('alert')).toContainText(FAILED, A_RUN);
  await expect.poll(() => listFiles(page)).toEqual(files.slice(0, -1));

  await context.setOffline(true);
  await expect(button(page, /^Create/).first()).toBeDisabled();
  await button(page, /^Desk binder/).click();
  await expectLocalPictures(page, 4);
});

test("a database that can't be opened shows in the banner, and the online screens work on", async ({ page }) => {
  await page.addInitScript(() => {
    navigator.storage.getDirectory = () => Promise.reject(new DOMException('No access', 'SecurityError'));
  });
  await openLibrary(page);
  await expect(page.getByRole('alert')).toContainText(FAILED);
  await button(page, /^Desk binder/).click();
  await expect(slots(page).first()).toBeVisible();
});

test.describe('with a database engine that gets lost on its way', () => {
  test.use({ serviceWorkers: 'block' });

  for (const file of ['**/worker-*.js', '**/*.wasm']) {
    test(`"Try again" fetches ${file} anew, without a reload`, async ({ page, context }) => {
      await context.route(file, (route) => route.abort());
      await openLibrary(page);
      await expect(page.getByRole('alert')).toContainText(FAILED, A_RUN);
      // The banner follows its first failure with a try of its own. That one is over when a press has failed too.
      const tryAgain = button(page, 'Try again');
      await button(page, 'Show details').click();
      await tryAgain.click();
      await expect(tryAgain).toBeEnabled();

      await context.unroute(file);
      // Only a run whose database has opened asks for the collection in the background.
      await Promise.all([page.waitForRequest('**/api/collection-sync'), tryAgain.click()]);
    });
  }
});
