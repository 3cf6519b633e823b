/*
 * Drives the login form and the way round it through a reset password. submitLogin fills in and
 * presses but waits for no outcome, so that a test can look at what follows: an alert, the focus,
 * a busy button or the tabs. Failures are made with rules of the service, a held request, a
 * browser taken offline or an outdated address.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test } from './fixtures';

/**
 * The default password is the one that mina starts with, so a call without a password fails only
 * through what the test has set up.
 */
async function submitLogin(page: Page, identifier: string, password = 'photocards') {
  await page.getByLabel('Email or Username').fill(identifier);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
}

// A leading @ and blanks around the address must not keep a collector out.
for (const identifier of ['@mina', ' mina@vellumtrove.test ']) {
  test(`a collector signs in as "${identifier}"`, async ({ page }) => {
    await page.goto('/login');
    await page.getByLabel('Email or Username').fill(identifier);
    await page.keyboard.press('Enter');
    // Typed into whatever has the focus, so this works only if Enter in the first field has moved
    // on to the password.
    await page.keyboard.type('photocards');
    await page.keyboard.press('Enter');
    await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
  });
}

test('each reason for a refusal has its own text, and the form keeps what was typed', async ({ page, service }) => {
  const message = page.getByRole('alert');
  await page.goto('/login');
  await submitLogin(page, 'mina', 'photocarts');
  await expect(message).toHaveText("We couldn't log you in. Check your credentials and try again.");
  await expect(page.getByLabel('Password', { exact: true })).toBeFocused();

  await service.rule({ path: '/api/auth/sign-in/username', status: 429 });
  await submitLogin(page, 'mina');
  await expect(message).toHaveText('Too many attempts. Try again in a few minutes.');

  // The rule with 429 still stands, but offline the request does not get that far, so another text
  // is due.
  await page.context().setOffline(true);
  await submitLogin(page, 'mina');
  await expect(message).toHaveText('Connection impossible. Check your internet connection and try again.');
  await expect(page.getByLabel('Email or Username')).toHaveValue('mina');

  await service.clearRules();
  await page.context().setOffline(false);
  // Nothing is filled in again: the press succeeds only if both fields kept their values through
  // the refusals.
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
});

test('the form stays busy until the session is there, and says so when there is none', async ({ page }) => {
  const submit = page.getByRole('button', { name: 'Sign in', exact: true });
  await page.goto('/login');
  await expect(submit).toBeVisible();
  // The route handler passes the request to the test and leaves it open until fulfill is called.
  // It is set up once the form is visible, so that reads made before that are not held. A promise
  // resolves once, so only the first held request can be answered here.
  const heldSession = Promise.withResolvers<Route>();
  await page.route('**/api/auth/get-session', heldSession.resolve);
  await submitLogin(page, 'mina');
  const session = await heldSession.promise;
  // A form that freed itself as soon as the sign-in was answered, without waiting for the session,
  // would show it by now.
  await page.waitForTimeout(300);
  await expect(submit).toBeDisabled();
  await session.fulfill({ status: 500 });
  await expect(page.getByRole('alert')).toHaveText("We couldn't log you in. Try again later.");
});

test('a provider that cannot be reached leaves the focus on its button', async ({ page, service }) => {
  const google = page.getByRole('button', { name: 'Continue with Google' });
  // The delay keeps the button waiting for a while. If it is disabled meanwhile it can lose the
  // focus, which then has to be given back.
  await service.rule({ path: '/api/auth/sign-in/social', status: 500, delayMs: 300 });
  await page.goto('/login');
  await google.press('Enter');
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(google).toBeFocused();
});

test('a return from Google that has lapsed says so', async ({ page }) => {
  // No sign-in was started in this browser, so the code and state belong to nothing that could be
  // completed.
  await page.goto('/api/auth/callback/google?code=old&state=old');
  await expect(page.getByRole('alert')).toHaveText("We couldn't log you in. Try again later.");
});

test('a forgotten password is replaced through the mailed link', async ({ page, service }) => {
  await page.goto('/login');
  await page.getByRole('button', { name: 'Forgot password?' }).click();
  // A username does for signing in but not here, where an address is needed. The next attempt has
  // blanks around it, which are accepted.
  await page.getByLabel('Email', { exact: true }).fill('mina');
  await page.getByRole('button', { name: 'Send reset link' }).click();
  await expect(page.getByRole('alert')).toHaveText('Enter a valid email address.');
  await page.getByLabel('Email', { exact: true }).fill(' mina@vellumtrove.test ');
  await page.getByRole('button', { name: 'Send reset link' }).click();
  await expect(page.getByText('If an account exists with this email')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL('/login');

  // The first mail in the outbox is taken as the one with the link, which is opened twice: now,
  // and after it has been used.
  const [mail] = await service.outbox();
  await page.goto(mail?.webUrl ?? '');
  const message = page.getByRole('alert');
  const submit = page.getByRole('button', { name: 'Reset password' });
  // The repetition follows the password unless given, so only the call that tests a mismatch
  // passes both.
  const fill = async (password: string, repetition = password) => {
    await page.getByLabel('New password', { exact: true }).fill(password);
    await page.getByLabel('Confirm new password').fill(repetition);
    await submit.click();
  };
  await fill('paper lanterns', 'paper lantern');
  await expect(message).toHaveText('Passwords do not match');
  // Five characters, entered alike in both fields, so that only the length can be at fault.
  await fill('short');
  await expect(message).toHaveText('Use at least 8 characters. A longer passphrase is stronger.');
  await fill('paper lanterns');
  await expect(page).toHaveURL('/login');
  await submitLogin(page, 'mina', 'paper lanterns');
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();

  await page.goto('/settings');
  await page.getByRole('button', { name: 'Logout' }).click();
  await expect(page).toHaveURL('/auth-entry');
  await page.goto(mail?.webUrl ?? '');
  // The link still opens the form after its use; the refusal comes with the submit.
  await fill('a second time');
  await expect(message).toHaveText('Invalid or missing reset token');
  await page.getByRole('button', { name: 'Send reset link' }).click();
  await expect(page).toHaveURL('/forgot-password');
});
