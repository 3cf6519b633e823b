import type { Page } from '@playwright/test';
import type { Binder } from '../src/domain/records/binders';

/** The signed-in user's binders, as the service holds them. */
export async function readBinders(page: Page): Promise<Binder[]> {
  return (await page.request.get('/api/binders')).json() as Promise<Binder[]>;
}

/** An empty binder of one page for the signed-in user. */
export async function createBinder(page: Page, fields: Partial<Binder> = {}): Promise<Binder> {
  const headers = { Origin: new URL((await page.request.get('/')).url()).origin };
  const answer = await page.request.post('/api/binders', { data: { name: 'Spares', ...fields }, headers });
  return answer.json() as Promise<Binder>;
}

/** Presses the first empty slot of the page in view. */
export async function openPicker(page: Page) {
  await page.getByRole('button', { name: 'Empty slot' }).first().click();
  return page.getByRole('dialog', { name: 'Select a photocard' });
}
