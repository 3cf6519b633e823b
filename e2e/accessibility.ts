import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

/**
 * Fails on any critical or serious fault that axe-core finds in what the page shows now, with an open sheet or dialog too.
 * Wait for the content first: a spinner passes. `within` narrows it to the elements of a selector.
 */
export async function expectAccessible(page: Page, within?: string): Promise<void> {
  // A text that is still fading in lacks contrast for a moment.
  await expect(async () => expect(await findFaults(page, within)).toEqual([])).toPass({ timeout: 10_000 });
}

async function findFaults(page: Page, within?: string): Promise<string[]> {
  const axe = new AxeBuilder({ page });
  if (within) axe.include(within);
  const { violations } = await axe.options({ resultTypes: ['violations'] }).analyze();
  return violations
    .filter(({ impact }) => impact === 'critical' || impact === 'serious')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ html, failureSummary }) => `${id}: ${html.replaceAll(/ class="[^"]*"/g, '')}\n${failureSummary}`),
    );
}
