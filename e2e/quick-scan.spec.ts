/*
 * Follows one photo from the drop zone through the scan to a marked match or a proposed card.
 * Before each test the collector is signed in and the scan page opened; openPhoto then leads on to
 * the detail screen. The files kept in the browser are the state that the screens share, so
 * several tests end by checking which of them are left. Failures come from rules and held
 * requests, which have to be in place before the click that sends the request.
 */
import type { Page } from '@playwright/test';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { expectAccessible } from './accessibility';
import { addPhotos, listFiles, readyPhotos } from './dropZone';
import { expect, signIn, test } from './fixtures';
import { holdRequests } from './heldRequests';
import { button } from './locators';
import { countRequests, describeCard, photograph, pickPhotos, readNewCards, searchInVain } from './proposals';
import { setVisibility } from './visibility';

const CARD = specialCardIds.sixPobs;
/** The service loads its index at the first scan. */
const FIRST_SCAN = { timeout: 30_000 };

test.beforeEach(async ({ page }) => {
  await signIn(page, 'jun');
  await page.goto('/scan');
});

/**
 * Must start where the drop zone is shown, and returns once the detail screen is open.
 */
async function openPhoto(page: Page, photocardId: string) {
  await addPhotos(page, [await photograph(page, photocardId)]);
  await readyPhotos(page).click();
  await expect(page.getByRole('heading', { name: 'Scan detail' })).toBeVisible();
}

async function expectEmptyDropZone(page: Page) {
  await expect(page).toHaveURL('/scan');
  await expect(page.getByText('Scan your photocards')).toBeVisible();
  // Polled, since the files may be deleted a little after the screen has changed.
  await expect.poll(() => listFiles(page)).toEqual([]);
}

test('a marked match is in the collection, and its photo leaves the drop zone but can still be proposed', async ({
  page,
}) => {
  // Asks the service instead of the page. The count is compared with the one from before the
  // click, so copies that the collector already owns do no harm.
  const readCopies = async () =>
    (await (await page.request.get(`/api/user-photocards/${CARD}/statuses`)).json()).quantities.have;
  const copies = await readCopies();
  await openPhoto(page, CARD);
  await button(page, 'Scan').click();
  await expect(page.getByText('Firefly Radio').first()).toBeVisible(FIRST_SCAN);
  await expectAccessible(page);
  await page.getByRole('button', { name: /^Have/ }).first().click();
  await expect.poll(readCopies).toBe(copies + 1);

  // Marking a match must not close the way to a proposal: the photo is still at hand on this
  // screen.
  await button(page, 'None of these match').click();
  await describeCard(page);
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Photocard submitted!')).toBeVisible();
  await expectEmptyDropZone(page);
});

test('a failed and an endless job end in their texts, Retry uploads nothing, and a hidden page asks nothing', async ({
  page,
  service,
}) => {
  // The clock is replaced before the photo is opened, so that the timers of the scan run on it and
  // can be moved forward.
  await page.clock.install();
  await openPhoto(page, CARD);
  const uploads = countRequests(page, '/api/upload');
  const polls = countRequests(page, '/api/scan/result');
  // The rule has no limit on its uses, so poll after poll gets the same answer until another rule
  // is set or the rules are cleared.
  const answerWith = (body: object) => service.rule({ path: '/api/scan/result/*', status: 200, body });

  await answerWith({ status: 'failed', error: '' });
  await button(page, 'Scan').click();
  await expect(page.getByText('Scan failed')).toBeVisible();

  await answerWith({ status: 'processing', stage: 'matching', progress: 0.4 });
  await button(page, 'Retry').click();
  await expect(page.getByText('40% complete')).toBeVisible();
  await setVisibility(page, 'hidden');
  await expect(page.getByText('Scan paused')).toBeVisible();
  const pollsBefore = polls();
  // Two minutes pass while the page is hidden. They must bring no poll, and they must not count
  // towards the time limit either: the scan goes on when the page is visible again, and gives up
  // after 61 more seconds.
  await page.clock.fastForward(120_000);
  expect(polls()).toBe(pollsBefore);
  await setVisibility(page, 'visible');
  await expect(page.getByText('Analyzing photocard...')).toBeVisible();

  await page.clock.fastForward(61_000);
  await expect(page.getByText('The scan took too long. Please try again.')).toBeVisible();
  await service.clearRules();
  await button(page, 'Retry').click();
  await expect(page.getByRole('heading', { name: 'Matches' })).toBeVisible(FIRST_SCAN);
  // Counted from before the first scan, so the two retries must have used the photo that was
  // already uploaded.
  expect(uploads()).toBe(1);
});

test('an unmatched card is proposed once with its own back, whatever is lost, and fills the next form', async ({
  page,
  service,
}) => {
  await openPhoto(page, 'unknown');
  await button(page, 'Scan').click();
  await button(page, 'Propose photocard').click(FIRST_SCAN);
  const submit = button(page, 'Submit Proposal');
  await expect(submit).toBeDisabled();
  await describeCard(page);
  await page.getByRole('switch').click();
  await page.getByRole('radio', { name: 'Upload' }).click();
  await pickPhotos(page, button(page, 'Pick verso image'), [await photograph(page, CARD)]);
  // A picked back does not count until "Use image" confirms it.
  await expect(submit).toBeDisabled();
  await button(page, 'Use image').click();
  await expect(submit).toBeEnabled();
  await expectAccessible(page);

  // A reload empties the page's memory, so the description and the uploaded back must come from
  // what was stored.
  await page.reload();
  await expect(page.getByText('Verso image already uploaded')).toBeVisible();
  // The answer is lost, and the reload then wipes what the page knew of the attempt. The second
  // submission must still leave one card, which the list with a single element checks below.
  await service.rule({ method: 'POST', path: '/api/photocards', drop: 'after' });
  await submit.click();
  // Being visible would not be enough, as the message could lie outside the part of the form that
  // is on screen.
  await expect(page.getByText('Failed to submit proposal. Please try again.')).toBeInViewport();
  await service.clearRules();
  await page.reload();
  await submit.click();
  await expectEmptyDropZone(page);
  const described = {
    members: [{ name: 'Songi' }],
    albums: [{ name: 'Firefly Radio' }],
    imageVerso: expect.any(String),
  };
  expect(await readNewCards(page)).toMatchObject([{ ...described, proposal: 'proposed' }]);

  await openPhoto(page, 'unknown');
  await button(page, 'Contribute').click();
  // The next form takes over members and albums, which are not entered again here, but not the
  // back, since that belongs to one card.
  await expect(page.getByRole('radio', { name: 'None' })).toBeChecked();
  await page.getByRole('radio', { name: 'Pick' }).click();
  await page.getByRole('radio', { name: 'Verso (Back)' }).first().click();
  await submit.click();
  await expectEmptyDropZone(page);
  expect(await readNewCards(page)).toMatchObject([described, described]);
});

test('a submission that ends after its screen was left tells so, cleans up, and leaves the open screen alone', async ({
  page,
  service,
}) => {
  await openPhoto(page, 'unknown');
  await button(page, 'Contribute').click();
  await describeCard(page);
  await service.rule({ method: 'POST', path: '/api/photocards', status: 500, times: 1 });
  // Holds the request until the returned function is called, so the form has surely been left
  // before the answer arrives.
  const fail = await holdRequests(page, '/api/photocards');
  await button(page, 'Submit Proposal').click();
  await button(page, 'Go back').click();
  fail();
  await expect(page.getByText('Failed to submit proposal. Please try again.')).toBeVisible();

  await button(page, 'Contribute').click();
  const release = await holdRequests(page, '/api/photocards');
  await button(page, 'Submit Proposal').click();
  await button(page, 'Go back').click();
  await button(page, 'Contribute').click();
  // The first submission is still under way, so a reopened form may not send a second one.
  await expect(button(page, 'Submit Proposal')).toBeDisabled();
  await button(page, 'Go back').click();
  await expect(page).toHaveURL(/\/scan\/detail/);
  release();
  await expect(page.getByText('Photocard submitted!')).toBeVisible();
  // The success is announced, but it must not move a collector who has gone on to another screen.
  await expect(page).toHaveURL(/\/scan\/detail/);
  await button(page, 'Go back').click();
  await expectEmptyDropZone(page);
});

test('the proposal of a plain file is stored when the form is left for a missing artist', async ({ page }) => {
  const { buffer } = await photograph(page, 'unknown');
  // The file's name contains a percent sign, written as %25 in the address. Decoding the parameter
  // once too often would yield a different address.
  const uri = new URL('/files/document/100%25.jpg', page.url()).href;
  // Arguments are serialised on their way into the page, so the bytes travel as an array of
  // numbers and become a Uint8Array there.
  await page.evaluate(
    async ([uri, bytes]) => {
      const headers = { 'Content-Type': 'image/jpeg', 'Content-Length': String(bytes.length) };
      await (await caches.open('files')).put(uri, new Response(new Uint8Array(bytes), { headers }));
      await navigator.serviceWorker.ready;
    },
    [uri, [...buffer]] as const,
  );
  await page.goto(`/scan/detail?uri=${encodeURIComponent(uri)}`);
  await button(page, 'Contribute').click();
  await describeCard(page);
  await searchInVain(page, 'Artist / Group', ' Paper Comet ');
  await button(page, 'Propose an artist').click();
  await expect(page).toHaveURL('/scan/catalogue-proposal?resource=artist&entry=selector&query=Paper+Comet');
  // Leaving the form adds a copy of the photo to the contributions, next to the plain file it came
  // from.
  expect(await listFiles(page)).toEqual([uri, expect.stringMatching(/contributions\/.*-source\.jpg$/)]);

  await page.goto(`/scan/propose?sourceUri=${encodeURIComponent(uri)}`);
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Photocard submitted!')).toBeVisible();
  // Submitting removes the copy but leaves the plain file, which did not come from the drop zone.
  expect(await listFiles(page)).toEqual([uri]);
});

test('an unknown item, a foreign file and an empty batch show "Not found" with a way back', async ({ page }) => {
  // The dots are appended after the address is built, because URL would resolve them at once.
  // Resolved, the path climbs out of /files/cache/ to /dev/photos/unknown, which is not one of the
  // stored files.
  const outside = encodeURIComponent(new URL('/files/cache/', page.url()).href + '../../dev/photos/unknown');
  for (const path of ['detail?itemId=dz-1', `detail?uri=${outside}`, `propose?sourceUri=${outside}`, 'contribute']) {
    await page.goto(`/scan/${path}`);
    await expect(page.getByText('Not found')).toBeVisible();
    await button(page, 'Go back').click();
    await expect(page).toHaveURL('/');
  }
});
