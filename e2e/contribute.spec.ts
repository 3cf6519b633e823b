/*
 * Takes batches of photographed cards from the file picker through the form and the review to
 * stored cards, and interrupts them with reloads, lost answers, refusals, an expired session and a
 * lost connection. Rules on the service and routes on the page or its context decide how the
 * creation requests end. Whether a batch is sent or discarded, listFiles has to come back empty in
 * the end.
 */
import type { Page } from '@playwright/test';
import { expectAccessible } from './accessibility';
import { listFiles, type Photo, photographQuarters } from './dropZone';
import { expect, signIn, test } from './fixtures';
import { button } from './locators';
import { countRequests, describeCard, pickPhotos, readNewCards, toggleOptions } from './proposals';

const CREATION = { method: 'POST', path: '/api/photocards' };

/**
 * Positions count from 1. The name matches as a part, so Card 1 would also find Card 10; the
 * batches here hold three cards at most.
 */
const card = (page: Page, position: number) => page.getByRole('group', { name: `Card ${position}` });

/**
 * Leaves the page in the review with nothing submitted. The check before describeCard makes sure
 * that a batch without a description cannot get that far.
 */
async function reviewBatch(page: Page, photos: Photo[]) {
  await signIn(page, 'jun');
  await page.goto('/scan');
  await pickPhotos(page, page.getByRole('button', { name: /^Contribute content/ }), photos);
  await expect(button(page, 'Review batch')).toBeDisabled();
  await describeCard(page);
  await button(page, 'Review batch').click();
}

/**
 * The photograph is made once, and the same object fills every place of the array.
 */
const takePhotos = async (count: number) => Array<Photo>(count).fill(await photographQuarters({ width: 600 }));

test('each card is stored once with its own members, whatever interrupts the batch', async ({
  page,
  context,
  service,
}) => {
  await reviewBatch(page, await takePhotos(3));
  // Taking Songi away leaves card 2 without a member, which blocks the batch until Rumin is
  // chosen. Cards 1 and 3 keep Songi, and the names read at the end show that the difference
  // outlives the reloads.
  await toggleOptions(card(page, 2), 'Members', 'Songi');
  await expect(button(page, 'Submit batch')).toBeDisabled();
  await toggleOptions(card(page, 2), 'Members', 'Rumin');
  await expectAccessible(page);
  await page.reload();

  await test.step('a reload in the middle', async () => {
    // The handler does nothing, so the creation requests stay open. Two cards are worked on at a
    // time, which is why the third still waits after the reload.
    await page.route(CREATION.path, () => {});
    await button(page, 'Submit batch').click();
    await expect(card(page, 2)).toContainText('Creating proposal');
    await expect(card(page, 1)).toContainText('Creating proposal');
    await page.reload();
    // Routes outlive a reload, so this one has to go before Resume can reach the service.
    await page.unroute(CREATION.path);
    // The browser may cut the requests off while the page still runs, which then takes it for a lost connection.
    await expect(page.getByText(/^(Submission was interrupted|The network is unavailable)/)).toHaveCount(2);
    await expect(card(page, 3)).toContainText('Waiting');
    await expectAccessible(page);
  });
  // Counting starts here: cards 1 and 2 had reached their creation before the reload, so only the
  // photo of card 3 is left to upload, and the count has to end at 1.
  const uploads = countRequests(page, '/api/upload');

  await test.step('lost answers', async () => {
    await service.rule({ ...CREATION, drop: 'after' });
    // The same message may still stand there from the step before, so only a request that fails
    // now shows that Resume has tried again.
    await Promise.all([
      page.waitForEvent('requestfailed', (request) => request.url().endsWith(CREATION.path)),
      button(page, 'Resume').click(),
    ]);
    await expect(page.getByText('The network is unavailable. Reconnect, then resume the batch.')).toHaveCount(2);
  });

  await test.step('an expired session', async () => {
    await service.rule({ ...CREATION, status: 401 });
    await button(page, 'Resume').click();
    await expect(page.getByText('Your session expired. Sign in, then resume the batch.')).toHaveCount(2);
    await service.clearRules();
  });

  await test.step('a lost connection', async () => {
    await context.setOffline(true);
    await button(page, 'Resume').click();
    await expect(page.getByText('The network is unavailable. Reconnect, then resume the batch.')).toHaveCount(2);
    await context.setOffline(false);
  });

  await button(page, 'Resume').click();
  await expect(page.getByText('3 submitted', { exact: true })).toBeVisible();
  await expect(page).toHaveURL('/scan');
  expect(uploads()).toBe(1);
  // The names are joined per card, so a card that got both members would read as one entry and
  // fail the comparison. Sorting makes the order of storage irrelevant, and exactly three entries
  // rule out a card stored twice by a repeated request.
  const members = (await readNewCards(page)).map(({ members }) => members.map(({ name }) => name).join());
  expect(members.sort()).toEqual(['Rumin', 'Songi', 'Songi']);
  await expect.poll(() => listFiles(page)).toEqual([]);
});

test('the next collector finds a begun batch in its form, asked only for the back, and can send it', async ({
  page,
  service,
}) => {
  const photos = await takePhotos(2);
  await signIn(page, 'jun');
  await page.goto('/scan');
  await pickPhotos(page, page.getByRole('button', { name: /^Contribute content/ }), photos);
  await describeCard(page);
  await page.getByRole('radio', { name: 'Upload' }).click();
  await pickPhotos(page, button(page, 'Pick verso image'), photos.slice(1));
  await button(page, 'Use image').click();
  await button(page, 'Review batch').click();
  // The refusal keeps the batch unsent, so there is something left for the next collector to find.
  await service.rule({ ...CREATION, status: 401 });
  await button(page, 'Submit batch').click();
  await expect(page.getByText('Your session expired. Sign in, then resume the batch.')).toHaveCount(2);
  await service.clearRules();

  // This ends the session but leaves what the browser has stored otherwise, including the begun
  // batch.
  await page.context().clearCookies();
  await signIn(page, 'linus');
  await page.goto('/');
  await expect(page.getByRole('img', { name: 'linus avatar' })).toBeVisible();
  await page.goto('/scan/contribute');
  // The form is not described again here: once the back is picked, the button has to work with the
  // values that were kept.
  await expect(button(page, 'Review batch')).toBeDisabled();
  await pickPhotos(page, button(page, 'Pick verso image'), photos.slice(1));
  await button(page, 'Use image').click();
  await button(page, 'Review batch').click();
  await button(page, 'Submit batch').click();
  await expect(page.getByText('2 submitted', { exact: true })).toBeVisible();
  expect(await readNewCards(page)).toHaveLength(2);
  await expect.poll(() => listFiles(page)).toEqual([]);
});

test('a refused photo says why and does not stop the others, and refused values can be changed', async ({
  page,
  service,
}) => {
  await reviewBatch(page, [await photographQuarters({ width: 300 }), ...(await takePhotos(2))]);
  // Of three photos one is too small, one is refused by this rule, which applies once, and one is
  // stored: 1/3. The second round has two cards left, of which the small one fails again: 1/2.
  await service.rule({ ...CREATION, status: 422, times: 1 });
  await button(page, 'Submit batch').click();
  await expect(page.getByRole('heading', { name: '1/3 submitted' })).toBeVisible();
  await button(page, 'Retry').click();
  await button(page, 'Review batch').click();
  await button(page, 'Submit batch').click();
  await expect(page.getByText('1 failed and stayed in review.')).toBeVisible();
  await expect(page.getByRole('heading', { name: '1/2 submitted' })).toBeVisible();
  await expect(card(page, 1)).toContainText('The image must be at least 600 pixels on its longest side.');
  // Sending the same small photo again could not help, so discarding is the only way on.
  await expect(page.getByRole('button', { name: /Retry|Resume/ })).toHaveCount(0);

  await button(page, 'Discard batch').click();
  await button(page.getByRole('alertdialog'), 'Discard batch').click();
  await expect(page).toHaveURL('/scan');
  await expect.poll(() => listFiles(page)).toEqual([]);
  expect(await readNewCards(page)).toHaveLength(2);
});

test('a running batch asks before Back, then finishes without taking the open screen away', async ({ page }) => {
  await reviewBatch(page, await takePhotos(3));
  // The gate holds the creation requests until the test opens it, which keeps the batch running
  // for as long as the dialogs and the change of screen take.
  const { promise: gate, resolve: openGate } = Promise.withResolvers<void>();
  await page.context().route('**/api/photocards', (route) => gate.then(() => route.continue()));
  await button(page, 'Submit batch').click();
  await expect(button(page, 'Submitting batch...')).toBeVisible();

  await page.evaluate(() => history.back());
  await button(page, 'Cancel').click();
  await expect(page).toHaveURL('/scan/contribute');
  await page.evaluate(() => history.back());
  await button(page, 'Leave').click();
  await expect(page).toHaveURL('/scan');
  await page.getByRole('button', { name: /^My proposals/ }).click();

  // The requests go on only now, with another screen open. The address is checked last, after the
  // batch has finished, because a late redirect would otherwise go unnoticed.
  openGate();
  await expect(page.getByText('3 submitted', { exact: true })).toBeVisible();
  await expect.poll(() => listFiles(page)).toEqual([]);
  await expect(page).toHaveURL('/scan/proposals');
});
