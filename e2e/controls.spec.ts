/*
 * Tries a switch, a search field and a confirmation in their sections of the gallery page, by
 * touch, mouse and keyboard, and checks the state or message that follows.
 */
import { expect, test } from './fixtures';

test('a switch answers to a tap and to the keyboard', async ({ page }) => {
  await page.goto('/gallery?section=switches');
  const control = page.getByRole('switch', { name: 'Daily challenge' });
  await control.tap();
  await expect(control).toBeChecked();
  await control.press('Space');
  await expect(control).not.toBeChecked();
});

test('clearing a search leaves the cursor in the field', async ({ page }) => {
  await page.goto('/gallery?section=search');
  const field = page.getByRole('textbox', { name: 'Search your cards' });
  await field.fill('aurora');
  await page.getByRole('button', { name: 'Clear search' }).click();
  await expect(field).toHaveValue('');
  // A click on a button normally takes the focus with it, so an empty field alone would not show
  // that typing can go on.
  await expect(field).toBeFocused();
});

test('a confirmation is given by its button and refused by Escape', async ({ page }) => {
  await page.goto('/gallery?section=confirmation');
  const ask = page.getByRole('button', { name: 'Remove a goal' });
  await ask.click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Goal kept')).toBeVisible();

  await ask.click();
  // Without the exact match the name would also fit Remove a goal, the button that asks.
  await page.getByRole('button', { name: 'Remove', exact: true }).click();
  await expect(page.getByText('Goal removed')).toBeVisible();
});
