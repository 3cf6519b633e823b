import type { Page } from '@playwright/test';
import { DatabaseSync } from 'node:sqlite';
import { userIdOf } from '../service/sampleData/collectors';
import { plainPicture } from '../service/testing/uploadPicture';
import { getBiasIds, getStanIds } from '../src/features/collectors/favourites';
import { expect, signIn, test } from './fixtures';
import { button } from './locators';

const EDITOR = '/settings/account/profile';
const PROFILE = `/api/profiles/${userIdOf('mina')}`;

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();
const readProfile = async (page: Page) => (await page.request.get(PROFILE)).json();

async function choosePhoto(page: Page, buffer?: Buffer) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Change photo').click();
  buffer ??= await plainPicture(300, 400).png().toBuffer();
  await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer });
}

function countAvatarUploads(databaseFile: string) {
  using database = new DatabaseSync(databaseFile, { readOnly: true });
  return database.prepare(`select key from upload where profile = 'user'`).all().length;
}

test.beforeEach(({ page }) => signIn(page, 'mina'));

test('everything is saved, and shows on the profile and in the top bar without a reload', async ({ page }) => {
  const before = await readProfile(page);
  await page.goto('/scan');
  const topBarAvatar = button(page, /^Open.* profile$/);
  await topBarAvatar.click();
  await button(page, 'Open settings').click();
  await button(page, /@mina/).click();
  await button(page, /^Edit profile/).click();
  await expect(field(page, 'Bio')).toHaveValue(before.bio);
  await expect(button(page, 'Save')).toBeDisabled();

  await choosePhoto(page);
  await field(page, 'Display name').fill('  Minari ');
  await field(page, 'Bio').fill('Toploaders only');
  await field(page, 'Instagram').fill('minari.cards');
  await button(page, /^Country/).click();
  await page.getByPlaceholder('Search a country').fill('icel');
  await shown(page, 'Iceland').click();
  await button(page, /^Move down/)
    .first()
    .click();
  await button(page, /^Move up/)
    .last()
    .click();
  await button(page, 'Save').click();
  await expect(shown(page, 'Profile updated')).toBeVisible();
  await expect(button(page, 'Save')).toBeDisabled();

  const after = await readProfile(page);
  expect(after).toMatchObject({ username: 'mina', instagram: 'minari.cards', country: 'IS', twitter: before.twitter });
  expect(after.image).not.toBe(before.image);
  expect(getStanIds(after)[0]).toBe(getStanIds(before)[1]);
  expect(getBiasIds(after).at(-1)).toBe(getBiasIds(before).at(-2));

  for (let step = 0; step < 3; step++) await page.goBack();
  await expect(shown(page, 'Toploaders only')).toBeVisible();
  await expect(shown(page, /^Minari$/)).toBeVisible();
  await page.goBack();
  await expect(topBarAvatar.locator('img')).toHaveAttribute('src', after.image);
});

test('leaving without saving leaves no upload behind', async ({ page, service }) => {
  await page.goto('/settings/account');
  await button(page, /^Edit profile/).click();
  await choosePhoto(page);
  await expect(button(page, 'Save')).toBeEnabled();
  expect(countAvatarUploads(service.databaseFile)).toBe(1);

  await button(page, 'Go back').click();
  await expect.poll(() => countAvatarUploads(service.databaseFile)).toBe(0);
});

test('an edit before the profile has arrived loses nothing', async ({ page, service }) => {
  const before = await readProfile(page);
  await service.rule({ path: PROFILE, method: 'GET', status: 404 });
  await page.goto(EDITOR);
  await field(page, 'Display name').fill('Minari');
  await expect(field(page, 'Bio')).toBeDisabled();
  await expect(shown(page, 'Something went wrong. Please try again.')).toBeVisible();
  await expect(page.getByText('No biases yet.')).toBeHidden();
  await expect(button(page, 'Save')).toBeDisabled();

  await service.clearRules();
  await service.rule({ path: PROFILE, method: 'GET', delayMs: 1000, times: 1 });
  await button(page, 'Retry').click();
  await field(page, 'Discord').fill('early-bird');
  await button(page, 'Save').click();
  await expect(shown(page, 'Profile updated')).toBeVisible();
  expect(await readProfile(page)).toEqual({ ...before, discord: 'early-bird', displayUsername: 'Minari' });
});

test('a wrong file and a long handle are refused, and the second save sends only what failed', async ({ page }) => {
  await page.goto(EDITOR);
  await field(page, 'Display name').fill('Minari');
  await choosePhoto(page, Buffer.from('a shopping list'));
  await expect(shown(page, /picture|image/i)).toBeVisible();
  await expect(shown(page, /^Something went wrong$/)).toBeVisible();

  await field(page, 'X (Twitter)').fill('far_too_long_for_a_handle');
  await button(page, /^Move down/)
    .first()
    .click();
  await button(page, 'Save').click();
  await expect(shown(page, /twitter.*15/i)).toBeVisible();
  await expect(field(page, 'X (Twitter)')).toHaveValue('far_too_long_for_a_handle');

  const sent: unknown[] = [];
  page.on('request', (request) => {
    if (request.method() !== 'GET' && /profiles|update-user/.test(request.url())) sent.push(request.postDataJSON());
  });
  await field(page, 'X (Twitter)').fill('minari');
  await button(page, 'Save').click();
  await expect(shown(page, 'Profile updated')).toBeVisible();
  expect(sent).toEqual([{ twitter: 'minari' }]);
});
