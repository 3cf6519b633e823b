/*
 * Checks what a collector can change about an account: username, password, sessions on several
 * devices, and the reset of the library. The tests press what is on screen and, where the screen
 * alone proves too little, ask the service through `page.request`, which sends the cookies of that
 * page. `service.rule` makes a path fail, either for a number of times or until `clearRules`, so
 * that a failure and the retry after it fit into one test. Data that a test needs is made before
 * the screen that shows it is opened.
 */
import type { Browser, Page } from '@playwright/test';
import { skipBackgroundWaits } from '../scripts/lib/background-waits.mjs';
import { readCopyTime } from '../scripts/lib/offline-copy.mjs';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { userIdOf } from '../service/sampleData/collectors';
import { createBinder, readBinders } from './binders';
import { expect, prepareContext, signIn, test } from './fixtures';
import { button, tiles } from './locators';

/**
 * Screens that were left can stay in the page, so hidden matches are dropped before the first is
 * taken. A string matches any part of a text, in any case.
 */
const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();
const resetButton = (page: Page) => button(page, 'Reset collection and binders');
/**
 * Asks the service and not the screen: the session request answers null once the page's cookies no
 * longer stand for a session.
 */
const isSignedIn = async (page: Page) => (await (await page.request.get('/api/auth/get-session')).json()) !== null;

async function openOtherDevice(browser: Browser, username: string, userAgent?: string): Promise<Page> {
  // A page made by the browser itself gets a context of its own, with its own cookies, and so
  // counts as another device. Closing the page closes that context too. Without a `userAgent` the
  // browser's default is used.
  const page = await browser.newPage({ userAgent });
  await prepareContext(page.context());
  await signIn(page, username);
  return page;
}

async function fillPasswords(page: Page, current: string, next: string, confirmation = next) {
  await page.getByLabel('Current password').fill(current);
  // Has to be exact, since the label "Confirm new password" contains the same words and would
  // match as well.
  await page.getByLabel('New password', { exact: true }).fill(next);
  await page.getByLabel('Confirm new password').fill(confirmation);
}

test('a new username and a new password sign in', async ({ page, service }) => {
  await signIn(page, 'jun');
  await page.goto('/settings/account');
  await button(page, /@jun/).click();
  const username = page.getByRole('textbox', { name: 'Username' });
  await expect(button(page, 'Save username')).toBeHidden();
  // The capital matters: the name counts as taken although the other collector is called "mina".
  await username.fill('Mina');
  await expect(shown(page, 'Username already taken')).toBeVisible();
  await expect(button(page, 'Save username')).toBeDisabled();
  // Fails a single check, which the next name uses up, so that Retry meets a working service. "Jun
  // Park" is then saved as "jun_park", as the button on the account page shows.
  await service.rule({ path: '/api/auth/is-username-available', status: 500, times: 1 });
  await username.fill('Jun Park');
  await button(page, 'Retry').click();
  await button(page, 'Save username').click();
  await expect(shown(page, 'This is already your username')).toBeVisible();
  await page.goBack();
  await expect(button(page, /@jun_park/)).toBeVisible();

  await button(page, /^Password/).click();
  await fillPasswords(page, 'photocards', 'Lantern77', 'Lantern78');
  await expect(shown(page, 'Passwords do not match')).toBeVisible();
  await expect(button(page, 'Update password')).toBeDisabled();
  // Both new entries agree here, so the form can be sent, and it is the service that refuses the
  // current password.
  await fillPasswords(page, 'a guess', 'Lantern77');
  await button(page, 'Update password').click();
  await expect(shown(page, 'Invalid password')).toBeVisible();
  // Only this field is filled again. The update succeeds only if the new password and its
  // confirmation outlived the refusal.
  await page.getByLabel('Current password').fill('photocards');
  await button(page, 'Update password').click();
  await expect(shown(page, 'Password updated')).toBeVisible();
  await expect(page.getByLabel('Current password')).toHaveValue('');

  // Proves that both changes reached the service: the new name and the new password are used
  // together.
  await signIn(page, 'jun_park', 'Lantern77');
});

test('a Google account has no password to change', async ({ page }) => {
  await page.goto('/login');
  await button(page, /Continue with Google/).click();
  await button(page, /Continue as new account/).click();
  await expect(page).toHaveURL('/username-setup?newAccount=true');

  await page.goto('/settings/account');
  await expect(button(page, /only available for email/)).toBeDisabled();
  // The address is opened directly too, because the disabled button alone wouldn't keep anyone
  // from the form.
  await page.goto('/settings/account/password');
  await expect(shown(page, /only available for email/)).toBeVisible();
  await expect(page.getByLabel('Current password')).toBeDisabled();
});

test('a failed password check claims nothing, and can be repeated', async ({ page, service }) => {
  await signIn(page, 'jun');
  // Without `times` the rule holds until it is cleared, so requests that the app repeats by itself
  // fail as well.
  await service.rule({ path: '/api/auth/has-credential', status: 500 });
  await page.goto('/settings/account');
  await button(page, /^Password.*Update your password/).click();
  await expect(shown(page, 'Something went wrong. Please try again.')).toBeVisible();
  // A check that failed must not be taken for the answer that the account has no password.
  await expect(page.getByText(/only available for email/)).toHaveCount(0);

  await service.clearRules();
  await button(page, 'Retry').click();
  await expect(page.getByLabel('Current password')).toBeEnabled();
});

test('revoking one, the other or all sessions signs out the right devices', async ({ page, browser, service }) => {
  const phone = await openOtherDevice(browser, 'jun', 'Mozilla/5.0 (Linux; Android 15) Chrome/140.0 Mobile');
  const laptop = await openOtherDevice(browser, 'jun', 'Mozilla/5.0 (Windows NT 10.0) Chrome/140.0 Edg/140.0');
  const whoIsIn = () => Promise.all([page, phone, laptop].map(isSignedIn));
  await signIn(page, 'jun');
  await page.goto('/settings/sessions');
  // There are three sessions but two buttons, since the current one has none. "Revoke other
  // sessions" and "Revoke all sessions" don't fit the pattern either, as another word follows
  // "Revoke".
  await expect(button(page, /^Revoke session/)).toHaveCount(2);

  await service.rule({ path: '/api/auth/revoke-session', status: 500, times: 1 });
  await button(page, 'Revoke session, Chrome · Android').click();
  await expect(shown(page, 'Failed to revoke session')).toBeVisible();
  await button(page, 'Revoke session, Chrome · Android').click();
  await expect(button(page, /^Revoke session/)).toHaveCount(1);
  // The order is page, phone, laptop: only the phone is out.
  expect(await whoIsIn()).toEqual([true, false, true]);

  // The laptop has to have the app open while its session is still good. Only then does the step
  // further down show how a running app takes the loss of its session.
  await laptop.goto('/');
  await expect(laptop.getByRole('tab', { name: 'Library' })).toBeVisible();
  await button(page, 'Revoke other sessions').click();
  await expect(button(page, /^Revoke session/)).toHaveCount(0);
  await expect(shown(page, 'Current session')).toBeVisible();
  expect(await whoIsIn()).toEqual([true, false, false]);
  // Whatever it was still loading may have led it away already.
  await laptop.evaluate(() => document.querySelector<HTMLElement>('[role=tab][href="/library"]')?.click());
  await expect(laptop).toHaveURL('/auth-entry');

  // Gives "all" another session to end. Without it the phone would be signed out already, and its
  // `false` below would prove nothing.
  await signIn(phone, 'jun');
  await button(page, 'Revoke all sessions').click();
  await expect(page).toHaveURL('/auth-entry');
  expect(await whoIsIn()).toEqual([false, false, false]);
  await Promise.all([phone.close(), laptop.close()]);
});

test('a failed list can be loaded again, and a revoked session ends whether or not it can be read', async ({
  page,
  service,
}) => {
  await signIn(page, 'jun');
  await service.rule({ path: '/api/auth/list-sessions', status: 429, times: 1 });
  await page.goto('/settings/sessions');
  await expect(shown(page, 'Failed to load sessions')).toBeVisible();
  await button(page, 'Retry').click();
  await expect(shown(page, '127.0.0.1')).toBeVisible();

  // From here on the app can't learn from the service whether its session still exists. It has to
  // leave for the entry page on the strength of the revocation alone.
  await service.rule({ path: '/api/auth/get-session', status: 503 });
  await button(page, 'Revoke all sessions').click();
  await expect(page).toHaveURL('/auth-entry');
  await expect(page.getByText('Failed to revoke session')).toBeHidden();
});

test.describe('the library reset', () => {
  const COLLECTION = `/profiles/${userIdOf('jun')}/collection`;
  const EMPTY = 'No photocards found.';

  test.beforeEach(({ page }) => signIn(page, 'jun'));

  test('empties this device, with or without a connection', async ({ page, context }) => {
    test.slow();
    await skipBackgroundWaits(context);
    // One card is enough, and the offline copy takes only ten pictures a second.
    const photocardId = specialCardIds.sixPobs;
    // Clears the sample collection through the service, then adds one card, one binder and a goal
    // made of that card. This is what gives the exact "1 / 1 owned" below.
    await page.request.delete('/api/users/library');
    await page.request.post('/api/user-photocards/quantity', { data: { photocardId, status: 'have', quantity: 1 } });
    const binder = await createBinder(page);
    await page.request.post('/api/collection-goals', { data: { name: 'Just one', photocardIds: [photocardId] } });

    await page.goto('/library');
    await expect(shown(page, binder.name)).toBeVisible();
    await expect(shown(page, '1 / 1 owned')).toBeVisible();
    // The reset has to meet a finished offline copy. Otherwise the look without a connection,
    // further down, couldn't tell a copy that was emptied from one that never held anything.
    await expect.poll(() => readCopyTime(page, userIdOf('jun')), { timeout: 30_000 }).toBeGreaterThan(0);
    await button(page, /^Open.* profile$/).click();
    await button(page, 'Open settings').click();
    await button(page, /@jun/).click();
    await resetButton(page).click();
    await button(page, 'Reset').click();
    await expect(page).toHaveURL(COLLECTION);
    await expect(shown(page, EMPTY)).toBeVisible();

    // Three steps back lead to the library, which showed "1 / 1 owned" before the reset. The goal
    // is still there and now counts 0 of 1, while the binder is gone.
    for (let step = 0; step < 3; step++) await page.goBack();
    await expect(shown(page, '0 / 1 owned')).toBeVisible();
    await expect(shown(page, 'Start your collection')).toBeVisible();
    // Now only what the device holds can be shown, so the binder's name would turn up here if the
    // copy had kept it.
    await context.setOffline(true);
    await expect(shown(page, /^No binders.*offline|^Library.*offline/i)).toBeVisible();
    await expect(page.getByText(binder.name)).toHaveCount(0);
    await context.setOffline(false);

    await page.goto(COLLECTION);
    await expect(shown(page, EMPTY)).toBeVisible();
  });

  test('made elsewhere empties a device that holds the cards', async ({ page }) => {
    await page.goto(COLLECTION);
    // The cards must have been on screen first, or the device would hold nothing that the reload
    // could wrongly show again.
    await expect(tiles(page).first()).toBeVisible();
    // Sent past the app, which isn't told of it. `failOnStatusCode` stops the test here if the
    // service refuses.
    await page.request.delete('/api/users/library', { failOnStatusCode: true });
    await page.reload();
    await expect(shown(page, EMPTY)).toBeVisible();
  });

  test('changes nothing when cancelled, refused or offline', async ({ page, context, service }) => {
    await createBinder(page);
    await page.goto('/settings/account');
    await resetButton(page).click();
    await button(page, 'Cancel').click();

    await service.rule({ path: '/api/users/library', status: 500, times: 1 });
    await resetButton(page).click();
    await button(page, 'Reset').click();
    await expect(shown(page, 'Could not reset library')).toBeVisible();

    await context.setOffline(true);
    const refusal = shown(page, 'Reconnect to reset your collection and binders.');
    // The app believes it after a second, and nothing on this page shows when: until then it still asks.
    await expect(async () => {
      // Each round presses the button and waits for whichever comes, the refusal or the dialog. A
      // dialog is cancelled so that the next round can press again, and the last expectation fails
      // the round until the refusal is seen.
      await resetButton(page).click();
      await refusal.or(button(page, 'Cancel')).first().waitFor();
      if (!(await refusal.isVisible())) await button(page, 'Cancel').click();
      expect(await refusal.isVisible()).toBe(true);
    }).toPass();
    await context.setOffline(false);

    // Read from the service: the binder made at the start has outlived the cancelled, the refused
    // and the offline attempt.
    expect(await readBinders(page)).toHaveLength(1);
    await page.goto(COLLECTION);
    await expect(tiles(page).first()).toBeVisible();
  });
});
