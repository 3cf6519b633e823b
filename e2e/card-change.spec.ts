/*
 * Exercises the form that changes a photocard: as a new proposal, as an edit of a pending one, as
 * a resubmission after a rejection and as a moderator's direct change. Tests open the form by
 * address or from a screen, toggle options or pick photos, send it, and compare the outcome with
 * the proposals that the service holds. What counts as a change is measured against the card as it
 * is, so the expected results depend on the members and images of the sample cards. Where timing
 * matters, listeners are set before the click that fires the request, and held uploads, a
 * controlled clock and offline spells force the order of events.
 */
import type { Page } from '@playwright/test';
import { albumIdOf, artistIdOf, memberIdOf } from '../service/rest/catalogue/sample/planCatalogue';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { changeIds, proposedCardIds } from '../service/rest/proposals/sample/cardProposals';
import { stableId } from '../service/sampleData/stableId';
import type { Photocard } from '../src/domain/records/photocards';
import type { UserProposal } from '../src/domain/records/proposals';
import { expect, signIn, test } from './fixtures';
import { holdRequests } from './heldRequests';
import { button, longPress, shown } from './locators';
import { chip, entry, read, readProposals, review } from './myProposals';
import { photograph, pickPhotos, toggleOptions } from './proposals';

/**
 * Starts with Songi as its only member, so toggling Songi and Rumin leaves Rumin alone.
 */
const CARD = specialCardIds.sixPobs;
/**
 * Has a back image from the start, which the tests remove. A change that sora makes to it goes to
 * review instead of being applied.
 */
const NOT_SORAS_CARD = stableId(`card:${albumIdOf('MARBLE SODA', 'Marble Run')}:5`);

const formOf = (photocardId: string) => `/photocards/${photocardId}/edit-proposal`;
/**
 * The address takes the proposal's sourceId, while review and the lookups in the list go by its
 * id.
 */
const editFormOf = ({ entityId, submissionType, sourceId }: UserProposal) =>
  `${formOf(entityId)}?submissionType=${submissionType}&proposalId=${sourceId}`;

/**
 * Picks the radio button by position from 0, so NO_BACK and OWN_BACK depend on the order in which
 * the form shows them.
 */
const backMode = (page: Page, index: number) =>
  page.getByRole('radiogroup', { name: 'Verso (Back)' }).getByRole('radio').nth(index);
const NO_BACK = 0;
const OWN_BACK = 1;

/** Ends when the photo is on its way up: until then the form doesn't know of it, and could be sent without. */
async function pickPhoto(page: Page, opener: string) {
  const photo = await photograph(page, 'unknown');
  // The listener comes first in the list, so the request can't leave before anyone waits for it.
  await Promise.all([page.waitForRequest('/api/upload'), pickPhotos(page, button(page, opener), [photo])]);
}

/**
 * Reads the first proposal of the list, which has to be the one under test. Anything but a change
 * gives undefined, so a comparison with a payload fails.
 */
async function readPayload(page: Page) {
  const [{ context }] = (await readProposals(page)) as [UserProposal];
  return context.kind === 'change' ? context.proposedPayload : undefined;
}

test('members, front and back are changed, shown again as sent, and survive a failed pick', async ({
  page,
  service,
}) => {
  await signIn(page, 'linus');
  await page.goto(`/photocards/${CARD}`);
  await page.getByRole('button', { name: 'Request an edit' }).click();
  // The untouched form holds nothing to propose and must be refused before anything is sent.
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Please propose at least one change')).toBeVisible();

  await toggleOptions(page, 'Members', 'Songi', 'Rumin');
  await pickPhoto(page, 'Replace front image');
  // The button's new name and its enabled state show that the front photo has been taken in before
  // the back follows.
  await expect(button(page, 'Choose another front image')).toBeEnabled();
  await backMode(page, OWN_BACK).click();
  await pickPhoto(page, 'Pick verso image');
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Change proposal sent')).toBeVisible();
  // The id must be followed by '?' or the end, so the form's own address, which goes on with
  // /edit-proposal, doesn't pass.
  await expect(page).toHaveURL(new RegExp(`/photocards/${CARD}(\\?|$)`));
  const sent = await readPayload(page);
  // Extra fields would fail the comparison, so the payload carries what was changed and nothing
  // else. Keys and sizes are checked by type alone because they come from the upload.
  expect(sent).toEqual({
    memberIds: [memberIdOf('Rumin')],
    imageKey: expect.any(String),
    imageWidth: expect.any(Number),
    imageHeight: expect.any(Number),
    imageVersoKey: expect.any(String),
  });

  await page.goto('/scan/proposals');
  await button(entry(page, 'photocard'), 'Edit').click();
  await expect(chip(page, 'Rumin')).toBeVisible();
  await expect(backMode(page, OWN_BACK)).toBeChecked();
  // With no times given, the front upload and then the back upload both fail. The saved payload
  // must still equal the first one, image keys included.
  await service.rule({ path: '/api/upload', status: 500 });
  await pickPhoto(page, 'Choose another front image');
  await expect(page.getByText('Upload failed')).toBeVisible();
  await pickPhoto(page, 'Change');
  await button(page, 'Save').click();
  await expect(page.getByText('Proposal updated')).toBeVisible();
  expect(await readPayload(page)).toEqual(sent);
});

test('a back is removed, and one that was still on its way up is not sent', async ({ page }) => {
  await signIn(page, 'linus');
  await page.goto(formOf(NOT_SORAS_CARD));
  // Holds the upload so that the back can be given up while its photo is still on the way.
  const release = await holdRequests(page, '/api/upload');
  await backMode(page, OWN_BACK).click();
  await pickPhoto(page, 'Pick verso image');
  await expect(button(page, 'Submit Proposal')).toBeDisabled();
  // Going to no back and returning drops the pending photo, though the form ends on the same
  // choice as before.
  await backMode(page, NO_BACK).click();
  await backMode(page, OWN_BACK).click();
  const upload = page.waitForResponse('/api/upload');
  release();
  // Waits for the whole answer. If the form were sent earlier, the test would pass without showing
  // that a late photo is ignored.
  await (await upload).finished();
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Please propose at least one change')).toBeVisible();

  await button(page, 'Remove the back image').click();
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Change proposal sent')).toBeVisible();
  await page.goto('/scan/proposals');
  await button(entry(page, 'photocard'), 'Edit').click();
  // Given up and asked for again.
  await expect(button(page, 'Remove the back image')).toBeDisabled();
  await backMode(page, NO_BACK).click();
  await button(page, 'Remove the back image').click();
  await button(page, 'Save').click();
  await expect(page.getByText('Proposal updated')).toBeVisible();
  // The null asks for the back to be removed, and no other field may come with it.
  expect(await readPayload(page)).toEqual({ imageVersoKey: null });
});

test('a card of a completed album gets a second artist and stays in its album', async ({ page }) => {
  await signIn(page, 'linus');
  const album = albumIdOf('KORALIE', 'Shell Phone');
  await page.goto(formOf(stableId(`card:${album}:0`)));
  await toggleOptions(page, 'Artist / Group', 'Foxlight');
  await toggleOptions(page, 'Members', 'Badam');
  await toggleOptions(page, 'Albums', 'Shell Phone');
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Change proposal sent')).toBeVisible();
  // Both artists are expected, the original one first. Other fields of the payload are left open
  // here.
  expect(await readPayload(page)).toMatchObject({ artistIds: [artistIdOf('KORALIE'), artistIdOf('Foxlight')] });
});

test('a rejected card is corrected, resubmitted and accepted, and can then be collected', async ({ page }) => {
  await signIn(page, 'mina');
  const { id } = (await readProposals(page)).find(({ entityId }) => entityId === proposedCardIds.pending)!;
  // With a text, review rejects the proposal and the text shows on its entry; without one, as
  // further down, it accepts.
  await review(page, id, 'This is Solmi');
  await page.goto('/scan/proposals');
  // Finds the entry by the text of the rejection, which therefore has to stay on it while it is
  // pending again and after it is approved.
  const card = page.getByRole('group').filter({ hasText: 'This is Solmi' });
  await expect(card).toContainText('REJECTED');
  await button(card, 'Edit').click();
  await expect(page.getByRole('heading', { name: 'Correct rejected photocard' })).toBeVisible();
  await toggleOptions(page, 'Members', 'Danbi', 'Solmi');
  await button(page, 'Resubmit proposal').click();
  await expect(card).toContainText('PENDING');

  await review(page, id);
  await page.getByRole('tab', { name: 'Approved' }).click();
  await expect(card).toContainText(/APPROVED.*Solmi.*Accepted/);
  const have = page.getByRole('button', { name: /^Have/ });
  await longPress(card.getByRole('button'), have);
  await have.click();
  const readStatuses = () => read(page, `/user-photocards/${proposedCardIds.pending}/statuses`);
  // The click returns before the status is stored, so the service is asked until it answers with
  // 1.
  await expect.poll(readStatuses).toMatchObject({ quantities: { have: 1 } });
  await button(page, 'View details').click();
  await expect(page).toHaveURL(new RegExp(`/photocards/${proposedCardIds.pending}`));
});

test('rejected proposals go back to review as they are, but an undone change does not', async ({ page }) => {
  await signIn(page, 'mina');
  const proposals = await readProposals(page);
  await page.goto(editFormOf(proposals.find(({ entityId }) => entityId === proposedCardIds.rejected)!));
  // Nothing was altered in the form: a rejected proposal may go back just as it was.
  await button(page, 'Resubmit proposal').click();
  await expect(page.getByText('Proposal resubmitted')).toBeVisible();

  // The card has got the change from somebody else's proposal meanwhile.
  const proposedPayload = { memberIds: [memberIdOf('Rumin')] };
  const propose = async () => {
    await page.request.post('/api/users/change-proposals', {
      data: { entityType: 'photocard', entityId: CARD, proposedPayload },
    });
    // Relies on the list giving the newest proposal first.
    return (await readProposals(page))[0]!;
  };
  // The order matters. The first proposal is rejected, then a second with the same payload is
  // accepted, so the card already has Rumin when the first one is sent again.
  const rejected = await propose();
  await review(page, rejected.id, 'Where is this from?');
  await review(page, (await propose()).id);
  await page.goto(editFormOf(rejected));
  await button(page, 'Resubmit proposal').click();
  await expect(page.getByText('Proposal resubmitted')).toBeVisible();
  // The resubmission must keep its payload, although it no longer differs from the card.
  expect((await readProposals(page)).find(({ id }) => id === rejected.id)).toMatchObject({
    status: 'pending',
    context: { proposedPayload },
  });

  const change = proposals.find(({ id }) => id === changeIds.rejected)!;
  const { members } = await read<Photocard>(page, `/photocards/${change.entityId}`);
  await page.goto(editFormOf(change));
  // Takes Chacha out and puts the card's present members back. With no back image either, the form
  // equals the card, and this time the resubmission is refused.
  await toggleOptions(page, 'Members', 'Chacha', ...members.map(({ name }) => name));
  await backMode(page, NO_BACK).click();
  await button(page, 'Resubmit proposal').click();
  await expect(page.getByText('Please propose at least one change')).toBeVisible();
});

test("a moderator's change shows at once on her own card, and goes to review on another", async ({ page }) => {
  await signIn(page, 'sora');
  // With its member changed, the card leaves its place in the list.
  const album = { type: 'album', albumId: albumIdOf('Foxlight', 'Firefly Radio') };
  await page.goto(`/photocards/${CARD}?context=${encodeURIComponent(JSON.stringify(album))}`);
  await page.getByRole('button', { name: 'Request an edit' }).click();
  await toggleOptions(page, 'Members', 'Songi', 'Rumin');
  await button(page, 'Apply changes').click();
  await expect(page.getByText('Photocard updated')).toBeVisible();
  // The form shows Rumin as well, so it has to be gone before the name on the card's page proves
  // anything.
  await expect(button(page, 'Apply changes')).toBeHidden();
  await expect(page).toHaveURL(new RegExp(`/photocards/${CARD}(\\?|$)`));
  await expect(shown(page, 'Rumin').first()).toBeVisible();

  await page.goto(formOf(NOT_SORAS_CARD));
  await button(page, 'Remove the back image').click();
  await button(page, 'Apply changes').click();
  // The same button leads to a review here, as this card is not her own.
  await expect(page.getByText('Submitted for review')).toBeVisible();
  expect((await readProposals(page))[0]).toMatchObject({ entityId: NOT_SORAS_CARD, status: 'pending' });
});

test('the form starts from a card that is fresh, or from the old one without a connection', async ({
  page,
  context,
  browser,
  baseURL,
}) => {
  await signIn(page, 'linus');
  // The clock is replaced before the card is loaded, so the age of what the page keeps can be set
  // by the test.
  await page.clock.install();
  await page.goto(`/photocards/${CARD}`);
  const opener = page.getByRole('button', { name: 'Request an edit' });
  const openForm = () => opener.click();
  await openForm();
  await expect(chip(page, 'Songi')).toBeVisible();
  await button(page, 'Go back').click();

  // A page made from the browser has a context of its own, so the second sign-in leaves the first
  // user's session alone.
  const moderator = await browser.newPage({ baseURL });
  await signIn(moderator, 'sora');
  await moderator.request.patch(`/api/photocards/${CARD}`, { data: { memberIds: [memberIdOf('Rumin')] } });
  await moderator.close();
  // After five minutes and a second the form must show Rumin, no longer the Songi it began with.
  await page.clock.fastForward('05:01');
  await openForm();
  await expect(chip(page, 'Rumin')).toBeVisible();
  await button(page, 'Go back').click();

  await expect(opener).toBeVisible();
  // Time stands still: after a second without a connection the card's page gives way to the offline one.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 301_000);
  await context.setOffline(true);
  await openForm();
  await page.clock.resume();
  await expect(chip(page, 'Rumin')).toBeVisible();
  // The connection is back while the member is chosen and is cut again afterwards, so that the
  // sending is what fails.
  await context.setOffline(false);
  await toggleOptions(page, 'Members', 'Yeoul');
  await context.setOffline(true);
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Unable to send your proposal right now.')).toBeVisible();
  // The failed sending must leave the choice in the form.
  await expect(chip(page, 'Yeoul')).toBeVisible();
});

test('an edit that is opened without a connection waits for one', async ({ page, context }) => {
  await signIn(page, 'mina');
  await page.goto('/scan/proposals');
  const pending = page.waitForResponse(/status=pending/);
  await page.getByRole('tab', { name: 'Pending' }).click();
  // Until then the entries of the last tab stand in, and they go with the connection.
  await (await pending).finished();
  await expect(shown(page, /^(APPROVED|REJECTED)$/)).toHaveCount(0);
  const edit = button(entry(page, 'photocard').first(), 'Edit');
  await expect(edit).toBeVisible();
  await context.setOffline(true);
  await edit.click();
  await expect(button(page, 'Retry')).toBeVisible();
  // A missing connection may not be reported as a missing card.
  await expect(page.getByText('Photocard not found')).toBeHidden();
  await context.setOffline(false);
  // Retry is never pressed: the form has to load by itself once the connection returns.
  await expect(button(page, 'Save')).toBeEnabled();
});

test('a lost answer and a double tap make one change, and a stale form overwrites nothing', async ({
  page,
  service,
}) => {
  await signIn(page, 'linus');
  await page.goto(formOf(CARD));
  await toggleOptions(page, 'Members', 'Rumin');
  // The answer is lost on the way back, so the form reports a failure. Sending again may not add a
  // second proposal.
  await service.rule({ path: '/api/users/change-proposals', drop: 'after' });
  await button(page, 'Submit Proposal').click();
  await expect(page.getByText('Unable to send your proposal right now.')).toBeVisible();
  await service.clearRules();
  // Both clicks run in one script with no pause between them, so a button that is disabled only at
  // the next redraw would take both. Playwright's own clicks would each wait for it to be ready.
  await button(page, 'Submit Proposal').evaluate((element: HTMLElement) => [element.click(), element.click()]);
  await expect(page.getByText('Change proposal sent')).toHaveCount(1);
  const [change, ...others] = await readProposals(page);
  expect(others).toEqual([]);

  await page.clock.install();
  await page.goto(editFormOf(change!));
  await toggleOptions(page, 'Members', 'Yeoul');
  // The proposal is rejected while its form is open, which makes the form stale.
  await review(page, change!.id, 'She is not on it');
  // A connection that comes back has the old edit context fetched anew, under the open form.
  await page.clock.fastForward(61_000);
  // Set before the connection is cut, as the fetch starts as soon as it returns.
  const refetch = page.waitForResponse('**/edit-context');
  await page.context().setOffline(true);
  // A busy page may get the browser's own event only when the connection is back, and would find nothing changed.
  await page.evaluate(() => dispatchEvent(new Event('offline')));
  await page.context().setOffline(false);
  await refetch;
  const refusal = page.waitForResponse((answer) => answer.request().method() === 'PATCH');
  await button(page, 'Save').click();
  // The expected text is taken from the refusing answer itself, so the screen must pass on the
  // service's own reason.
  await expect(page.getByText((await (await refusal).json()).message)).toBeVisible();
  await expect(chip(page, 'Yeoul')).toBeVisible();
  // The list must hold exactly one proposal, still rejected: the stale form neither revived it nor
  // made another.
  expect(await readProposals(page)).toMatchObject([{ status: 'rejected' }]);
});
