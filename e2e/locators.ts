import type { Locator, Page } from '@playwright/test';

type Within = Page | Locator;
type Name = string | RegExp;

export const button = (within: Within, name: Name) => within.getByRole('button', { name, exact: true });

export const heading = (within: Within, name: Name) => within.getByRole('heading', { name, exact: true });

export const toasts = (page: Page) => page.getByRole('status');

export const goBack = (page: Page) => button(page, 'Go back').click();

// The screens below the top one stay in the page, hidden: these find only what is in front.

export const shown = (page: Page, text: Name) => page.getByText(text).filter({ visible: true });

export const tiles = (page: Page) => page.getByTestId('card').filter({ visible: true });
