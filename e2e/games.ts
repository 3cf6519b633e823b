import type { Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });

/** A round's right album or member, or all its albums from the oldest on. */
export const readSolution = async (page: Page, roundId: string) =>
  (await (await page.request.get(`/dev/solutions/${roundId}`)).json()) as string[];
