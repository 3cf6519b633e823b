import { expect, type Locator, type Page } from '@playwright/test';

type Within = Page | Locator;
type Name = string | RegExp;

export const button = (within: Within, name: Name) => within.getByRole('button', { name, exact: true });

export const heading = (within: Within, name: Name) => within.getByRole('heading', { name, exact: true });

export const toasts = (page: Page) => page.getByRole('status');

/** Closes a toast as soon as it is there. A click waits for it to stand still, which may take longer than it stays. */
export const dismissToast = (page: Page, text: string) => toasts(page).getByText(text).dispatchEvent('click');

/** Holds until the press has had its effect: a busy page takes a press of a fixed length for a tap. */
export async function longPress(target: Locator, opened: Locator): Promise<void> {
  await expect(opened).toBeHidden();
  await target.click({ trial: true });
  await target.hover();
  await target.page().mouse.down();
  await expect(opened).toBeVisible();
  await target.page().mouse.up();
}

export const goBack = (page: Page) => button(page, 'Go back').click();

// The screens below the top one stay in the page, hidden: these find only what is in front.

export const shown = (page: Page, text: Name) => page.getByText(text).filter({ visible: true });

export const tiles = (page: Page) => page.getByTestId('card').filter({ visible: true });
