/*
 * Covers what a visitor without a session meets: first the tour, then the buttons for signing in.
 * The tests get through the tour by presses, by a clock that they move themselves, or by Skip.
 * What one visit leaves in the browser decides what the next one shows, so the order of visits
 * within a test matters.
 */
import { expect, test } from './fixtures';

test('the first visit begins with the tour, later ones with the ways in', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' }); // no scene ends by itself between the presses
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Find your photocards' })).toBeVisible();
  // The locator is looked up again at each click, so one constant serves all three steps: scene 1
  // to 2, 2 to 3 and 3 to 4.
  const next = page.getByRole('button', { name: 'Next' }).last();
  await next.click();
  await next.click();
  await next.click();
  await expect(page.getByRole('progressbar', { name: 'Scene 4 of 4' })).toBeVisible();
  await page.getByRole('button', { name: 'Start' }).click();
  const title = page.getByRole('heading', { name: 'Turn every photocard into a collection you love' });
  await expect(title).toBeVisible();

  await page.reload();
  await expect(title).toBeVisible();
  await expect(page.getByRole('button', { name: 'Skip' })).toHaveCount(0);
});

test('the tour goes on by itself, and waits while it is paused', async ({ page }) => {
  await page.clock.install();
  await page.goto('/');
  const title = page.getByRole('heading', { level: 1 });
  await expect(title).toHaveText('Find your photocards');
  // Stored as the first scene begins to run.
  await page.waitForFunction(() => Object.values(localStorage).join().includes('"displayed":true'));
  // From here on only the test moves the clock. The scenes last 8, 10 and 9 seconds.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 8000);
  await expect(title).toHaveText('Track your collection');
  await page.getByRole('button', { name: 'Pause' }).click();
  // Twice the length of the second scene, so a pause that did not hold would show here.
  await page.clock.runFor(20_000);
  await expect(title).toHaveText('Track your collection');
  await page.getByRole('button', { name: 'Play' }).click();
  // The clock stood still since the second scene began, so ten seconds finish it and end well
  // inside the nine of the third.
  await page.clock.runFor(10_000);
  await expect(title).toHaveText('Compose your binders');
});

test('the provider used last stands first the next time', async ({ page }) => {
  const ways = page.getByRole('button', { name: /^Continue with/ });
  await page.goto('/');
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(ways).toHaveText(['Continue with Google', 'Continue with Apple']);
  await ways.last().click();
  await page.getByRole('button', { name: /^Mina/ }).click();
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();

  await page.goto('/settings');
  await page.getByRole('button', { name: 'Logout' }).click();
  // The order is reversed from the first visit, because the last button, Apple, was the one used.
  await expect(ways).toHaveText(['Continue with Apple', 'Continue with Google']);
  await expect(page.getByText('Last used')).toHaveCount(1);
});
