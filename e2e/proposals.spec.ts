/*
 * Drives the catalogue's proposal forms in a browser: the form is opened from a picker, a select,
 * an artist's page or a link, filled, sent, and checked in the list of proposals and through the
 * service's own reads. One table of kinds feeds a shared round trip of submitting, editing and
 * withdrawing, and the tests after it take up one special path apiece. The order inside a test
 * carries meaning: rules and lost connections are set before the click they are to hit, and waits
 * for a response are registered before the action that causes it. A review made behind the page's
 * back leaves it with stale data, which two of the tests need.
 */
import type { Page } from '@playwright/test';
import { artistIdOf } from '../service/rest/catalogue/sample/planCatalogue';
import type { AlbumDetail, ArtistDetail, MemberDetail } from '../src/domain/records/catalogue';
import { addPhotos, readyPhotos } from './dropZone';
import { expect, signIn, test } from './fixtures';
import { button } from './locators';
import { chip, entry, read, readProposals, review } from './myProposals';
import { countRequests, photograph, pickPhotos, searchInVain, toggleOptions } from './proposals';

const FORM = '/scan/catalogue-proposal';

/**
 * Playwright matches names by substring and ignores case unless told otherwise, so without exact a
 * longer label that contains "name" would match too.
 */
const nameField = (page: Page) => page.getByRole('textbox', { name: 'Name', exact: true });
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
/**
 * Fits "Submit artist proposal" but neither "Add to catalogue" nor the card form's "Submit
 * Proposal" with its capital P. Finding this button therefore also tells that the form will
 * propose instead of adding at once.
 */
const submitButton = (page: Page) => page.getByRole('button', { name: /^Submit.* proposal$/ });

async function pickImage(page: Page) {
  // The forms word this button differently; the pattern takes "Choose an image", "Choose image"
  // and "Choose cover".
  const opener = page.getByRole('button', { name: /^Choose (an image|image|cover)$/ });
  await pickPhotos(page, opener, [await photograph(page, 'unknown')]);
  // Waits until the form shows the name that photograph gives its file. The filter skips hidden
  // copies of that text, as two matches would fail the strict check.
  await expect(page.getByText('card.jpg').filter({ visible: true })).toBeVisible();
}

async function chooseToday(page: Page, field: string) {
  // Confirms the picker without touching a day, so the field gets whatever date the picker opens
  // with. That is why the member's join date is merely expected to be some string.
  await page.getByRole('button', { name: field }).click();
  await button(page, 'Confirm').click();
}

/**
 * Goes from a select without a result to the form for the missing entry and back again. It expects
 * the searched text as the prefilled name, and it ends at the select it started from, with the new
 * entry not yet ticked; callers do that themselves.
 */
async function proposeFromSelect(page: Page, field: string, name: string, action: string) {
  await searchInVain(page, field, name);
  await button(page, action).click();
  await expect(nameField(page)).toHaveValue(name);
  await pickImage(page);
  await submitButton(page).click();
  await button(page, 'Return to selection').click();
}

/**
 * The title is the label of the picker's button and part of the test's name, and path is the route
 * that the entry is read from. fill enters what the form needs besides the name. stored is
 * compared as a subset, so an empty object leaves the name as the one thing checked.
 */
type Kind = { title: string; path: string; fill: (page: Page) => Promise<void>; stored: object };

const kinds: Kind[] = [
  { title: 'Propose a POB', path: 'pobs', fill: async () => {}, stored: {} },
  { title: 'Propose a label', path: 'labels', fill: pickImage, stored: {} },
  {
    title: 'Propose an album',
    path: 'albums',
    async fill(page) {
      await pickImage(page);
      await toggleOptions(page, 'Artist(s)', 'Foxlight');
      await page.getByRole('combobox', { name: 'Type' }).click();
      // Takes whichever type comes first, so stored says nothing about the type.
      await page.getByRole('option').first().click();
      // Name, cover, artist and type are set by now, and the form must still refuse to be sent
      // without a release date.
      await expect(submitButton(page)).toBeDisabled();
      // Opens the calendar just to leave it by going back. Had that left the form instead,
      // chooseToday would not find the field again.
      await page.getByRole('button', { name: 'Release date' }).click();
      // Closes the calendar only: no navigation follows, for which this would wait.
      await page.goBack({ timeout: 500 }).catch(() => null);
      await chooseToday(page, 'Release date');
      // One text becomes two versions: it is split at line breaks, the spaces around "Dawn" are
      // cut and the blank line is dropped, which leaves Dawn and Dusk as in stored.
      await page.getByRole('textbox', { name: 'Versions' }).fill(' Dawn \n\nDusk');
    },
    stored: { artists: [{ name: 'Foxlight' }], versions: [{ version: 'Dawn' }, { version: 'Dusk' }] },
  },
  {
    title: 'Propose a member',
    path: 'members',
    async fill(page) {
      await pickImage(page);
      await toggleOptions(page, 'Artists', 'Foxlight');
      // The join date and the positions are stored with the membership, inside the entry of
      // artists. No leave date is entered, and it must come back as null.
      await chooseToday(page, 'Join date');
      await toggleOptions(page, 'Positions', 'Leader');
      await page.getByRole('combobox', { name: 'Main artist' }).click();
      await page.getByRole('option', { name: 'Foxlight' }).click();
    },
    stored: {
      mainArtistId: artistIdOf('Foxlight'),
      artists: [{ positions: ['leader'], joinDate: expect.any(String), leaveDate: null }],
    },
  },
  {
    title: 'Propose an artist',
    path: 'artists',
    async fill(page) {
      await pickImage(page);
      await page.getByRole('textbox', { name: 'Aliases' }).fill('PK');
      // The labels come back as the codes JP and INTL. Arrays are compared in order, so the codes
      // must follow the order of the ticks.
      await toggleOptions(page, 'Countries', 'Japan', 'International');
      await page.getByRole('radio', { name: 'Soloist' }).click();
      await toggleOptions(page, 'Label', 'Blue Hour Music');
    },
    stored: { aliases: ['PK'], countries: ['JP', 'INTL'], soloist: true, label: { name: 'Blue Hour Music' } },
  },
];

// Makes one test for each kind. Each starts from a collector without proposals, which the first
// check confirms, and this lets the test later take the first proposal it reads as its own.
for (const { title, path, fill, stored } of kinds) {
  test(`"${title}" leads to a proposal that is listed, edited and withdrawn`, async ({ page }) => {
    await signIn(page, 'linus');
    await page.goto('/scan');
    await page.getByRole('button', { name: 'My proposals' }).click();
    await expect(page.getByText('No proposals yet')).toBeVisible();
    await button(page, 'Go back').click();
    await page.getByRole('button', { name: 'Propose to the catalogue' }).click();
    await page.getByRole('button', { name: title }).click();

    await expect(submitButton(page)).toBeDisabled();
    // The outer spaces are there on purpose: the edit form below must show "Paper Kite" without
    // them.
    await nameField(page).fill(' Paper Kite ');
    await fill(page);
    await submitButton(page).click();
    await expect(heading(page, /proposal submitted$/)).toBeVisible();
    await button(page, 'My proposals').click();
    await expect(entry(page, 'Paper Kite')).toContainText('PENDING');

    await button(entry(page, 'Paper Kite'), 'Edit').click();
    await expect(nameField(page)).toHaveValue('Paper Kite');
    await nameField(page).fill('Paper Crane');
    await button(page, 'Save changes').click();
    await button(page, 'My proposals').click();
    await expect(entry(page, 'Paper Crane')).toBeVisible();
    const [proposal] = await readProposals(page);
    // Not each proposal needs to have a public id, so the plain id serves as the address where it
    // is missing.
    const address = proposal!.entityPublicId ?? proposal!.entityId;
    // The entry is still pending, hence includeProposed. The comparison comes after an edit that
    // changed the name alone, so it also shows that saving kept the artists, versions, labels and
    // other values from the first submission.
    expect(await read(page, `/${path}/${address}?includeProposed=true`)).toMatchObject({
      ...stored,
      name: 'Paper Crane',
    });

    await button(entry(page, 'Paper Crane'), 'Withdraw').click();
    // The dialog's button has the same label as the one in the entry, so the search is confined to
    // the dialog.
    await button(page.getByRole('alertdialog'), 'Withdraw').click();
    await expect(page.getByText('Proposal withdrawn')).toBeVisible();
    await expect(heading(page, 'No proposals yet')).toBeVisible();
    // The list that the edit was opened from is the one that is shown.
    await button(page, 'Go back').click();
    await expect(heading(page, 'Propose to the catalogue')).toBeVisible();
  });
}

test('a known name shows its matches, moves no field and blocks nothing', async ({ page }) => {
  await signIn(page, 'linus');
  // In a query a plus stands for a space, so the form receives "video call, kiln shop" and has to
  // find "Video call, Kiln Shop" in spite of the capitals.
  await page.goto(`${FORM}?resource=pob&entry=selector&query=video+call,+kiln+shop`);
  await page.getByRole('button', { name: /^Possible matching POBs/ }).click();
  await expect(page.getByText('Video call, Kiln Shop · Pending')).toBeVisible();
  await button(page, 'Close').click();
  await expect(submitButton(page)).toBeEnabled();

  await page.goto(`${FORM}?resource=artist`);
  await pickImage(page);
  // Measures anew at each call. The whole box is compared, so a list of matches that moved or
  // resized this button would fail the test.
  const placeOfNextField = () => button(page, 'Change image').boundingBox();
  const place = await placeOfNextField();
  await nameField(page).fill('foxlight');
  const matches = page.getByRole('button', { name: /^Possible matches.*Foxlight/ });
  // This wait has to come before the second measurement, which would otherwise be taken before the
  // matches could move anything.
  await expect(matches).toBeVisible();
  expect(await placeOfNextField()).toEqual(place);
  await matches.click();
  await button(page, 'View entry: Foxlight').click();
  await expect(page).toHaveURL('/artists/foxlight');
  // Viewing the match must not cost the collector the draft: the typed name is there again and the
  // form can be sent.
  await page.goBack();
  await expect(nameField(page)).toHaveValue('foxlight');
  await expect(submitButton(page)).toBeEnabled();
});

test('a member that a card lacks is proposed on the way, and can be chosen on return', async ({ page }) => {
  await signIn(page, 'linus');
  await page.goto('/scan');
  await addPhotos(page, [await photograph(page, 'unknown')]);
  await readyPhotos(page).click();
  await button(page, 'Scan').click();
  // The service loads its index at the first scan.
  await button(page, 'Propose photocard').click({ timeout: 30_000 });
  // The artist and the album are chosen before the detour, so that the chips checked at the end
  // prove that they outlast it.
  await toggleOptions(page, 'Artist / Group', 'Foxlight');
  await toggleOptions(page, 'Albums', 'Firefly Radio');

  await proposeFromSelect(page, 'Members', 'Dalbit', 'Propose a member');
  // The way back leads to the select while it is open, so the option is clicked as it stands,
  // without pressing the field first as toggleOptions does.
  await page.getByRole('checkbox', { name: /^Dalbit.*Pending/ }).click();
  for (const name of ['Foxlight', 'Firefly Radio', 'Dalbit']) await expect(chip(page, name)).toBeVisible();
  await expect(button(page, 'Submit Proposal')).toBeEnabled();
});

test("a batch's selects and an artist's page open the album form with that artist", async ({ page }) => {
  await signIn(page, 'linus');
  await page.goto('/scan');
  await pickPhotos(page, page.getByRole('button', { name: /^Contribute content/ }), [
    await photograph(page, 'unknown'),
  ]);
  await toggleOptions(page, 'Artist / Group', 'Foxlight');
  // The album form has two sources here: its name comes from this search and its artist from what
  // the batch has already chosen.
  await searchInVain(page, 'Albums', 'Paper Kite');
  await button(page, 'Propose an album').click();
  await expect(nameField(page)).toHaveValue('Paper Kite');
  await expect(chip(page, 'Foxlight')).toBeVisible();
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/scan/contribute');
  await expect(button(page, 'Review batch')).toBeVisible();
  await expect(chip(page, 'Foxlight')).toBeVisible();

  await page.goto('/artists/foxlight');
  await button(page, 'Propose an album').click();
  // The artist's page has no search to take a name from, so the name stays empty while the artist
  // is still filled in.
  await expect(nameField(page)).toHaveValue('');
  await expect(chip(page, 'Foxlight')).toBeVisible();
});

test('a name that is longer than a search may be is looked up by its start', async ({ page }) => {
  await signIn(page, 'linus');
  const name = 'k'.repeat(128);
  const search = async (path: string, type: () => Promise<unknown>) => {
    // The wait starts before the action, or a quick answer could slip past it. The pattern demands
    // a name that begins with k, which skips requests for the same path without one.
    const [answer] = await Promise.all([page.waitForResponse(new RegExp(`/api/${path}\\?.*name=k`)), type()]);
    // Of the 128 letters the request may carry the first 100, and the status of 200 shows that the
    // service takes a name of that length.
    expect([answer.status(), new URL(answer.url()).searchParams.get('name')]).toEqual([200, name.slice(0, 100)]);
  };
  await search('pobs', () => page.goto(`${FORM}?resource=pob&entry=selector&query=${name}`));
  await search('artists', () => page.goto(`${FORM}?resource=artist&entry=selector&query=${name}`));
  // Opens the label select, whose search field is a second way for a long name to reach a request;
  // the two calls above bring it in by link.
  await page.getByRole('combobox', { name: 'Label' }).press('Enter');
  await search('labels', () => page.getByRole('textbox', { name: 'Search...' }).fill(name));
});

test('a label that an artist lacks is proposed on the way, and holds the artist back', async ({ page }) => {
  await signIn(page, 'linus');
  await page.goto(`${FORM}?resource=artist`);
  await nameField(page).fill('Paper Kite');
  await pickImage(page);
  // The name is a trap for decoding twice: %41 is the code of the letter A, so one decoding too
  // many would turn it into "100A Sound".
  await proposeFromSelect(page, 'Label', '100%41 Sound', 'Propose a label');
  await page.getByRole('checkbox', { name: '100%41 Sound (pending)' }).click();
  // A pending label does not stop the artist from being submitted; it holds back the publication,
  // and the list says so.
  await submitButton(page).click();
  await button(page, 'My proposals').click();
  await expect(entry(page, 'Paper Kite')).toContainText('Publication is waiting for: 100%41 Sound (pending)');
});

test('a rejected album is corrected, keeps its versions, and opens once accepted', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto('/scan/proposals');
  // The form is opened before the review below, so that it holds an outdated state when its
  // changes are saved.
  await button(entry(page, 'Patchwork'), 'Edit').click();
  await expect(nameField(page)).toHaveValue('Patchwork');
  const readAlbum = () => read<AlbumDetail>(page, '/albums/patchwork?includeProposed=true');
  const [stitch] = (await readAlbum()).versions;
  const { id } = (await readProposals(page, 'Patchwork'))[0]!;
  // A review with a text rejects the proposal and gives that text as the reason; the calls without
  // one further down accept.
  await review(page, id, 'One version is missing');

  await page.getByRole('textbox', { name: 'Versions 1' }).fill('Seam ver.');
  // Saving is refused because the proposal was reviewed in the meantime. The typed version must
  // stay in the field, so that the work is not lost with the refusal.
  await button(page, 'Save changes').click();
  await expect(page.getByText('reopen the proposal to refresh it if it changed')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Versions 1' })).toHaveValue('Seam ver.');

  await button(page, 'Go back').click();
  await expect(entry(page, 'Patchwork')).toContainText(/REJECTED.*: One version is missing/);
  // Opening the form again loads the rejected state, and from there the same change is accepted.
  await button(entry(page, 'Patchwork'), 'Edit').click();
  await page.getByRole('textbox', { name: 'Versions 1' }).fill('Seam ver.');
  // Takes away the last row, so that the one added next becomes row 2.
  await button(page, 'Remove').last().click();
  await button(page, 'Add version').click();
  await page.getByRole('textbox', { name: 'Versions 2' }).fill('Zip ver.');
  await button(page, 'Save changes').click();
  await button(page, 'My proposals').click();
  await expect(entry(page, 'Patchwork')).toContainText(/PENDING.*: One version is missing/);
  // The renamed version keeps its id, which shows that it was changed in place and not replaced.
  // Arrays must agree in length, so the removed version has to be gone.
  expect((await readAlbum()).versions).toMatchObject([
    { id: stitch!.id, version: 'Seam ver.' },
    { version: 'Zip ver.' },
  ]);

  const artist = (await readProposals(page)).find(({ entityPublicId }) => entityPublicId === 'quilt-club');
  // The artist is accepted before the album, since a proposal waits for a parent that is itself
  // pending.
  await review(page, artist!.id);
  await review(page, id);
  await page.getByRole('tab', { name: 'Approved' }).click();
  await expect(entry(page, 'Patchwork')).toContainText('APPROVED');
  // Needs no label as long as an accepted entry holds a single button; with a second one the
  // strict locator would fail.
  await entry(page, 'Patchwork').getByRole('button').click();
  await expect(page).toHaveURL('/albums/patchwork');
});

test('a moderator adds at once, unless a parent is pending or the artist is not hers', async ({ page }) => {
  await signIn(page, 'sora');
  await page.goto('/artists/foxlight');
  await button(page, 'Propose a member').click();
  await nameField(page).fill('Dalbit');
  await pickImage(page);
  // With an artist that is not the moderator's, the button changes from adding to submitting. The
  // click on the chip below takes the artist out again, and the change with it.
  await toggleOptions(page, 'Artists', 'NOVALUNE');
  await expect(submitButton(page)).toBeEnabled();
  await chip(page, 'NOVALUNE').click();
  await button(page, 'Add to catalogue').click();
  await expect(heading(page, 'Member added to the catalogue')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page).toHaveURL('/artists/foxlight');
  const [member] = await readProposals(page, 'Dalbit');
  // Read without includeProposed, unlike the pending entries elsewhere, because the member is
  // already in the catalogue. No main artist was chosen by hand, so the form must have taken the
  // one artist that was left.
  const { mainArtistId } = await read<MemberDetail>(page, `/members/${member!.entityPublicId}`);
  expect(mainArtistId).toBe(artistIdOf('Foxlight'));

  await page.goto(`${FORM}?resource=artist`);
  await nameField(page).fill('Paper Kite');
  await pickImage(page);
  await toggleOptions(page, 'Subunits', 'Foxlight');
  await expect(button(page, 'Add to catalogue')).toBeEnabled();
  // A pending parent turns adding into submitting, and the button stays disabled while the artist
  // has both a subunit and a parent group. Removing Foxlight resolves that.
  await toggleOptions(page, 'Parent groups', 'QUILT CLUB');
  await expect(submitButton(page)).toBeDisabled();
  await chip(page, 'Foxlight').click();
  await submitButton(page).click();
  await expect(heading(page, 'Artist proposal submitted')).toBeVisible();
});

test('through a failed upload, no connection, a lost answer and a double tap, one artist is made', async ({
  page,
  context,
  service,
}) => {
  await signIn(page, 'linus');
  await page.goto(`${FORM}?resource=artist`);
  await nameField(page).fill('Paper Kite');
  await pickImage(page);
  await page.getByRole('textbox', { name: 'Aliases' }).fill('PK');
  const fail = async () => {
    await submitButton(page).click();
    await expect(page.getByText('Could not submit this artist.')).toBeVisible();
  };

  // Without a connection the form would wait for the collector's rights.
  await expect(submitButton(page)).toBeEnabled();
  await context.setOffline(true);
  await fail();
  await context.setOffline(false);
  await service.rule({ path: '/api/upload', status: 500, times: 1 });
  await fail();
  // Counting starts after the two failures that left no uploaded image. The next attempt uploads
  // it, and the last one must reuse it, which makes one upload in total.
  const uploads = countRequests(page, '/api/upload');
  // Here the answer gets lost, so the page cannot tell whether the artist was made. Sending again
  // must still end in a single artist.
  await service.rule({ method: 'POST', path: '/api/artists', drop: 'after' });
  await fail();
  await service.clearRules();

  const posts: string[] = [];
  page.on('request', (request) => request.method() === 'POST' && posts.push(new URL(request.url()).pathname));
  // The name changes between the lost answer and the retry. The one artist that exists in the end
  // must carry the new name, so an earlier result may not simply be handed back as it was.
  await nameField(page).fill('Paper Crane');
  // Both clicks happen in one run of script, with no pause for the page to disable the button.
  // Playwright's own second click would wait for an enabled button and so miss the case.
  await submitButton(page).evaluate((element: HTMLElement) => [element.click(), element.click()]);
  await expect(heading(page, 'Artist proposal submitted')).toBeVisible();
  expect(posts.filter((path) => path === '/api/artists')).toHaveLength(1);
  expect(uploads()).toBe(1);
  const [proposal, ...others] = await readProposals(page);
  expect(others).toEqual([]);
  const artist = await read<ArtistDetail>(page, `/artists/${proposal!.entityPublicId}?includeProposed=true`);
  expect(artist).toMatchObject({ name: 'Paper Crane', aliases: ['PK'] });
});

test('whoever leaves a form while it is sent hears how it ended, and begins anew', async ({ page, service }) => {
  await signIn(page, 'linus');
  await page.goto('/scan/catalogue-proposal');
  const openForm = () => page.getByRole('button', { name: 'Propose a POB' }).click();
  const sendAndLeave = async (answer: object, outcome: string) => {
    // The delay leaves time to go back before the answer comes. The answer is spread last, so {
    // status: 500 } makes the request fail, while an empty object keeps the real result and merely
    // slows it.
    await service.rule({ method: 'POST', path: '/api/pobs', delayMs: 1000, times: 1, ...answer });
    await submitButton(page).click();
    await button(page, 'Go back').click();
    await expect(page.getByRole('status').getByText(outcome)).toBeVisible();
  };
  await openForm();
  await nameField(page).fill('Paper kite');
  await sendAndLeave({ status: 500 }, 'Could not submit your proposal.');
  await openForm();
  // Even after a failure the next form starts empty instead of bringing the old draft back.
  await expect(nameField(page)).toHaveValue('');
  await nameField(page).fill('Paper crane');
  await sendAndLeave({}, 'POB proposal submitted');
});

test('broken links open the picker or an empty form', async ({ page }) => {
  await signIn(page, 'linus');
  // Plain objects inherit a property called constructor, so a careless lookup of the resource by
  // name would find something. The link must lead to the picker instead.
  await page.goto(`${FORM}?resource=constructor&editId=nubi`);
  await expect(page.getByText('What would you like to add?')).toBeVisible();
  // The values are broken in different ways: two dots as an id, a query that decodes to a single
  // space, and a list that is opened but not closed. The form must open empty all the same.
  await page.goto(`${FORM}?resource=album&artistId=..&entry=selector&query=+&relatedArtistIds=[`);
  await expect(nameField(page)).toHaveValue('');
  await page.goto(`${FORM}?resource=label&editId=nobody`);
  await expect(page.getByText('Could not load this proposal.')).toBeVisible();
});

test('the list pages, filters, waits for a connection, and words a failed withdrawal by its cause', async ({
  page,
  context,
  service,
}) => {
  await signIn(page, 'mina');
  await page.goto('/scan/proposals');
  // The wheel scrolls what lies under the mouse, so the pointer has to rest on the list first.
  await entry(page, 'Patchwork').hover();
  // Scrolls again and again until the entry from further down has loaded. The short timeout inside
  // keeps one round from using up the time for the others.
  await expect(async () => {
    await page.mouse.wheel(0, 1200);
    await expect(entry(page, 'Shop gift')).toBeVisible({ timeout: 500 });
  }).toPass();

  await page.getByRole('textbox', { name: 'Search proposals' }).fill('Tiny Kiln');
  await expect(page.getByTestId('proposal').filter({ visible: true })).toHaveCount(1);
  const withdraw = async () => {
    await button(entry(page, 'Tiny Kiln Music'), 'Withdraw').click();
    await button(page.getByRole('alertdialog'), 'Withdraw').click();
  };
  await service.rule({ method: 'DELETE', path: '/api/users/proposals/*', status: 500, times: 1 });
  // Registered before the withdrawal, because the failed request makes the page read its list
  // again. Waiting for that read before the review keeps the list unaware of it.
  const refetch = page.waitForResponse(/\/api\/users\/proposals\?/);
  await withdraw();
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  // A list that already knew of the review would offer no withdrawal.
  await refetch;
  await review(page, (await readProposals(page, 'Tiny Kiln'))[0]!.id);
  // The list still offers the withdrawal although the proposal has been accepted, so the service
  // refuses, and the text names that cause instead of the general one.
  await withdraw();
  await expect(page.getByText('This proposal can no longer be withdrawn.')).toBeVisible();
  await expect(entry(page, 'Tiny Kiln Music')).toContainText('APPROVED');

  await context.setOffline(true);
  await page.getByRole('tab', { name: 'Rejected' }).click();
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(entry(page, 'Tiny Kiln Music')).toBeHidden();
  await context.setOffline(false);
  // The list loads by itself once the connection is back, without a press on Retry. The search for
  // "Tiny Kiln" still applies, and so nothing rejected matches until it is cleared.
  await expect(heading(page, 'No matching proposals')).toBeVisible();
  await button(page, 'Clear').click();
  await expect(entry(page, 'Patchwork')).toBeVisible();
});
