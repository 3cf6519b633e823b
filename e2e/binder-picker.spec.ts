/*
 * Works through the dialog that puts cards into the slots of a binder: one card, several at once,
 * placeholders, sorting and filtering. editNewBinder prepares an empty binder in edit mode, and
 * openPicker then opens the dialog on it. Requests are held, refused or left without an answer to
 * see that the screen turns back or keeps the choice. readSlots then tells what the service has
 * stored.
 */
import type { Page } from '@playwright/test';
import { expectAccessible } from './accessibility';
import { createBinder, openPicker, readBinders } from './binders';
import { expect, signIn, test } from './fixtures';
import { holdRequests } from './heldRequests';

/** Opens a new binder of four slots for editing. */
async function editNewBinder(page: Page) {
  await signIn(page, 'jun');
  // Two rows of two make four slots, few enough for a test to choose more cards than fit.
  const { id } = await createBinder(page, { gridRows: 2, gridCols: 2 });
  await page.goto(`/binders/${id}`);
  await page.getByRole('button', { name: 'Edit binder' }).click();
}

/**
 * Looks only at the first page of the first binder, so the tests rely on the new binder being the
 * first one listed. Gives undefined when there is none.
 */
const readSlots = async (page: Page) => (await readBinders(page))[0]?.pages[0]?.slots;

test('a refused pick turns back and says so; a card and a placeholder are saved', async ({ page, service }) => {
  await editNewBinder(page);
  const filled = page.getByRole('button', { name: 'Photocard slot' });

  await service.rule({ method: 'PUT', path: '/api/binders/pages/*', status: 500, times: 1 });
  // The card shows in its slot before the service has answered. Holding the request keeps that
  // state long enough to be checked; otherwise the refusal could empty the slot first.
  const release = await holdRequests(page, '/api/binders/pages/*/slots/*');
  const picker = await openPicker(page);
  await picker.getByTestId('card').first().click();
  await expect(filled).toHaveCount(1);
  release();
  await expect(page.getByText('Failed to update binder slot')).toBeVisible();
  await expect(filled).toHaveCount(0);

  await openPicker(page);
  await picker.getByTestId('card').first().click();
  await expect(page.getByText('Slot updated')).toBeVisible();

  await openPicker(page);
  await picker.getByRole('tab', { name: 'Placeholder' }).click();
  // Two characters are typed, but the blank does not count, so the search still asks for more.
  await picker.getByLabel('Search a photocard').fill('n ');
  await expect(picker.getByText('Type at least 2 characters.')).toBeVisible();
  await picker.getByLabel('Search a photocard').fill('no such card');
  await expect(picker.getByText('No results')).toBeVisible();
  await picker.getByLabel('Search a photocard').fill('nari');
  await picker.getByTestId('card').first().click();
  await expect(page.getByText('Placeholder added')).toBeVisible();

  // The length has to match too: the refused pick left nothing behind, and the two later ones took
  // slots 0 and 1.
  expect(await readSlots(page)).toMatchObject([
    { slotIndex: 0, isPlaceholder: false },
    { slotIndex: 1, isPlaceholder: true },
  ]);
  // The placeholder tab was used last, yet a reopened picker begins with the collection again.
  await openPicker(page);
  await expect(picker.getByRole('tab', { name: 'Collection' })).toHaveAttribute('aria-selected', 'true');
});

test('several cards whose answer was lost are added once; those that do not fit are counted', async ({
  page,
  service,
}) => {
  await editNewBinder(page);
  const picker = page.getByRole('dialog', { name: 'Select a photocard' });
  // Leaves the picker open with the first cards chosen and returns the add button unpressed, so
  // that a test can set a rule before the press or press it a second time.
  const select = async (count: number) => {
    await openPicker(page);
    await picker.getByRole('button', { name: 'Select several cards' }).click();
    for (let index = 0; index < count; index++) await picker.getByTestId('card').nth(index).click();
    return picker.getByRole('button', { name: `Add selected cards (${count})` });
  };

  const add = await select(2);
  // Without times, the answers to repeated requests are lost as well, so the failure reaches the
  // screen although the cards may have been stored. The second press must then not store them
  // again: two slots are filled, not four.
  await service.rule({ path: '/api/binders/*/slots/bulk', drop: 'after' });
  await add.click();
  await expect(page.getByText('Failed to add cards to the binder')).toBeVisible();
  await service.clearRules();
  await add.click();
  await expect(page.getByText('2 cards added')).toBeVisible();
  await expect(picker).toBeHidden();
  expect(await readSlots(page)).toHaveLength(2);

  // Two of the four slots are taken, so of four more cards two go in and two are reported.
  await (await select(4)).click();
  await expect(page.getByText('2 cards did not fit')).toBeVisible();
  expect(await readSlots(page)).toHaveLength(4);
});

test('what was chosen stays over a lost connection and a look at a card', async ({ page, context }) => {
  await editNewBinder(page);
  const picker = await openPicker(page);
  await picker.getByRole('button', { name: 'Select several cards' }).click();
  for (const index of [0, 1]) await picker.getByTestId('card').nth(index).click();
  // Chosen and given back, however quickly.
  await picker.getByTestId('card').nth(2).dblclick();

  // While the picker is open, the page behind it can be hidden from role queries, hence
  // includeHidden. The control goes and comes back with the connection, which tells the test that
  // the page has noticed each change.
  const editControl = page.getByRole('button', { name: 'Stop editing binder', includeHidden: true });
  await context.setOffline(true);
  await expect(editControl).toHaveCount(0);
  await context.setOffline(false);
  await expect(editControl).toHaveCount(1);

  // The right click is on a card that was not chosen. It opens a menu and must not add to the
  // choice, so the button below still counts two.
  await picker.getByTestId('card').nth(2).click({ button: 'right' });
  await page.getByRole('button', { name: 'View details' }).click();
  await expect(page).toHaveURL(/photocards/);
  await expect(picker).toBeHidden();
  await page.goBack();
  await picker.getByRole('button', { name: 'Add selected cards (2)' }).click();
  await expect(page.getByText('2 cards added')).toBeVisible();
});

test('sort and filter open above the picker, which keeps its place; only "Show results" applies', async ({ page }) => {
  await editNewBinder(page);
  const picker = await openPicker(page);
  const filter = page.getByRole('dialog', { name: 'Filter by' });
  const filterButton = picker.getByRole('button', { name: 'Filter', exact: true });
  await expect(picker.getByTestId('card').first()).toBeVisible();
  await expectAccessible(page);

  await picker.getByRole('button', { name: 'Sort', exact: true }).click();
  await page.getByRole('radio', { name: 'Artist/Group' }).click();
  await expect(picker.getByRole('button', { name: 'Sort', pressed: true })).toBeVisible();

  const scrolledTo = picker.getByTestId('card').nth(10);
  // A trial click scrolls the card into view and checks that it could be pressed, but does not
  // press it.
  await scrolledTo.click({ trial: true });
  const place = await scrolledTo.boundingBox();
  await filterButton.click();
  await filter.getByRole('checkbox').first().click();
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await expect(filter).toBeHidden();
  // An equal position shows that the list behind neither scrolled nor changed its order while the
  // filter was open.
  expect(await scrolledTo.boundingBox()).toEqual(place);

  await filterButton.click();
  // Escape dropped the tick made before, so the filter opens without it.
  await expect(filter.getByRole('checkbox').first()).not.toBeChecked();
  // The artist choices were open already, so this press folds them away and the next one opens the
  // members. The first checkbox is then a member.
  await filter.getByRole('button', { name: /^Artist/ }).click();
  await filter.getByRole('button', { name: /^Member/ }).click();
  const member = filter.getByRole('checkbox').first();
  // The name is the part of the label before the first comma: "Nari, 12" would give "Nari".
  const [name = ''] = (await member.getAttribute('aria-label'))?.split(',') ?? [];
  await member.click();
  await filter.getByRole('button', { name: 'Show results' }).click();

  await expect(filterButton).toHaveAttribute('aria-pressed', 'true');
  // Zero cards without the name would also be true of an empty list, so the next check asks for
  // one that has it.
  await expect(picker.getByTestId('card').filter({ hasNotText: name })).toHaveCount(0);
  await expect(picker.getByTestId('card').first()).toContainText(name);
});

test('a collection or filter choices that failed to load say so, and come with Retry', async ({ page, service }) => {
  // Both rules are set before the binder opens, so that the first reads already fail, and they
  // hold until cleared.
  await service.rule({ path: '/api/collection-sync', status: 403 });
  await service.rule({ path: '/api/user-photocards/users/*', status: 403 });
  await editNewBinder(page);
  const picker = await openPicker(page);
  await expect(picker.getByText('Unable to load this collection.')).toBeVisible();

  await picker.getByRole('button', { name: 'Filter', exact: true }).click();
  const filter = page.getByRole('dialog', { name: 'Filter by' });
  await expect(filter.getByText('Could not load options.')).toBeVisible();
  await service.clearRules();
  await filter.getByRole('button', { name: 'Retry' }).click();
  await expect(filter.getByRole('checkbox').first()).toBeVisible();
  await filter.getByRole('button', { name: 'Show results' }).click();
  await expect(filter).toBeHidden();

  // The retry in the filter loaded only its own choices. The collection behind it still shows its
  // failure and needs a press of its own.
  await picker.getByRole('button', { name: 'Retry' }).click();
  await expect(picker.getByTestId('card').first()).toBeVisible();
});
