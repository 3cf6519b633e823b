/*
 * Feeds screens data or addresses that make them throw while they are drawn, and expects the
 * "Oops!" heading in place of a blank page. Each fault is set up before the page opens, so that
 * the first drawing already meets it.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const SESSION = '**/api/auth/get-session';

const failure = (page: Page) => page.getByRole('heading', { name: 'Oops!' });

test('a screen that throws keeps its header, and Retry draws it anew, also offline', async ({ page }) => {
  await signIn(page, 'mina');
  const { session, user } = (await (await page.request.get('/api/auth/get-session')).json()) as Record<string, object>;
  const json = { session, user: { ...user, username: {}, displayUsername: {} } }; // names that can't be drawn
  await page.route(SESSION, (route) => route.fulfill({ json }));
  await page.goto('/settings');
  await expect(failure(page)).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();

  await page.unroute(SESSION);
  // Makes the app ask for the session again, now with the real names. They must be in
  // `localStorage` before the connection goes, as Retry has nothing else to draw from.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await page.waitForFunction(() => Object.values(localStorage).join().includes('"username":"mina"'));
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('@mina')).toBeVisible();
});

test('a top bar that throws leaves no blank page', async ({ page }) => {
  await signIn(page, 'mina');
  // Survives the trip through JSON, and comparing it with a number throws a TypeError, because it
  // can't be turned into a primitive value.
  const incomparable = { toString: null };
  await page.route('**/api/activities/unread-count', (route) => route.fulfill({ json: { count: incomparable } }));
  await page.goto('/');
  await expect(failure(page)).toBeVisible();
});

test('Back leads away from a screen that threw before it had a header', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto('/gallery?section=a&section=b');
  await expect(failure(page)).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
});
