import type { Page } from '@playwright/test';
import { globSync } from 'node:fs';
import { join } from 'node:path';
import { FaultyLine, isEndpoint } from './faultyLine';
import { expect, signIn, test } from './fixtures';
import { addressOf, routeTable, type Text, UNKNOWN_ID, type Visit, visits } from './routeTable';
import { findText, inFront, openAnew } from './runningApp';
import { takeSeenTexts, watchTexts } from './seenTexts';

/** What the frame around all screens asks for. */
const SHELL_ENDPOINTS = [
  '/app-version/mobile',
  '/activities/unread-count',
  '/chat/conversations',
  '/collection-sync',
  '/gamification/daily-challenge/status',
  '/members/birthdays',
  '/trading/settings',
  '/users/notification-preferences',
];

/** How the app's texts say that there is nothing. */
const NOTHING_THERE =
  /^(No (?!offline)|Not following|Start your collection$|Create your first)|not found|another account|currently unavailable/i;
const PROGRAM_TALK = /\b(undefined|null|NaN)\b|\[object|Failed to fetch/;
/** The offline copy doesn't count: a Retry may start it, and in tests its turn never comes. */
const LOADING = '[aria-busy=true], [role=progressbar]:not([aria-valuenow], [data-testid=offline-banner] *)';

// By its text: the "Refresh" that lists keep for the keyboard has only a label.
const findRetry = (page: Page) => inFront(page.getByRole('button').filter({ hasText: /^(Retry|Refresh)$/ }));
const findWayBack = (page: Page) => inFront(page.getByRole('button', { name: /^(Go back|Back|Close)$/ }));

/** The screen says this, and has neither crashed nor goes on loading. */
async function expectAtRest(page: Page, text: Text) {
  await expect(findText(page, text).first()).toBeVisible();
  await expect(inFront(page.locator(LOADING))).toHaveCount(0);
  await expect(page.getByTestId('screen-crash')).toHaveCount(0);
}

/** Not for a single frame did the screen take a fault for an empty answer. */
async function expectNoFalseWord(page: Page, { shows }: Visit) {
  const lines = (await takeSeenTexts(page)).replaceAll('[splash] ', '').split('\n');
  expect(lines.filter((line) => line !== shows && (NOTHING_THERE.test(line) || PROGRAM_TALK.test(line)))).toEqual([]);
}

function expectOwnEndpoints(requests: string[], { asks = [] }: Visit) {
  const endpoints = [...SHELL_ENDPOINTS, ...asks];
  expect(requests.filter((path) => !endpoints.some((endpoint) => isEndpoint(path, endpoint)))).toEqual([]);
}

/** Presses one Retry after the other while the failure stands: a screen may have several, and a poll may be quicker. */
async function retryUntil(page: Page, { says, gone }: { says: Text; gone: Text }) {
  const failures = () => findText(page, gone).count();
  await expect(async () => {
    const before = await failures();
    if (before > 0) {
      await findRetry(page).first().click({ timeout: 5000 });
      await expect.poll(failures).toBeLessThan(before);
    }
    expect(await failures()).toBe(0);
    await expect(async () => {
      const isShown = (await findText(page, says).count()) > 0;
      // The last Retry may have stood so far down that the list has let go of its first rows.
      if (!isShown) await page.mouse.wheel(0, -2000);
      expect(isShown).toBe(true);
    }).toPass({ timeout: 20_000 });
  }).toPass({ timeout: 45_000, intervals: [0] });
}

async function openWithoutConnection(page: Page, visit: Visit) {
  const { shows, failed, offline } = visit;
  const text = offline ?? (failed ? 'You are offline' : shows);
  await page.goto(addressOf(visit));
  // The app starts first and, for a screen that reads the offline copy, creates its database.
  await findText(page, text).first().waitFor({ timeout: 30_000 });
  await expectAtRest(page, text);
  // The tabs say "You are offline" above any screen, also above a blank one.
  if (failed && !offline) await expect(findRetry(page).first()).toBeVisible();
}

async function reconnectToFailingService(page: Page, line: FaultyLine, visit: Visit) {
  line.fail();
  const refusal = page.waitForResponse((answer) => answer.status() === 500);
  await line.reconnect();
  await refusal;
  await expectAtRest(page, visit.failed ?? visit.shows);
  if (visit.failed) await expect(findRetry(page).first()).toBeVisible();
  expectOwnEndpoints(line.takeRequests(), visit);
}

async function recover(page: Page, line: FaultyLine, { shows, failed, part }: Visit & { failed: Text }) {
  if (part) {
    line.fail(part.endpoint);
    await retryUntil(page, { says: part.failed, gone: failed });
    await expectAtRest(page, part.failed);
    await expect(findText(page, part.failed)).toHaveCount(part.sections ?? 1);
  }
  line.mend();
  await retryUntil(page, { says: shows, gone: part?.failed ?? failed });
}

async function openWrongId(page: Page, line: FaultyLine, visit: Visit & { unknown: Text }, id: string) {
  await openAnew(page, addressOf(visit, id));
  await expectAtRest(page, visit.unknown);
  await expect(findWayBack(page).first()).toBeVisible();
  // Requests of the screens before may still be on their way; those with this id are this screen's.
  const requests = line.takeRequests().filter((path) => path.includes(UNKNOWN_ID) || /(\/|%2F)x(\/|$)/.test(path));
  expectOwnEndpoints(requests, visit);
  expect(requests.filter((path) => path.split('/').includes('x'))).toEqual([]);
}

test('the table has a row for every route, and no other', () => {
  const files = globSync('**/*.tsx', { cwd: join(__dirname, '../src/routes') });
  const names = files.filter((file) => !file.endsWith('_layout.tsx')).map((file) => file.replaceAll('\\', '/'));
  expect(Object.keys(routeTable).toSorted()).toEqual(names.map((name) => name.replace(/\.tsx$/, '')).toSorted());
  expect(visits.filter(({ path, unknown }) => path.includes(':id') && !unknown)).toEqual([]);
});

for (const visit of visits) {
  const { path, asGuest, failed, unknown } = visit;

  test(`${path} stands up to faults`, async ({ page }) => {
    if (!asGuest) await signIn(page, 'mina');
    await watchTexts(page);
    const line = await FaultyLine.install(page, { isOnline: false });

    await test.step('no connection', () => openWithoutConnection(page, visit));
    await test.step('the service answers 500', () => reconnectToFailingService(page, line, visit));
    if (failed) await test.step('the service is back', () => recover(page, line, { ...visit, failed }));
    await expectNoFalseWord(page, visit);

    if (!unknown) return;
    line.mend();
    for (const id of [UNKNOWN_ID, '../x']) {
      await test.step(`the id is ${id}`, () => openWrongId(page, line, { ...visit, unknown }, id));
    }
    await test.step('the way back', async () => {
      await findWayBack(page).first().click();
      await expect(page).not.toHaveURL(/%2Fx/);
      await expect(findText(page, unknown)).toHaveCount(0);
    });
  });
}
