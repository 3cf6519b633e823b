import type { APIRequestContext, Page, Route } from '@playwright/test';
import { conversationIdOf } from '../service/rest/chat/sampleData';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { requestIdOf } from '../service/rest/trading/sample/requests';
import { userIdOf } from '../service/sampleData/collectors';
import { counterAsIs } from './counterAsIs';
import { expect, signIn, test } from './fixtures';
import { button, shown } from './locators';

declare global {
  interface Window {
    shownNotifications: Notification[];
  }
}

const PREFERENCES = '/api/users/notification-preferences';
const STATUS = '/api/gamification/daily-challenge/status';
const REMINDER = 'Daily Challenge reminder';
const HOUR_MS = 3_600_000;

// A test can't reach the system's tray, so it keeps what the page shows there.
test.beforeEach(async ({ context }) => {
  await context.grantPermissions(['notifications']);
  // Runs before the page's own scripts at every load, so a reload or goto starts with an empty
  // list. Moves within the app keep it.
  await context.addInitScript(() => {
    window.shownNotifications = [];
    // Still creates a real notification, so handlers that the app sets on it work, and a click
    // event sent to the kept object reaches them.
    window.Notification = class extends Notification {
      constructor(title: string, options?: NotificationOptions) {
        super(title, options);
        window.shownNotifications.push(this);
      }
    };
  });
});

const toggle = (page: Page, name: string) => page.getByRole('switch', { name });
const listShown = (page: Page) => page.evaluate(() => window.shownNotifications.map(({ body }) => body));
/**
 * Clicks the newest notification. With none shown, nothing happens and no error is raised.
 */
const tapLast = (page: Page) =>
  page.evaluate(() => window.shownNotifications.at(-1)?.dispatchEvent(new Event('click')));
/**
 * Looks the entry up by the end of its key, whatever stands before it, and gives undefined when
 * there is none.
 */
const readStored = (page: Page, name: string) =>
  page.evaluate((end) => Object.entries<string>(localStorage).find(([key]) => key.endsWith(end))?.[1], name);
const expectReminder = (page: Page, isScheduled: boolean) =>
  expect.poll(async () => Boolean(await readStored(page, 'dailyChallengeReminderNotificationId'))).toBe(isScheduled);

/**
 * The array keeps growing as answers come in, across reloads too. Call it before the page is
 * opened, or the first registration is missed. Tests compare the whole array, so a second
 * registration shows up as a failure.
 */
function watchRegistrations(page: Page) {
  const statuses: number[] = [];
  page.on('response', (answer) => answer.url().endsWith('/users/devices') && statuses.push(answer.status()));
  return statuses;
}

/**
 * Has to start on the settings screen and ends there. It flips the switch rather than setting it,
 * so a second call restores the first state.
 */
async function switchAndSave(page: Page, name: string) {
  await button(page, 'Notifications').click();
  await toggle(page, name).click();
  await button(page, 'Save and quit').click();
  await expect(page).toHaveURL('/settings');
}

/** Opens the settings at eight in the morning, on a day whose challenge ends at midnight. */
async function openInTheMorning(page: Page, playState: string) {
  await page.clock.install({ time: '2024-03-04T08:00+01:00' });
  await signIn(page, 'jun');
  // The real answer is kept and only the play state and the reset time are replaced. 23:00 UTC is
  // midnight at the clock's offset of +01:00.
  const status = await (await page.request.get(STATUS)).json();
  await page.route(`**${STATUS}`, (route) =>
    route.fulfill({ json: { ...status, playState, nextResetAt: '2024-03-04T23:00:00.000Z' } }),
  );
  await page.goto('/settings');
  await expectReminder(page, true);
}

test('preferences survive a reload; a failed save keeps the draft and brings the reminder back', async ({ page }) => {
  await signIn(page, 'jun');
  await page.goto('/settings');
  await expectReminder(page, true);
  await button(page, 'Notifications').click();
  await toggle(page, REMINDER).click();
  await page.getByRole('combobox', { name: 'Frequency' }).click();
  await page.getByRole('option', { name: 'Digest' }).click();

  // Holds the save unanswered, so the state in between can be seen: the reminder is gone before
  // the service has replied, and returns only with the 500.
  const heldSave = Promise.withResolvers<Route>();
  await page.route(`**${PREFERENCES}`, (route) =>
    route.request().method() === 'PUT' ? heldSave.resolve(route) : route.continue(),
  );
  await button(page, 'Save and quit').click();
  await expectReminder(page, false);
  await (await heldSave.promise).fulfill({ status: 500 });
  await expect(page.getByText('Could not save your preferences. Try again.')).toBeVisible();
  await expectReminder(page, true);
  await expect(toggle(page, REMINDER)).not.toBeChecked();

  await page.unrouteAll({ behavior: 'wait' }); // the failed save has the preferences read anew
  await button(page, 'Save and quit').click();
  await expect(page).toHaveURL('/settings');
  // A fresh load shows what the service has stored, not what the form remembers.
  await page.goto('/settings/notifications');
  await expect(page.getByText('Receive catalog summaries every 6 hours.')).toBeVisible();
  await expect(toggle(page, REMINDER)).not.toBeChecked();
  await expectReminder(page, false);
});

for (const [playState, hours] of [
  ['not_started', 2],
  ['completed', 26],
] as const) {
  test(`one reminder comes ${hours} hours after eight when the challenge is ${playState}`, async ({ page }) => {
    await openInTheMorning(page, playState);
    await switchAndSave(page, REMINDER);
    await expectReminder(page, false);
    await switchAndSave(page, REMINDER);
    await expectReminder(page, true);

    // For 2 hours this stops at 1.9, or 9:54, with nothing shown; 0.2 more makes it 10:06. For 26
    // hours the same two times fall on the next day. Switching off and on before must not leave a
    // second reminder, which the list of exactly one proves.
    await page.clock.fastForward((hours - 0.1) * HOUR_MS);
    expect(await listShown(page)).toEqual([]);
    await page.clock.fastForward(0.2 * HOUR_MS);
    expect(await listShown(page)).toEqual(["Play today's challenge before it resets."]);
    await tapLast(page);
    await expect(page).toHaveURL('/daily-challenge');
  });
}

test('the reminder goes with a sign-out, and pushes come again after the next sign-in', async ({
  page,
  request,
  service,
}) => {
  const registrations = watchRegistrations(page);
  await openInTheMorning(page, 'not_started');
  await expect.poll(() => registrations).toEqual([204]);
  await button(page, 'Logout').click();
  await expectReminder(page, false);
  // Takes the clock from eight to eleven, past the hour at which the reminder would have come.
  await page.clock.fastForward(3 * HOUR_MS);
  expect(await listShown(page)).toEqual([]);

  await button(page, 'Skip').click();
  await button(page, /Sign in/).click();
  await page.getByLabel('Email or Username').fill('jun');
  await page.getByLabel('Password', { exact: true }).fill('photocards');
  await button(page, 'Sign in').click();
  await expectReminder(page, true);
  // The second 204 shows that signing in registered the device again. Until then a message might
  // find nowhere to go.
  await expect.poll(() => registrations).toEqual([204, 204]);
  await signInAsMina(request, service.origin);
  await writeToJun(request, 'Welcome back');
  await expect.poll(() => listShown(page)).toContain('Welcome back');
});

for (const way of ['e-mail', 'Google']) {
  test(`an account that is new by ${way} is registered only after its first session`, async ({ page }) => {
    const registrations = watchRegistrations(page);
    await page.goto('/');
    await button(page, 'Skip').click();
    if (way === 'Google') {
      await button(page, 'Continue with Google').click();
      await button(page, 'Continue as new account').click();
    } else {
      await button(page, /with email/i).click();
      await page.getByLabel('Email', { exact: true }).fill('nari@example.test');
      await page.getByLabel('Password', { exact: true }).fill('lanterns at noon');
      await button(page, 'Create account').click();
    }
    await button(page, 'Keep this username').click();
    await button(page, 'Later').click();
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    await expect(page).toHaveURL('/');
    await expectReminder(page, true);
    // Nothing may be registered in the first session. As the list of answers outlives the reload,
    // exactly one 204 afterwards is the only one of both sessions.
    expect(await readStored(page, 'push-token')).toBeUndefined();

    await page.reload();
    await expect.poll(() => registrations).toEqual([204]);
  });
}

test('a message brings a notification that opens its room once, and none while they are off', async ({
  page,
  request,
  service,
}) => {
  const registrations = watchRegistrations(page);
  await signIn(page, 'jun');
  // At ten o'clock it would come among the messages.
  await page.request.put(PREFERENCES, { data: { dailyChallengeReminder: false }, failOnStatusCode: true });
  await page.goto('/settings');
  await expect.poll(() => registrations).toEqual([204]);
  await signInAsMina(request, service.origin);

  await writeToJun(request, 'Look what came today');
  await expect.poll(() => listShown(page)).toEqual(['Look what came today']);
  await tapLast(page);
  await expect(page).toHaveURL(`/chat/${conversationIdOf('jun')}`);
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/settings');
  // The second tap must do nothing. Had it opened the room again, the next step wouldn't find the
  // settings.
  await tapLast(page);

  await switchAndSave(page, 'Enable Notifications');
  await writeToJun(request, 'Are you there?');
  await switchAndSave(page, 'Enable Notifications');
  await writeToJun(request, 'There you are');
  // The message sent while notifications were off is missing. This is checked after the later one
  // has come, so it had time to appear.
  await expect.poll(() => listShown(page)).toEqual(['Look what came today', 'There you are']);
  // Switching off and on again did not register the device anew.
  expect(registrations).toEqual([204]);
});

test('a tapped notification shows its page anew: from under a sheet, and when it is open already', async ({
  page,
  request,
  service,
}) => {
  const path = `/trading/requests/${requestIdOf('pending-countered')}`;
  const registrations = watchRegistrations(page);
  await signIn(page, 'pocapoca');
  await page.goto('/games');
  await expect.poll(() => registrations).toEqual([204]);
  await signInAsMina(request, service.origin);
  // Mina counters the request, which adds a version and notifies the other side. The wait for the
  // count makes sure that the newest notification is the one tapped.
  const tapNews = async (count: number) => {
    await counterAsIs(request, path);
    await expect.poll(() => listShown(page)).toHaveLength(count);
    await tapLast(page);
  };

  await button(page, /Which album/).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await tapNews(1);
  await expect(shown(page, 'Proposal v3')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  // The signed-in collector counters first, because the two take turns: mina made v3, this makes
  // v4, and mina's next one v5. Only hers notify this page, hence a count of 2.
  await counterAsIs(page.request, path);
  await tapNews(2);
  await expect(shown(page, 'Proposal v5')).toBeVisible();
  // One step back reaches the games, so the second tap renewed the open page instead of putting
  // another on top.
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/games');
});

/**
 * This and the next function are defined below the tests that use them, which works because test
 * bodies run only after the whole module has been evaluated.
 */
const signInAsMina = (request: APIRequestContext, origin: string) =>
  request.post('/api/auth/sign-in/username', {
    data: { username: 'mina', password: 'photocards' },
    headers: { Origin: origin },
  });

const writeToJun = (request: APIRequestContext, note: string) =>
  request.post('/api/chat/photocard-messages', {
    data: {
      clientMessageId: crypto.randomUUID(),
      photocardId: specialCardIds.sixPobs,
      recipientId: userIdOf('jun'),
      note,
    },
    failOnStatusCode: true,
  });

test('patch notes wait for a connection, open one at a time, and outlast a failed refresh', async ({
  page,
  context,
  service,
}) => {
  await signIn(page, 'jun');
  await page.goto('/settings');
  await expectReminder(page, true);
  await context.setOffline(true);
  await button(page, 'Patch notes').click();
  await expect(button(page, 'Retry').first()).toBeVisible();
  // Without a connection the list is unknown, not empty, so the text for an empty list must not
  // appear.
  await expect(page.getByText('No patch notes available yet.')).toBeHidden();
  await context.setOffline(false);

  const openNotes = page.getByRole('button', { expanded: true });
  // Comparing with a list of one also proves that no other note is open.
  await expect(openNotes).toHaveText([/^1\.0\.0/]);
  await button(page, /^0\.9\.0/).click();
  await expect(page.getByRole('heading', { name: 'Trading is here' })).toBeVisible();
  await expect(openNotes).toHaveText([/^0\.9\.0/]);
  // Closes the last open note, so that all five can be counted as collapsed after the failed
  // refresh.
  await openNotes.click();

  await service.rule({ path: '/api/patch-notes', status: 404 });
  // The wait begins before the key press, so a quick answer can't be missed.
  await Promise.all([page.waitForResponse('**/patch-notes'), button(page, 'Refresh').press('Enter')]);
  await expect(page.getByRole('button', { name: /^\d\.\d\.\d/, expanded: false })).toHaveCount(5);
});

test('"Rate the app" opens the reviews in the store and starts the cooldown', async ({ page, context }) => {
  // Set on the context, because the store opens in a new tab that a route on this page wouldn't
  // cover.
  await context.route('https://play.google.com/**', (route) => route.fulfill({ body: 'The store' }));
  await signIn(page, 'jun');
  await page.goto('/settings');
  const row = button(page, 'Rate the app');
  await row.waitFor();
  const [store] = await Promise.all([context.waitForEvent('page'), row.click()]);
  await expect(store).toHaveURL(/details\?id=com\.vellumtrove\.app&showAllReviews=true$/);
  await expect.poll(() => readStored(page, 'app-rating-storage')).toMatch(/"lastAttemptAt":\d+/);
});
