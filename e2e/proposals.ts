import { expect, type Locator, type Page } from '@playwright/test';
import type { Photocard } from '../src/domain/records/photocards';
import type { UserProposalPage } from '../src/domain/records/proposals';
import type { Photo } from './dropZone';
import { button, shown } from './locators';

/** The service's photo of a card lying on a table; "unknown" is one that the catalogue lacks. */
export async function photograph(page: Page, photocardId: string): Promise<Photo> {
  const buffer = await (await page.request.get(`/dev/photos/${photocardId}`)).body();
  return { name: 'card.jpg', mimeType: 'image/jpeg', buffer };
}

/** Presses a button that asks for photos, and takes them from the gallery. */
export async function pickPhotos(page: Page, opener: Locator, photos: Photo[]): Promise<void> {
  await opener.click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Choose from gallery').click();
  await (await chooser).setFiles(photos);
}

/** Ticks or unticks options of a select, by the start of their names. */
export async function toggleOptions(within: Page | Locator, field: string, ...names: string[]): Promise<void> {
  // The chips lie over the rest of it.
  const pressField = () => within.getByRole('combobox', { name: field }).press('Enter');
  await pressField();
  for (const name of names) {
    const option = within.getByRole('checkbox', { name: new RegExp(`^${name}`) }).first();
    await option.waitFor();
    // The rows move when the rest of them arrives, which would split a click between two.
    await expect(shown(option.page(), 'Refreshing options')).toHaveCount(0);
    await option.click();
  }
  await pressField();
}

/** Searches a select for what the catalogue lacks, until the button that proposes it has come to rest. */
export async function searchInVain(page: Page, field: string, name: string): Promise<void> {
  await page.getByRole('combobox', { name: field }).press('Enter');
  await page.getByRole('textbox', { name: 'Search...' }).fill(name);
  await expect(shown(page, `No results for "${name.trim()}"`)).toBeVisible();
}

export async function describeCard(page: Page): Promise<void> {
  await toggleOptions(page, 'Artist / Group', 'Foxlight');
  await toggleOptions(page, 'Members', 'Songi');
  await toggleOptions(page, 'Albums', 'Firefly Radio');
}

const isNew = (createdAt: string) => Date.now() - Date.parse(createdAt) < 300_000;

/** The cards that the signed-in collector has proposed in the last minutes. */
export async function readNewCards(page: Page): Promise<Photocard[]> {
  const read = async (path: string) => (await page.request.get(`/api${path}`)).json();
  const { data }: UserProposalPage = await read('/users/proposals?pageSize=100');
  return Promise.all(
    data.filter(({ createdAt }) => isNew(createdAt)).map(({ entityId }) => read(`/photocards/${entityId}`)),
  );
}

/** Gives a function that tells how often the page has asked for this path since. */
export function countRequests(page: Page, path: string): () => number {
  let count = 0;
  page.on('request', (request) => {
    if (new URL(request.url()).pathname.startsWith(path)) count += 1;
  });
  return () => count;
}
