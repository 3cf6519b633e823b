import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';
import { takeSeenTexts, watchTexts } from './seenTexts';

const MINA = /@?mina\b/i;

async function signInOnScreen(page: Page, username: string) {
  await page.goto('/login');
  await page.getByLabel('Email or Username').fill(username);
  await page.getByLabel('Password', { exact: true }).fill('photocards');
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
}

async function openSettings(page: Page, username: string) {
  await signIn(page, username);
  await page.goto('/settings');
  await expect(page.getByText(`@${username}`)).toBeVisible();
}

test('after a sign-out nothing of the first collector is left, on screen or behind it', async ({ page }) => {
  await watchTexts(page);
  await openSettings(page, 'mina');
  await page.getByRole('button', { name: 'Logout' }).click();
  await expect(page).toHaveURL('/auth-entry');

  await takeSeenTexts(page);
  await page.goBack();
  await page.goBack().catch(() => null);
  await page.waitForTimeout(300);
  expect(await takeSeenTexts(page)).not.toMatch(MINA);

  await signInOnScreen(page, 'jun');
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
  await page.getByRole('button', { name: 'Open profile' }).click();
  await page.goBack();
  expect(await takeSeenTexts(page)).not.toMatch(MINA);
});

test('another account in the same browser replaces the first one without a trace', async ({ page }) => {
  await watchTexts(page);
  await openSettings(page, 'mina');
  await page.context().clearCookies();
  await signIn(page, 'jun'); // as another tab would
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page).toHaveURL('/');
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();

  await takeSeenTexts(page);
  await page.goBack();
  await page.waitForTimeout(300);
  expect(await takeSeenTexts(page)).not.toMatch(MINA);
});

test('an account that could not be deleted is still there, and says so', async ({ page, service }) => {
  await openSettings(page, 'mina');
  await service.rule({ path: '/api/auth/delete-user', status: 500 });
  await page.getByRole('button', { name: 'Delete my account' }).click();
  await page.getByRole('button', { name: 'Delete permanently' }).click();
  await expect(page.getByText('Oops!')).toBeVisible();
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await expect(page).toHaveURL('/settings');
});

test('a deleted account leaves the device, and signs in no more', async ({ page }) => {
  await openSettings(page, 'jun');
  await page.getByRole('button', { name: 'Delete my account' }).click();
  await page.getByRole('button', { name: 'Delete permanently' }).click();
  await expect(page).toHaveURL('/auth-entry');
  const answer = await page.request.post('/api/auth/sign-in/username', {
    data: { username: 'jun', password: 'photocards' },
  });
  expect(answer.status()).toBe(401);
});

test('the signed-in pages come in the language of the account', async ({ page, baseURL }) => {
  await signIn(page, 'mina');
  await page.request.post('/api/auth/update-user', { data: { language: 'de' }, headers: { Origin: baseURL ?? '' } });
  await page.context().clearCookies();
  await watchTexts(page);
  await signInOnScreen(page, 'mina');
  await expect(page.getByRole('tab', { name: 'Bibliothek' })).toBeVisible();
  expect(await takeSeenTexts(page)).not.toMatch(/Library|Willkommen zurück/);
});

test('the language changes here and in the account', async ({ page }) => {
  await openSettings(page, 'mina');
  await page.getByRole('combobox', { name: 'Language' }).click();
  await page.getByText('Deutsch').click();
  await expect(page.getByText('Konto & Sicherheit')).toBeVisible();
  await page.evaluate(() => localStorage.clear());
  await page.reload();
  await expect(page.getByText('Konto & Sicherheit')).toBeVisible();
});
