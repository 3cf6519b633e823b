/*
 * Drives binders in a real browser at phone size and compares what the screen shows with what the
 * service holds. A test signs in as a sample user, reaches a binder through the library or by
 * address, acts on it, waits for a visible sign of the result and then reads the stored names back
 * with readPageNames. Both expectPage and swipeLeft work on the strip, the sideways scrolling row
 * of pages, so the width of the viewport is also the unit of a page's position. Failures are
 * staged with service rules, held requests or an offline context, which must be in place before
 * the click that meets them.
 */
import type { Page } from '@playwright/test';
import { expectAccessible } from './accessibility';
import { createBinder, openPicker, readBinders } from './binders';
import { expect, signIn, test } from './fixtures';
import { holdRequests } from './heldRequests';
import { button, longPress } from './locators';

/**
 * The touch points of swipeLeft, x from 320 down to 50 at y 350, must lie within this size, and
 * expectPage multiplies by the width.
 */
const viewport = { width: 360, height: 740 };

/** Only the page in view is open to a screen reader. */
const nameField = (page: Page) => page.getByRole('textbox', { name: 'Page name' });
/**
 * The pattern fits 'Empty slot', 'Photocard slot' and 'Target slot 2' alike, so the strip is found
 * whether its pages are empty, filled or outlined.
 */
const strip = (page: Page) => page.getByRole('group').filter({ has: button(page, /slot/) });
/**
 * Scoped to the dialog because the button that opened it can bear the same name, as 'Delete
 * binder' does.
 */
const confirm = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click();
/**
 * Looks at the first binder of the answer alone, so the binder under test has to come first. The
 * result is undefined without a binder, and an unnamed page gives null.
 */
const readPageNames = async (page: Page) => (await readBinders(page))[0]?.pages.map(({ name }) => name);

/**
 * Waits for the counter, the selected tab and the scroll offset to agree. For page 3 the strip
 * must stand at (3 - 1) * 360 = 720. Without exact, a selected 'Page 30' would pass for 'Page 3'.
 */
async function expectPage(page: Page, number: number, count: number) {
  await expect(page.getByText(`Page ${number} of ${count}`)).toBeVisible();
  await expect(page.getByRole('tab', { name: `Page ${number}`, exact: true, selected: true })).toBeInViewport();
  // The glide has ended when the page stands in its place.
  await expect(strip(page)).toHaveJSProperty('scrollLeft', (number - 1) * viewport.width);
}

/**
 * The name must be one of the user's own binders, or reading its id throws. The returned record is
 * a snapshot from before the test's changes, and page 1 has settled by then, so a swipe may follow
 * directly.
 */
async function openBinder(page: Page, username: string, name: string) {
  await signIn(page, username);
  const binder = (await readBinders(page)).find((candidate) => candidate.name === name)!;
  await page.goto(`/binders/${binder.id}`);
  await expectPage(page, 1, binder.pages.length);
  return binder;
}

async function swipeLeft(page: Page) {
  // Raw touches don't wait for the pages to be painted, nor for a splash or a sheet to leave.
  await strip(page).hover({ trial: true });
  // DevTools sessions exist in Chromium only, so tests that swipe can't run in another browser.
  const session = await page.context().newCDPSession(page);
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 320, y: 350 }] });
  // Nine moves in steps of 30 take the finger from 320 to 50, which is 270 of the 360 pixels.
  for (let x = 290; x >= 50; x -= 30) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y: 350 }] });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test.use({ viewport, hasTouch: true });

test('from the empty library to a filled binder with named pages, its settings and its deletion', async ({ page }) => {
  // Triples the time limit for this long walk through a binder's whole life.
  test.slow();
  await signIn(page, 'jun');
  await page.goto('/library');
  await button(page, 'Create my first binder').click();
  await page.getByLabel('Binder name').fill('Tour');
  await button(page, 'Create binder').click();
  await button(page, /^Tour/).click();
  await button(page, 'Edit binder').click();

  const picker = await openPicker(page);
  const cards = picker.getByTestId('card');
  await cards.first().click();
  // openPicker takes the first empty slot, which is still this one until the card has landed.
  await expect(button(page, 'Photocard slot')).toHaveCount(1);
  await openPicker(page);
  await button(page, 'Select several cards').click();
  await cards.nth(1).click();
  await cards.nth(2).click();
  // The count in the button's name proves that both taps were taken as a selection.
  await button(page, 'Add selected cards (2)').click();
  await expect(picker).toBeHidden();
  await openPicker(page);
  await picker.getByRole('tab', { name: 'Placeholder' }).click();
  await picker.getByLabel('Search a photocard').fill('nari');
  await cards.first().click();
  await expect(page.getByText('Placeholder added')).toBeVisible();

  // The spaces are there to be trimmed: the stored name is expected as 'Seoul'. The name must also
  // outlast the swipe, the new page and the move, as editing ends only later.
  await nameField(page).fill(' Seoul ');
  await swipeLeft(page);
  await button(page, 'Add page').click();
  await expectPage(page, 2, 2);
  await nameField(page).fill('Busan');
  // The view follows the moved page: Busan goes from place 2 to place 1, and the field must still
  // show it there.
  await button(page, 'Move page left').click();
  await expectPage(page, 1, 2);
  await expect(nameField(page)).toHaveValue('Busan');
  await expectAccessible(page);
  await button(page, 'Stop editing binder').click();
  // The names are read only once editing has ended, since an earlier read could come before the
  // save.
  await expect(button(page, 'Edit binder')).toBeVisible();
  expect(await readPageNames(page)).toEqual(['Busan', 'Seoul']);

  await page.reload();
  await page.getByRole('tab', { name: 'Page 2' }).click();
  await expect(page.getByText('Seoul')).toBeInViewport();
  // One card picked alone and two picked together make 3. The placeholder has a longer name and is
  // checked apart, but the library counts it among its '4 cards'.
  await expect(button(page, 'Photocard slot')).toHaveCount(3);
  await expect(button(page, 'Photocard slot, Placeholder')).toBeVisible();

  await button(page, 'Binder settings').click();
  await page.getByLabel('Binder name').fill('World tour');
  await button(page, 'Save').click();
  await expect(page).not.toHaveURL(/settings/);
  await expect(page.getByRole('heading', { name: 'World tour' })).toBeVisible();

  await page.goto('/library');
  await expect(button(page, /^World tour/)).toContainText('4 cards');
  await button(page, /^World tour/).click();
  await button(page, 'Delete binder').click();
  await confirm(page, 'Delete binder');
  await expect(page.getByText('Start your collection')).toBeVisible();
  // Hidden tabs count too, so a second library screen left beneath the visible one would be
  // noticed.
  await expect(page.getByRole('tab', { name: 'Library', includeHidden: true })).toHaveCount(1);
});

test('pages turn by finger, dots and keys, and the binder stays open where a card was looked at', async ({ page }) => {
  await openBinder(page, 'mina', 'The big one');
  await swipeLeft(page);
  await expectPage(page, 2, 40);
  await page.keyboard.press('ArrowRight');
  await expectPage(page, 3, 40);
  await page.getByRole('tab', { name: 'Page 30' }).click();
  await expectPage(page, 30, 40);
  await page.keyboard.press('ArrowLeft');
  await expectPage(page, 29, 40);

  await button(page, 'Photocard slot').first().click();
  await expect(page).toHaveURL(/photocards\/.*source=binder/);
  // A binder opened afresh starts on page 1, so page 29 shows that the place was kept.
  await page.goBack();
  await expectPage(page, 29, 40);
});

for (const name of ['Foxlight, all seasons', 'Top loaders']) {
  test(`the edit controls of "${name}" cover no card`, async ({ page }) => {
    await openBinder(page, 'mina', name);
    await button(page, 'Edit binder').click();
    // The offline banner may arrive between two measurements, and push everything down.
    await expect(async () => {
      // A box is measured once, without waiting, and is null for an element that isn't visible.
      // Reading y then throws, and toPass measures everything again.
      const firstSlot = (await button(page, /slot/).first().boundingBox())!;
      const lastSlot = (await button(page, /slot/).last().boundingBox())!;

      for (const control of [nameField(page), button(page, 'Move page left'), button(page, 'Move page right')]) {
        const { y, height } = (await control.boundingBox())!;
        // A control may touch the slot but not overlap it: with the slot at y 200, a control at y
        // 150 passes with height 50 and fails with 51.
        expect(y + height).toBeLessThanOrEqual(firstSlot.y);
      }
      expect((await page.getByText(/^Page 1 of/).boundingBox())!.y).toBeGreaterThan(lastSlot.y + lastSlot.height);
    }).toPass({ timeout: 20_000 });
  });
}

test('a save that fails in part, or a lost connection, costs no typed name', async ({ page, context, service }) => {
  const { pages } = await openBinder(page, 'linus', 'Desk binder');
  const toggle = button(page, 'Stop editing binder');
  await button(page, 'Edit binder').click();
  await nameField(page).fill('Left');
  await page.getByRole('tab', { name: 'Page 2' }).click();
  await nameField(page).fill('Right');

  await context.setOffline(true);
  // Shows that the app has noticed the loss; going online at once could end it unseen.
  await expect(toggle).toBeHidden();
  await context.setOffline(false);
  await expect(nameField(page)).toHaveValue('Right');

  // The rule names the second page alone, so the first name is stored and the second is not:
  // ['Left', null].
  const secondPage = `/api/binders/pages/${pages[1]?.id}`;
  await service.rule({ path: secondPage, status: 500, times: 1 });
  // Holds the save under way for as long as it takes to see the toggle disabled.
  const release = await holdRequests(page, secondPage);
  await toggle.click();
  await expect(toggle).toBeDisabled();
  release();
  await expect(page.getByText('Could not save binder changes')).toBeVisible();
  await expect(nameField(page)).toHaveValue('Right');
  expect(await readPageNames(page)).toEqual(['Left', null]);

  // With no times given, this rule lasts until clearRules. A dropped request leads to the general
  // message, not to the one about binder changes.
  await service.rule({ path: '/api/binders/pages/*', drop: 'before' });
  await toggle.click();
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();

  await service.clearRules();
  await nameField(page).fill('Far right');
  // Leaving by this button has to save as well, not just the toggle.
  await button(page, 'Go back').click();
  await expect(button(page, 'Edit binder')).toBeVisible();
  expect(await readPageNames(page)).toEqual(['Left', 'Far right']);
});

test("the browser's way back saves what was typed, and a failure brings it back for editing", async ({
  page,
  service,
}) => {
  await signIn(page, 'linus');
  await page.goto('/library');
  // Starts from the library so that the browser has an entry to go back to.
  const openForEditing = async () => {
    await button(page, /^Desk binder/).click();
    await button(page, 'Edit binder').click();
  };
  await openForEditing();
  await nameField(page).fill('Left');
  await page.goBack();
  // The save runs while the browser leaves the binder, so the store is polled instead of read
  // once.
  await expect.poll(() => readPageNames(page)).toEqual(['Left', null]);

  await openForEditing();
  await nameField(page).fill('Leftmost');
  await service.rule({ path: '/api/binders/pages/*', status: 500, times: 1 });
  await page.goBack();
  await expect(page.getByText('Could not save binder changes')).toBeVisible();
  // 'Edit binder' is not pressed this time: after the failure the binder must open in editing with
  // the unsaved name.
  await button(page, /^Desk binder/).click();
  await expect(nameField(page)).toHaveValue('Leftmost');
  await button(page, 'Stop editing binder').click();
  await expect(button(page, 'Edit binder')).toBeVisible();
  expect(await readPageNames(page)).toEqual(['Leftmost', null]);
});

test('a page is added once and deleted; a refusal says so', async ({ page, service }) => {
  await signIn(page, 'jun');
  await page.goto(`/binders/${(await createBinder(page)).id}`);
  await button(page, 'Edit binder').click();

  // One refusal only, so the same deletion succeeds when it is tried again.
  await service.rule({ method: 'DELETE', path: '/api/binders/pages/*', status: 500, times: 1 });
  await button(page, 'Delete page').click();
  await confirm(page, 'Delete');
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await button(page, 'Delete page').click();
  await confirm(page, 'Delete');
  await expect(button(page, 'Add page')).toBeInViewport();
  await button(page, 'Stop editing binder').click();

  // The delay keeps the first request open during the second click, which would add another page
  // if the button still took it.
  await service.rule({ method: 'POST', path: '/api/binders/*/pages', delayMs: 500 });
  await button(page, 'Create First Page').dblclick();
  await expectPage(page, 1, 1);
  expect(await readPageNames(page)).toHaveLength(1);
});

test('from a card to its outlined slot; a stale link says so and offers the present places', async ({
  page,
  service,
}) => {
  await signIn(page, 'linus');
  const [binder] = await readBinders(page);
  // Indexes count from 0, so pages[1] and slots[1] are what the screen calls 'Page 2 · Slot 2'.
  const { photocardId } = binder!.pages[1]!.slots[1]!;
  await page.goto(`/photocards/${photocardId}`);
  await button(page, 'Page 2 · Slot 2').click();
  await expectPage(page, 2, 2);
  await expect(button(page, 'Target slot 2')).toBeInViewport();
  const link = page.url();

  await page.keyboard.press('ArrowLeft');
  await expectPage(page, 1, 2);
  await page.keyboard.press('ArrowRight');
  await expectPage(page, 2, 2);
  // The outline belongs to the arrival from the card and must not return with the page.
  await expect(button(page, 'Target slot 2')).toBeHidden();

  await button(page, 'Edit binder').click();
  await service.rule({ method: 'PUT', path: '/api/binders/pages/*', status: 500, times: 1 });
  await longPress(button(page, 'Photocard slot').nth(1), page.getByRole('alertdialog'));
  await confirm(page, 'Remove');
  await expect(page.getByText('Failed to update binder slot')).toBeVisible();
  // Two cards again: the refused removal may not leave the slot looking empty.
  await expect(button(page, 'Photocard slot')).toHaveCount(2);
  await button(page, 'Photocard slot').nth(1).click({ button: 'right' });
  // Listens before the click, or the answer could pass unnoticed. The address counts slots from 0,
  // so slot 2 ends in 1.
  const removal = page.waitForResponse(/slots\/1$/);
  await confirm(page, 'Remove');
  await removal;

  // The place is checked again on return, and gone; the page that is being named stays.
  await nameField(page).fill('Shelf');
  await button(page, 'Binder settings').click();
  await expect(page.getByRole('dialog', { name: 'Binder settings' })).toBeVisible();
  const check = page.waitForResponse(/physical-locations/);
  await page.keyboard.press('Escape');
  await check;
  await button(page, 'Stop editing binder').click();
  await expect(button(page, 'Edit binder')).toBeVisible();
  expect(await readPageNames(page)).toEqual([null, 'Shelf']);

  // Puts the card in another place, so the old link is stale but there is a present place to
  // offer. The request shares the cookies of the signed-in page.
  await page.request.put(`/api/binders/pages/${binder!.pages[0]!.id}/slots/0`, {
    data: { photocardId },
    headers: { Origin: service.origin },
  });
  await page.goto(link);
  await expect(page.getByRole('alert')).toHaveText('This location has changed.');
  await button(page, 'Page 1 · Slot 1').click();
  await expect(button(page, 'Target slot 1')).toBeInViewport();
});

test("another collector's binder has no controls; half a location or an unknown id leads back", async ({ page }) => {
  await signIn(page, 'linus');
  const { id, pages } = (await readBinders(page))[0]!;
  await signIn(page, 'jun');
  await page.goto(`/binders/${id}`);
  await expectPage(page, 1, 2);
  // A page that is still loading has no controls either, so this proves something only after
  // expectPage.
  await expect(button(page, /^(Edit binder|Binder settings|Delete binder)$/)).toHaveCount(0);

  // The first address names a page without a slot, the second a random id that belongs to no
  // binder.
  for (const path of [`/binders/${id}?pageId=${pages[0]?.id}`, `/binders/${crypto.randomUUID()}`]) {
    await page.goto(path);
    await expect(page.getByText('Oops!')).toBeVisible();
    await button(page, 'Back').click();
    await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
  }
});
