/*
 * Follows a newcomer from the tour through sign-up, the username step and the artist choice to the
 * home tab, and checks that old accounts are led past the first steps. openEntry has to come
 * before registerByEmail on a first visit, as the tour covers the entry screen. Once signed in,
 * getStans asks the service what was really saved, apart from what the screen claims. Some tests
 * disturb a single step with a lost answer, a failed read or a lost connection.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';
import { takeSeenTexts, watchTexts } from './seenTexts';
import { setVisibility } from './visibility';

/**
 * Without exact, a label that merely contains the word would match too, as "Email or Username"
 * does.
 */
const username = (page: Page) => page.getByLabel('Username', { exact: true });

/** Opens the app for the first time and gets past the intro tour. */
async function openEntry(page: Page) {
  await page.goto('/');
  await page.getByRole('button', { name: 'Skip' }).click();
}

/**
 * Needs the entry screen to be open, and returns right after the last press. Callers have to wait
 * for the outcome themselves, be it the username field or an alert.
 */
async function registerByEmail(page: Page, email: string) {
  await page.getByRole('button', { name: 'Create account with email' }).click();
  await page.getByLabel('Email', { exact: true }).fill(email);
  await page.getByLabel('Password', { exact: true }).fill('lanterns at noon');
  await page.getByRole('button', { name: 'Create account', exact: true }).click();
}

/**
 * page.request shares its cookies with the page, so this reads for whoever is signed in there. The
 * session gives the user id, and the profile of that id gives the artist ids in the order of the
 * answer. With nobody signed in there is no id to read, so call it only after a sign-in.
 */
async function getStans(page: Page) {
  const session = (await (await page.request.get('/api/auth/get-session')).json()) as { user: { id: string } };
  const answer = await page.request.get(`/api/profiles/${session.user.id}`);
  const { stans } = (await answer.json()) as { stans: { artistId: string }[] };
  return stans.map(({ artistId }) => artistId);
}

test('a new collector registers by e-mail, takes a name of her own and chooses artists', async ({ page }) => {
  await openEntry(page);
  await registerByEmail(page, 'Nari@example.test');

  await expect(username(page)).toHaveValue(/^collector-[a-z0-9_-]{12}$/);
  await username(page).fill('Mina');
  await expect(page.getByText('That username is already taken.')).toBeVisible();
  // The field rewrites what is typed: "Nari Moon" turns into "nari_moon", in lower case and with
  // the blank as an underscore.
  await username(page).fill('Nari Moon');
  await expect(username(page)).toHaveValue('nari_moon');
  await expect(page.getByText('Username available')).toBeVisible();
  await page.getByRole('button', { name: 'Save and continue' }).click();

  const artists = page.getByRole('checkbox');
  // The label sets the number chosen against the minimum of one, so (0/1) is disabled while (2/1)
  // below can be pressed.
  await expect(page.getByRole('button', { name: 'Continue (0/1)' })).toBeDisabled();
  await artists.nth(2).click();
  await artists.nth(0).click();
  await expect(artists.nth(0)).toBeChecked();
  await page.getByRole('button', { name: 'Continue (2/1)' }).click();

  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await expect(page).toHaveURL('/');
  expect(await getStans(page)).toHaveLength(2);
  await page.goto('/settings');
  await expect(page.getByText('@nari_moon')).toBeVisible();
});

test('a new collector keeps the given name, and an address is taken only once', async ({ page, service }) => {
  await openEntry(page);
  // The browser repeats the sign-up by itself.
  await service.rule({ path: '/api/auth/sign-up/email', drop: 'after', times: 1 });
  // The service carries out the first request but its answer is lost, so the repeat meets an
  // address that is already registered. The username step has to appear all the same, not the
  // refusal.
  await registerByEmail(page, 'nari@example.test');
  await expect(username(page)).toBeVisible();
  // The address follows the page.
  await expect(page).toHaveURL('/username-setup?newAccount=true');
  // After a reload only the address and the session can bring the step back, nothing held in the
  // page's memory.
  await page.reload();
  await page.getByRole('button', { name: 'Keep this username' }).click();
  await page.getByRole('button', { name: 'Later' }).click();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await expect(page).toHaveURL('/');

  await page.goto('/settings');
  await page.getByRole('button', { name: 'Logout' }).click();
  // No openEntry here: the tour was seen in this browser, so there is no Skip to press.
  await registerByEmail(page, 'nari@example.test');
  await expect(page.getByRole('alert')).toHaveText('An account already uses this email. Try signing in instead.');
});

test('a sign-up whose session cannot be read tells to sign in', async ({ page, service }) => {
  await openEntry(page);
  // Set after openEntry, so that the entry screen loads undisturbed. Without times the rule also
  // holds for repeated reads.
  await service.rule({ path: '/api/auth/get-session', status: 500 });
  await registerByEmail(page, 'nari@example.test');
  await expect(page.getByRole('alert')).toHaveText('An account already uses this email. Try signing in instead.');
});

for (const provider of ['Google', 'Apple']) {
  test(`a new ${provider} account passes through the same steps`, async ({ page }) => {
    await openEntry(page);
    await page.getByRole('button', { name: `Continue with ${provider}` }).click();
    await page.getByRole('button', { name: 'Continue as new account' }).click();

    await username(page).fill('nari-moon');
    await page.getByRole('button', { name: 'Save and continue' }).click();
    await page.getByRole('checkbox').first().click();
    await page.getByRole('button', { name: 'Continue (1/1)' }).click();
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  });
}

test.describe('on a German device', () => {
  test.use({ locale: 'de-DE' });

  test('everything is German, up to the first tab and after it', async ({ page }) => {
    // Has to start before the first navigation, or texts that show only briefly at the start would
    // be missed.
    await watchTexts(page);
    await page.goto('/');
    await page.getByRole('button', { name: 'Überspringen' }).click();
    await page.getByRole('button', { name: 'Konto mit E-Mail erstellen' }).click();
    await page.getByLabel('E-Mail', { exact: true }).fill('nari@example.test');
    await page.getByLabel('Passwort', { exact: true }).fill('laternen am mittag');
    await page.getByRole('button', { name: 'Konto erstellen' }).click();
    await page.getByRole('button', { name: 'Diesen Namen behalten' }).click();
    await page.getByRole('checkbox').first().click();
    await page.getByRole('button', { name: /1\/1/ }).click();
    await expect(page.getByRole('tab', { name: 'Bibliothek' })).toBeVisible();
    await expect(page).toHaveURL('/');

    // "Keep the Change" is an album of the chosen artist, which the home page may have loaded by now.
    const english = /\b((?<!Keep )the|your|with|account|username|choose|create|continue)\b/i;
    // The lookbehind spares "the" only directly after "Keep ": "Keep the Change" passes, while "in
    // the binder" is caught.
    expect(await takeSeenTexts(page)).not.toMatch(english);
    // The second start already has a session and goes straight to the tabs, so it can show other
    // texts than the first.
    await page.reload();
    await expect(page.getByRole('tab', { name: 'Bibliothek' })).toBeVisible();
    // What the splash still covers doesn't count: the German texts arrive behind it.
    const texts = await page.evaluate(() => window.seenTexts.filter((text) => !text.startsWith('[splash]')));
    // The line break keeps the last word of one text from fusing with the first of the next, which
    // would hide both from the word boundaries in the pattern.
    expect(texts.join('\n')).not.toMatch(english);
  });
});

test('the artist selection of an old account begins with its favourites, and adds to them', async ({
  page,
  service,
}) => {
  // Installed before the page loads, so that its timers and dates follow the clock that is moved
  // ahead below.
  await page.clock.install();
  await signIn(page, 'jun');
  const before = await getStans(page);
  // With no favourites at the start, the counts below could not show that they were taken over.
  expect(before.length).toBeGreaterThan(0);

  // Set only after getStans, which asks for the same path and could use up the single refusal. The
  // first read of the screen then fails and Retry gets through.
  await service.rule({ path: '/api/profiles/*', status: 403, times: 1 });
  await page.goto('/artist-selection');
  await expect(page.getByRole('button', { name: /^Continue/ })).toBeDisabled();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('button', { name: `Continue (${before.length}/1)` })).toBeEnabled();

  // Meanwhile, another one is chosen on another device.
  await setVisibility(page, 'hidden');
  const { data: artists } = (await (await page.request.get('/api/artists')).json()) as { data: { id: string }[] };
  // Appends one artist that is not a favourite yet. If before holds two ids, chosen holds three:
  // the button has to read (3/1) on return, and (4/1) after one more choice.
  const chosen = [...before, artists.find(({ id }) => !before.includes(id))!.id];
  await page.request.post('/api/profiles/stans', { data: { artistIds: chosen }, failOnStatusCode: true });
  // Ten minutes away make what the page read earlier old, so that its return is a reason to read
  // again.
  await page.clock.fastForward('10:00');
  await setVisibility(page, 'visible');
  await expect(page.getByRole('button', { name: `Continue (${chosen.length}/1)` })).toBeVisible();

  await page.getByRole('checkbox', { checked: false }).first().click();
  await page.getByRole('button', { name: `Continue (${chosen.length + 1}/1)` }).click();
  await expect(page).toHaveURL('/');
  // The last id belongs to the artist just clicked, which the test does not know, so it is cut
  // off. The others have to be there in their former order, the one from the other device
  // included.
  expect((await getStans(page)).slice(0, -1)).toEqual(chosen);
});

test('the artist selection says when it waits for a connection, and goes on by itself', async ({ page, context }) => {
  await openEntry(page);
  await registerByEmail(page, 'nari@example.test');
  await expect(username(page)).toBeVisible();
  await context.setOffline(true);
  await page.getByRole('button', { name: 'Keep this username' }).click();
  // A hidden copy of the text would make the locator match twice, which toBeVisible refuses.
  await expect(page.getByText('You are offline').filter({ visible: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();

  await context.setOffline(false);
  // Retry is on the screen but is not pressed: the return of the connection alone has to bring the
  // artists.
  await expect(page.getByRole('checkbox').first()).toBeVisible();
});

test('an old account goes home, also after a return for a new one that brought no session', async ({ page }) => {
  // The address claims a new account although nobody is signed in. That claim must not lead mina
  // to the username step after her sign-in.
  await page.goto('/username-setup?newAccount=true');
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('button', { name: /Sign in$/ }).click();
  await page.getByLabel('Email or Username').fill('mina');
  await page.getByLabel('Password', { exact: true }).fill('photocards');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await expect(page).toHaveURL('/');
});

test('only a new account comes to the username set-up', async ({ page }) => {
  await signIn(page, 'mina');
  // Visited twice, since the second load starts from what the first one left in the browser.
  for (const visit of ['first', 'second']) {
    await page.goto(`/username-setup?visit=${visit}`);
    await expect(page).toHaveURL('/');
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  }
});
