import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

const MAX_LOOKS = 6;
/** The top bar's buttons bear a hint, or a count that is cut at "99+", and are named by what they do. */
const rules = { 'label-content-name-mismatch': { enabled: false } };

/**
 * Fails on any critical or serious fault that axe-core finds in what the page shows now, with an open sheet or dialog too.
 * Wait for the content first: a spinner passes. `within` narrows it to the elements of a selector.
 */
export async function expectAccessible(page: Page, within?: string): Promise<void> {
  // A text that is still fading in lacks contrast for a moment. Looks are counted and not timed: one look at a long
  // page can take ten seconds.
  let faults = await findFaults(page, within);
  for (let look = 1; look < MAX_LOOKS && faults.length > 0; look++) {
    await page.waitForTimeout(look * 250);
    faults = await findFaults(page, within);
  }
  expect(faults).toEqual([]);
}

async function findFaults(page: Page, within?: string): Promise<string[]> {
  const axe = new AxeBuilder({ page });
  if (within) axe.include(within);
  const { violations } = await axe.options({ resultTypes: ['violations'], rules }).analyze();
  return violations
    .filter(({ impact }) => impact === 'critical' || impact === 'serious')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ html, failureSummary }) => `${id}: ${html.replaceAll(/ class="[^"]*"/g, '')}\n${failureSummary}`),
    );
}
