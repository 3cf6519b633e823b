/*
 * Takes collection goals through their life in a phone-sized window: creating, filling, editing
 * and deleting them, and opening one that belongs to somebody else. The tests act through the page
 * and read the result from its headings and tiles. Several of them concern timing, such as a save
 * that is answered late, a read that fails during an edit or a lost connection. Those hold
 * requests back or set service rules before the action, and start waiting for a response before
 * they trigger it.
 */
import { goalIdOf } from '../service/rest/goals/sampleData';
import { expectAccessible } from './accessibility';
import { expect, signIn, test } from './fixtures';
import { holdRequests } from './heldRequests';
import { button, heading, tiles } from './locators';

/**
 * This goal belongs to mina. The last test opens the same address as jun to see it refused.
 */
const AUTUMN = `/goals/${goalIdOf('Every autumn leaf')}`;

// The fixed points used below, such as 60, 650, lie inside this window and would meet other cards
// in one of another size.
test.use({ viewport: { width: 360, height: 740 } });

test('a goal is created, follows the collection, fills the wants, is edited and deleted', async ({ page }) => {
  // Triples the timeout for this long chain of steps, each of which builds on the one before.
  test.slow();
  await signIn(page, 'jun');
  await page.goto('/library');
  await button(page, 'Create, My goals').click();
  await page.getByLabel('Goal name').fill(' Whales ');
  // A name alone isn't enough to save, since no card is selected yet.
  await expect(button(page, 'Save')).toBeDisabled();
  await page.getByLabel('Search the Catalogue').fill('glass whale');
  await expect(heading(page, 'Search results')).toBeVisible();
  await expect(tiles(page).first()).toContainText('GLASS WHALE');
  // The position before any selection, to compare with the one after the taps.
  const place = await tiles(page).first().boundingBox();
  for (const index of [0, 1, 1, 2]) await tiles(page).nth(index).click();
  // Or the next quick tap would meet another card.
  expect(await tiles(page).first().boundingBox()).toEqual(place);
  // Four taps, two of them at index 1, must end with three cards selected.
  await expect(page.getByText('Selected: 3 / 1000')).toBeVisible();
  await expectAccessible(page);
  // An impatient double click must still lead to the new goal's page.
  await button(page, 'Save').dblclick();
  await expect(heading(page, '0 / 3 owned')).toBeVisible();

  await tiles(page).first().click();
  await button(page, /^Have/).click();
  await expect(button(page, /^Have/)).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Go back').click();
  await expect(heading(page, '1 / 3 owned')).toBeVisible();
  await expect(heading(page, 'Owned cards')).toBeVisible();
  // Not back to the form.
  await button(page, 'Go back').click();
  await button(page, 'Whales 1 / 3 owned').click();

  await button(page, 'Add missing cards to wanted').click();
  // Three cards less the one just marked as owned leave two, and both must then show as wanted.
  await expect(page.getByText('2 missing cards will be added')).toBeVisible();
  await button(page, 'Confirm addition').click();
  await expect(button(page, /, Want$/)).toHaveCount(2);

  await button(page, 'Edit').click();
  await expect(button(page, 'Delete goal')).toBeHidden();
  await page.getByLabel('Goal name').fill('One whale');
  // The numbers close up after a removal, so the same button is pressed twice: three cards become
  // two, then one. The first card stays, which is the owned one, and so the goal is complete.
  await button(page, 'Remove 2').click();
  await button(page, 'Remove 2').click();
  await button(page, 'Save').click();
  await expect(heading(page, 'One whale')).toBeVisible();
  await expect(page.getByText('Complete · 100%', { exact: true })).toBeVisible();
  await expect(button(page, 'Add missing cards to wanted')).toBeHidden();

  // New cards stand before all that have loaded.
  await button(page, 'Edit').click();
  await page.getByLabel('Search the Catalogue').fill('foxlight');
  await expect(tiles(page).first()).toContainText('Foxlight');
  // Two new cards join the one that is left, which gives three tiles with one owned.
  for (const index of [0, 1]) await tiles(page).nth(index).click();
  await button(page, 'Save').click();
  await expect(heading(page, '1 / 3 owned')).toBeVisible();
  await expect(tiles(page)).toHaveCount(3);

  await button(page, 'Delete goal').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete goal' }).click();
  await expect(page).toHaveURL('/goals');
  await expect(heading(page, 'Create your first goal with a selection of photocards.')).toBeVisible();
});

test('a long goal keeps its place when a card in it is marked', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto(`/goals/${goalIdOf('The whole moon')}`);
  // Brings the pointer over the list, so that the wheel scrolls it.
  await tiles(page).first().hover();
  // Tells which card is topmost at a point in the window by the address of its picture. The result
  // is undefined where no card lies or something else covers it.
  const getPictureAt = (x: number, y: number) =>
    page.evaluate(
      (point) =>
        document
          .elementFromPoint(...point)
          ?.closest('[data-testid=card]')
          ?.querySelector('img')?.src,
      [x, y] as const,
    );
  // Beyond the cards with which the goal opens.
  await Promise.all([page.waitForResponse(/reduced\/batch/), page.mouse.wheel(0, 3000)]);
  await expect.poll(() => getPictureAt(60, 650)).toBeTruthy();
  // Two cards of the same column, one above the other. Marking the lower one must move it away
  // without shifting the upper one.
  const [above, marked] = [await getPictureAt(60, 250), await getPictureAt(60, 650)];

  await page.mouse.click(60, 650, { button: 'right' });
  await button(page, /^Have/).click();
  await page.keyboard.press('Escape');
  await expect.poll(() => getPictureAt(60, 650)).not.toBe(marked);
  // Until the menu has gone, it covers both.
  await expect.poll(() => getPictureAt(60, 250)).toBe(above);
});

test('a goal that is saved late leaves the card in front, and takes the place of its form', async ({ page }) => {
  await signIn(page, 'jun');
  await page.goto('/goals/new');
  await page.getByLabel('Goal name').fill('Whales');
  await tiles(page).first().click();
  // Installed before Save is pressed, so that the request is caught and stays unanswered while the
  // test moves on to a card.
  const release = await holdRequests(page, '/api/collection-goals');
  await button(page, 'Save').click();
  await tiles(page).nth(1).click({ button: 'right' });
  await button(page, 'View details').click();
  await expect(page).toHaveURL(/photocards/);

  // The wait begins before the release, or a quick response could be missed.
  const save = page.waitForResponse(/collection-goals$/);
  release();
  await (await save).finished();
  await expect(page).toHaveURL(/photocards/);
  // The finished save must not pull the user away from the card. Going back then leads to the goal
  // itself instead of the form that was open before.
  await button(page, 'Go back').click();
  await expect(heading(page, '0 / 1 owned')).toBeVisible();
});

test('a refused save and a failed read leave the form as it is', async ({ page, service }) => {
  await signIn(page, 'mina');
  await page.goto(AUTUMN);
  await expect(page.getByText('Unavailable Catalogue cards: 1.')).toBeVisible();
  await button(page, 'Edit').click();
  await page.getByLabel('Goal name').fill('Fallen leaves');

  // A change of a status has the goal read again.
  await service.rule({ path: '/api/collection-goals/*', status: 429 });
  await tiles(page).first().click({ button: 'right' });
  // The failed read must be over before the save is tried, so that its effect on the form is part
  // of the test.
  const reread = page.waitForResponse(/collection-goals\//);
  await button(page, /^Getting/).click();
  await reread;
  await page.keyboard.press('Escape');
  await button(page, 'Save').click();
  await expect(page.getByText('Could not save this change.')).toBeVisible();

  await service.clearRules();
  // Nothing is typed again: the new name appears only if the form has kept it through both
  // failures.
  await button(page, 'Save').click();
  await expect(heading(page, 'Fallen leaves')).toBeVisible();
});

test('without a connection, what was never read asks for one and comes with it', async ({ page, context }) => {
  await signIn(page, 'mina');
  await page.goto(AUTUMN);
  // The goal must have loaded before the connection goes, so that just the data for the next step
  // is lacking.
  await expect(button(page, /, Want$/).first()).toBeVisible();
  await context.setOffline(true);
  await button(page, 'Add missing cards to wanted').click();
  await expect(page.getByText('Connect to the Internet to view your goals.')).toBeVisible();
  await expect(button(page, 'Confirm addition')).toBeDisabled();

  await context.setOffline(false);
  // The cards must come by themselves once the connection is back, with no further click.
  await expect(button(page, 'Open card 1')).toBeVisible();
});

test("another collector's goal doesn't open", async ({ page }) => {
  await signIn(page, 'jun');
  await page.goto(AUTUMN);
  await expect(page.getByText('This goal is unavailable or belongs to another account.')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
});
