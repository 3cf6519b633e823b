/*
 * Checks that a signed-in collector's own card lists are kept on the device: they open while the
 * sync endpoint refuses, go on after a reload, serve two tabs and catch up with changes made
 * elsewhere. A test first asks the service itself for a card's address and the list's length, then
 * opens the viewer and compares its "place / total" text. Rules on the service and routes on the
 * pages decide which sync requests get an answer. The last tests disable the database and expect
 * statuses to be read and written through the service.
 */
import type { Page, Route } from '@playwright/test';
import { skipBackgroundWaits } from '../scripts/lib/background-waits.mjs';
import { userIdOf } from '../service/sampleData/collectors';
import { expect, signIn, test } from './fixtures';

const SYNC = '/api/collection-sync';

/**
 * The pattern is anchored at both ends, so a text counts only if it is nothing but two numbers,
 * such as 100 / 250.
 */
const position = (page: Page) => page.getByText(/^\d+ \/ \d+$/);
const statusButton = (page: Page, name: RegExp) => page.getByRole('button', { name });

/** A request of the page's collector that the page knows nothing of, as from another browser. */
async function post(page: Page, path: string, data: object) {
  // Requests made through page.request share the page's cookies but pass by its scripts and
  // routes. They carry no Origin of their own, so it is taken from the address at which the start
  // page answers.
  const headers = { Origin: new URL((await page.request.get('/')).url()).origin };
  return (await page.request.post(path, { data, headers, failOnStatusCode: true })).json();
}

/** The viewer's address for the card at this place (from 1) in a collector's own list, and that list's length. */
async function findOwnCard(page: Page, username: string, status: string, place = 1) {
  // The first request has no cursor, and each later one passes on the cursor of the batch before.
  // The loop ends only when enough entries are there, so the place has to lie within the list.
  let batch = await post(page, SYNC, { filters: { status } });
  const entries = [...batch.entries];
  while (entries.length < place) {
    batch = await post(page, SYNC, { filters: { status }, cursor: batch.cursor, action: 'next' });
    entries.push(...batch.entries);
  }
  // Place 100 is entries[99]; the total comes from the batch that was fetched last.
  const { photocardId } = entries[place - 1];
  const context = JSON.stringify({ type: 'collection', userId: userIdOf(username), status });
  return { photocardId, total: batch.total, href: `/photocards/${photocardId}?context=${encodeURIComponent(context)}` };
}

async function findNewestCardId(page: Page): Promise<string> {
  const context = { type: 'home', sort: 'recent' };
  return (await post(page, '/api/photocards/by-context/v3', { context, limit: 1 })).items[0].photocardId;
}

// The tests below hold back files of the build, which would otherwise pass through the worker.
test.use({ serviceWorkers: 'block' });

test('the database engine loads when it is first needed, and not with the app', async ({ page, context }) => {
  // The listener goes on the context before the first page opens, so nothing fetched during the
  // start is missed.
  const fetched: string[] = [];
  context.on('request', (request) => /sqlite|\/worker-/i.test(request.url()) && fetched.push(request.url()));
  await page.goto('/login');
  // Without this wait the empty list below would prove nothing, because the app might not have
  // started yet.
  await expect(page.getByText('Continue with Google')).toBeVisible();
  expect(fetched).toEqual([]);

  await signIn(page, 'jun');
  await page.goto('/explore');
  await expect.poll(() => fetched.join()).toContain('.wasm');
});

test('own cards open from the device while the sync fails or is rate-limited', async ({ page, service }) => {
  await signIn(page, 'mina');
  const { href, total } = await findOwnCard(page, 'mina', 'have', 100);
  await page.goto(href);
  await expect(position(page)).toHaveText(`100 / ${total}`);

  for (const status of [500, 429]) {
    await service.rule({ path: SYNC, status });
    // The wait is set up before the reload, since the refusal may come while the page is still
    // loading. The position is read after it, so the cards shown cannot come from that answer.
    const refused = page.waitForResponse((answer) => answer.url().endsWith(SYNC) && answer.status() === status);
    await page.reload();
    await refused;
    await expect(position(page)).toHaveText(`100 / ${total}`);
    await page.keyboard.press('ArrowRight');
    await expect(position(page)).toHaveText(`101 / ${total}`);
  }
});

test('a reload in the middle of a sync goes on from the last batch', async ({ page }) => {
  await signIn(page, 'mina');
  const { href, total } = await findOwnCard(page, 'mina', 'have', 100);
  const cursors: (string | undefined)[] = [];
  await page.route(`**${SYNC}`, async (route) => {
    cursors.push(route.request().postDataJSON().cursor);
    // The second request is neither continued nor answered, which leaves the sync hanging after
    // exactly one batch.
    if (cursors.length !== 2) await route.continue();
  });
  await page.goto(href);
  // The second request carries a cursor from the first answer, so that batch has arrived by now.
  await expect.poll(() => cursors.length).toBe(2);

  await page.reload();
  await expect(position(page)).toHaveText(`100 / ${total}`);
  // With a first cursor of c1 the list has to read undefined, c1, c1. A sync that began anew would
  // have undefined in the third place. Later batches may already have followed, hence the slice.
  expect(cursors.slice(0, 3)).toEqual([undefined, expect.any(String), cursors[1]]);
});

test('two tabs sync one view at once, and the second keeps the cards when the first closes', async ({
  page,
  context,
  service,
}) => {
  await signIn(page, 'mina');
  const { href, total } = await findOwnCard(page, 'mina', 'have', 100);
  const first = await context.newPage();
  // Both begin the view before either has an answer.
  const beginnings: Route[] = [];
  for (const tab of [first, page]) {
    // Only requests without a cursor are held, because these begin a list; the ones that follow
    // pass freely.
    await tab.route(`**${SYNC}`, (route) =>
      route.request().postDataJSON().cursor ? route.continue() : beginnings.push(route),
    );
    await Promise.all([tab.waitForRequest(`**${SYNC}`), tab.goto(href)]);
  }
  await expect.poll(() => beginnings.length).toBe(2);
  for (const route of beginnings) await route.continue();
  for (const tab of [first, page]) await expect(position(tab)).toHaveText(`100 / ${total}`);

  // From here on no sync succeeds, so the cards have to come from the device, first with the other
  // tab open and then with it closed.
  await service.rule({ path: SYNC, status: 500 });
  await page.reload();
  await expect(position(page)).toHaveText(`100 / ${total}`);
  await first.close();
  await page.reload();
  await expect(position(page)).toHaveText(`100 / ${total}`);
});

test('a change made in another browser arrives with the next refresh', async ({ page }) => {
  await signIn(page, 'jun');
  const { href, total } = await findOwnCard(page, 'jun', 'have');
  await page.goto(href);
  await expect(position(page)).toHaveText(`1 / ${total}`);

  // The fifth card is removed and not the one on screen, so the place stays 1 while the total
  // drops by one, as from 1 / 40 to 1 / 39.
  const { photocardId } = await findOwnCard(page, 'jun', 'have', 5);
  await post(page, '/api/user-photocards/quantity', { photocardId, status: 'have', quantity: 0 });
  await page.reload();
  await expect(position(page)).toHaveText(`1 / ${total - 1}`);
});

test('a card that is newly marked joins the stored view in the background', async ({ page, context }) => {
  await skipBackgroundWaits(context);
  await signIn(page, 'jun');
  const { href, total } = await findOwnCard(page, 'jun', 'want');
  await page.goto(href);
  await expect(position(page)).toHaveText(`1 / ${total}`);

  // The newly marked card goes to the front of the list, which moves the card at href from place 1
  // to 2: 1 / 12 becomes 2 / 13.
  await page.goto(`/photocards/${await findNewestCardId(page)}`);
  await statusButton(page, /^Want/).click();

  // Nothing shows when the batch is stored, so this tab stays open while one that cannot sync reads the device.
  const reader = await context.newPage();
  await reader.route(`**${SYNC}`, (route) => route.fulfill({ status: 500 }));
  // Each try loads the page again to read the device afresh. Eight seconds for one look leave room
  // for several tries within the thirty.
  await expect(async () => {
    await reader.goto(href);
    await expect(position(reader)).toHaveText(`2 / ${total + 1}`, { timeout: 8000 });
  }).toPass({ timeout: 30_000 });
});

test('with all four statuses on the device, a grid shows its badges without asking', async ({ page }) => {
  await signIn(page, 'jun');
  const photocardId = await findNewestCardId(page);
  await post(page, '/api/user-photocards/quantity', { photocardId, status: 'getting', quantity: 1 });
  // Opening a card from each of the four lists brings that list to the device, and the visible
  // position shows that it can be read.
  for (const status of ['have', 'want', 'getting', 'trading']) {
    await page.goto((await findOwnCard(page, 'jun', status)).href);
    await expect(position(page)).toBeVisible();
  }

  // Listening starts after the four visits, so only what the grid itself asks for is counted.
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('/statuses') && asked.push(request.url()));
  await page.goto('/explore');
  await expect(page.getByTestId('card').first()).toHaveAccessibleName(/Getting/);
  expect(asked).toEqual([]);
});

/**
 * Each entry makes the database fail at another stage: opening its storage, loading the engine, or
 * waiting for a worker whose script is empty and so never sends a message. They affect only what
 * is loaded afterwards and have to be arranged before the first page opens.
 */
const obstacles: Record<string, (page: Page) => Promise<unknown>> = {
  'the browser grants no files': (page) =>
    page.addInitScript(() => {
      navigator.storage.getDirectory = () => Promise.reject(new DOMException('Denied', 'SecurityError'));
    }),
  'the database engine is not delivered': (page) => page.context().route('**/*.wasm', (route) => route.abort()),
  'its worker never answers': (page) =>
    page.context().route('**/worker-*.js', (route) => route.fulfill({ contentType: 'text/javascript', body: '' })),
};

for (const [obstacle, arrange] of Object.entries(obstacles)) {
  test(`statuses and changes go through the service when ${obstacle}`, async ({ page }) => {
    await arrange(page);
    await signIn(page, 'jun');
    const photocardId = await findNewestCardId(page);
    // The quantity 7 is set behind the page's back, so the button can read Have 7 only if the page
    // got it from the service.
    await post(page, '/api/user-photocards/quantity', { photocardId, status: 'have', quantity: 7 });
    await page.goto(`/photocards/${photocardId}`);

    // The app waits up to 15 s for the database, once.
    await statusButton(page, /^Have 7/).click({ timeout: 40_000 });
    await expect(statusButton(page, /^Have 8/)).toBeVisible();
    // The service is asked directly and repeatedly, because the button may show 8 before the
    // change has been stored.
    const stored = async () => (await page.request.get(`/api/user-photocards/${photocardId}/statuses`)).json();
    await expect.poll(stored).toMatchObject({ quantities: { have: 8 } });
  });
}
