import { expect, type Locator, type Page } from '@playwright/test';
import type { UserProposal } from '../src/domain/records/proposals';

export const read = async <Answer>(page: Page, path: string): Promise<Answer> =>
  (await page.request.get(`/api${path}`)).json();

/** The signed-in collector's own, newest first. */
export const readProposals = async (page: Page, search = ''): Promise<UserProposal[]> =>
  (await read<{ data: UserProposal[] }>(page, `/users/proposals?pageSize=100&search=${search}`)).data;

/** Decides as a moderator: with a reason it rejects, without one it accepts. */
export async function review(page: Page, proposalId: string, rejectionReason?: string): Promise<void> {
  const data = { status: rejectionReason ? 'rejected' : 'accepted', rejectionReason };
  const answer = await page.request.post(`/dev/proposals/${proposalId}/review`, { data });
  expect(answer.ok(), await answer.text()).toBe(true);
}

/** An entry of "My proposals", by the start of its title and summary. */
export const entry = (page: Page, title: string): Locator => page.getByRole('group', { name: new RegExp(`^${title}`) });

/** The cross of a record that is chosen in a select. */
export const chip = (page: Page, name: string): Locator =>
  page.getByRole('button', { name: `Remove ${name}`, exact: true });
