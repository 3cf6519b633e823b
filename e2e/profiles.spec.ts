import type { Page, Request } from '@playwright/test';
import { DatabaseSync } from 'node:sqlite';
import sharp from 'sharp';
import { conversationIdOf } from '../service/rest/chat/sampleData';
import { popularCardId } from '../service/rest/collection/sample/popularCard';
import { userIdOf } from '../service/sampleData/collectors';
import { expect, signIn, test } from './fixtures';
import { shown } from './locators';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const tab = (page: Page, name: string | RegExp) =>
  page.getByRole('tab', { name, exact: true }).filter({ visible: true });
const collectors = (page: Page) => button(page, /@/);

const readStats = async (page: Page, username: string) =>
  (await page.request.get(`/api/profiles/${username}/stats`)).json();

async function scrollToEnd(page: Page) {
  await collectors(page).first().hover();
  await page.mouse.wheel(0, 5000);
}

async function decodeQr(file: string): Promise<string> {
  const cv = await (await import('@opencvjs/web')).loadOpenCV();
  const { data, info } = await sharp(file).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  const picture = cv.matFromArray(info.height, info.width, cv.CV_8UC4, data);
  // The package's types lack the detector.
  const { QRCodeDetector } = cv as unknown as {
    QRCodeDetector: new () => { detectAndDecode(picture: unknown): string };
  };
  return new QRCodeDetector().detectAndDecode(picture);
}

for (const [by, key] of [
  ['id', userIdOf('mina')],
  ['username', 'Mina'],
]) {
  test(`the own profile by ${by} shows counts, favourites, binders and badges`, async ({ page }) => {
    await signIn(page, 'mina');
    const stats = await readStats(page, 'mina');
    await page.goto(`/profiles/${key}`);

    for (const name of [
      'Edit Profile',
      `${stats.followers} Followers`,
      `${stats.collection.want} Want`,
      'Nari',
      /Top loaders/,
    ]) {
      await expect(button(page, name)).toBeVisible();
    }
    await expect(button(page, /^(Follow|Message|Report)$/)).toHaveCount(0);

    await tab(page, 'Achievements').click();
    await expect(button(page, 'Nari')).toBeHidden();
    await expect(button(page, /badge, locked$/).first()).toBeVisible();
    await button(page, /^The Archivist, collection badge, tier/).click();
    await expect(page.getByRole('dialog', { name: 'The Archivist' })).toContainText(/Unlocked on .*Rookie/);
  });
}

test('the QR picture decodes as the link that is shared', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn(page, 'jun');
  await page.goto('/profiles/jun');
  await button(page, 'Show my QR code').click();

  const [download] = await Promise.all([page.waitForEvent('download'), button(page, 'Share image').click()]);
  const file = await download.path();
  expect(await sharp(file).metadata()).toMatchObject({ format: 'png', width: 960, height: 1200 });
  expect(await decodeQr(file)).toBe('https://vellumtrove.test/profiles/jun');

  await button(page, 'Share link').click();
  await expect
    .poll(() => page.evaluate(() => navigator.clipboard.readText()))
    .toBe('https://vellumtrove.test/profiles/jun');
});

test('following shows in the counts, and unfollowing asks first', async ({ page }) => {
  await signIn(page, 'jun');
  await page.request.delete('/api/profiles/linus/follow');
  const { followers } = await readStats(page, 'linus');
  await page.goto('/profiles/linus');

  await button(page, 'Follow').dblclick();
  await expect(button(page, `${followers + 1} Followers`)).toBeVisible();
  await button(page, 'Notifications').click();
  await expect(button(page, 'Notifications')).toHaveAttribute('aria-pressed', 'true');

  await button(page, 'Following').click();
  await expect(shown(page, 'Are you sure you want to unfollow @linus?')).toBeVisible();
  await button(page, 'Cancel').click();
  expect((await readStats(page, 'linus')).followers).toBe(followers + 1);

  await button(page, 'Following').click();
  await button(page, 'Unfollow').click();
  await expect(button(page, `${followers} Followers`)).toBeVisible();
  await expect(button(page, 'Follow')).toBeEnabled();
  await expect(button(page, 'Notifications')).toBeHidden();
});

test('a follow shows also when its answer was lost', async ({ page, service }) => {
  await signIn(page, 'jun');
  await page.request.delete('/api/profiles/linus/follow');
  await page.goto('/profiles/linus');
  await service.rule({ path: '/api/profiles/*/follow', drop: 'after' });
  await button(page, 'Follow').click();
  await expect(button(page, 'Following')).toBeEnabled();
});

test('another profile offers Message and Report, and a trade only to an eligible mutual follow', async ({ page }) => {
  await signIn(page, 'mina');
  // Mutual, but he doesn't trade.
  await Promise.all([page.waitForResponse('/api/trading/matches/*/eligibility'), page.goto('/profiles/jun')]);
  await button(page, 'Report').click();
  await expect(page.getByRole('dialog')).toContainText('Submit report');
  await expect(button(page, 'Trading request')).toBeHidden();

  await page.goto('/profiles/holo_hana');
  await button(page, 'Trading request').click();
  await expect(page).toHaveURL(new RegExp(`candidateId=${userIdOf('holo_hana')}.*source=mutual_follow`));

  // Message doesn't wait for the conversations, and opens a new room without them.
  let inboxReads: Request[] = [];
  page.on('domcontentloaded', () => (inboxReads = []));
  page.on('request', (request) => request.url().endsWith('/api/chat/conversations') && inboxReads.push(request));
  for (const [username, room] of [
    ['annika', `/chat/${conversationIdOf('annika')}`],
    // Their only room is read-only.
    ['camille', `/chat/new?targetUserId=${userIdOf('camille')}&username=Camille`],
  ] as const) {
    await page.goto(`/profiles/${username}`);
    await expect(button(page, /^\d+ Followers$/)).toBeVisible();
    await expect.poll(() => inboxReads.length).toBeGreaterThan(0);
    for (const read of inboxReads) await (await read.response())?.finished();
    await button(page, 'Message').click();
    await expect(page).toHaveURL(room);
  }
});

test("from a card's counts to its collectors, a profile and its followers", async ({ page }) => {
  await signIn(page, 'jun');
  const counts = await (await page.request.get(`/api/user-photocards/${popularCardId}/community-stats`)).json();
  await page.goto(`/photocards/${popularCardId}`);
  await button(page, `${counts.have} Have`).click();

  for (const [status, name] of [
    ['want', 'Want'],
    ['getting', 'Getting'],
    ['trading', 'For trade'],
    ['have', 'Have'],
  ] as const) {
    await tab(page, name).click();
    await expect(page).toHaveURL(`/photocards/${popularCardId}/community/${status}`);
    await expect(page.getByTestId('collector-count')).toHaveText(String(counts[status]));
  }

  const secondPage = await page.request.get(`/api/user-photocards/${popularCardId}/community/have?page=1&pageSize=20`);
  const [collector] = (await secondPage.json()).data;
  const row = button(page, new RegExp(`@${collector.username}$`));
  await scrollToEnd(page);
  await row.click();
  await expect(page).toHaveURL(`/profiles/${collector.id}`);

  const stats = await readStats(page, collector.id);
  await button(page, `${stats.followers} Followers`).click();
  await expect(tab(page, `Followers (${stats.followers})`)).toHaveAttribute('aria-selected', 'true');
  await tab(page, 'Following').click();
  await expect(tab(page, `Following (${stats.following})`)).toBeVisible();
  await expect(collectors(page).first()).toBeVisible();
});

test('a failed page of followers keeps those loaded, and Retry goes on', async ({ page, service }) => {
  await signIn(page, 'jun');
  const [next] = (await (await page.request.get('/api/profiles/mina/followers?page=1&pageSize=20')).json()).data;
  await service.rule({ path: '/api/profiles/*/followers', status: 403, times: 1 });
  await page.goto('/profiles/mina/follows?initialTab=nobody');
  await expect(shown(page, 'Could not load users')).toBeVisible();
  await button(page, 'Retry').click();
  await expect(collectors(page).first()).toBeVisible();

  await service.rule({ path: '/api/profiles/*/followers', status: 403, times: 1 });
  await scrollToEnd(page);
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(collectors(page).first()).toBeVisible();
  await button(page, 'Retry').click();
  await expect(button(page, new RegExp(`@${next.username}$`))).toBeVisible();
});

test('what failed to load is not shown as nothing', async ({ page, service }) => {
  await signIn(page, 'jun');
  for (const path of ['/api/profiles/*/stats', '/api/binders/users/*', '/api/gamification/users/*']) {
    await service.rule({ path, status: 403 });
  }
  await page.goto('/profiles/linus');
  await expect(button(page, '— Followers')).toBeVisible();
  await expect(button(page, 'Retry')).toHaveCount(2);
  await expect(shown(page, 'No binders found')).toBeHidden();

  await tab(page, 'Achievements').click();
  await expect(tab(page, 'Achievements')).toHaveAttribute('aria-selected', 'true');
  await expect(button(page, 'Retry')).toHaveCount(2);
  await expect(button(page, /badge, /)).toHaveCount(0);
  await service.clearRules();
  await button(page, 'Retry').last().click();
  await expect(button(page, /badge, /).first()).toBeVisible();
  await button(page, 'Retry').click();
  await expect(button(page, /^\d+ Followers$/)).toBeVisible();

  await page.goto('/profiles/nobody-at-all');
  await expect(shown(page, 'Could not load user profile.')).toBeVisible();
});

test('markup, slashes and endless words stay text, within the screen and within their link', async ({
  page,
  context,
  service,
}) => {
  const text = `<b>a/b</b>${'w'.repeat(490)}`;
  const database = new DatabaseSync(service.databaseFile, { timeout: 5000 });
  database.prepare('update user set displayUsername = ? where id = ?').run(text, userIdOf('linus'));
  database.prepare('update profile set bio = ?, twitter = ? where userId = ?').run(text, '@../a?b', userIdOf('linus'));
  database.close();
  await context.route('https://x.com/**', (route) => route.fulfill({ body: '' }));
  await signIn(page, 'jun');
  await page.goto('/profiles/linus');

  // In the top bar, as the name and as the bio.
  await expect(shown(page, text)).toHaveCount(3);
  for (const part of [...(await shown(page, text).all()), button(page, 'Share profile'), button(page, 'Report')]) {
    await expect(part).toBeInViewport({ ratio: 1 });
  }
  const [outside] = await Promise.all([context.waitForEvent('page'), button(page, 'X').click()]);
  await expect(outside).toHaveURL('https://x.com/..%2Fa%3Fb');
});
