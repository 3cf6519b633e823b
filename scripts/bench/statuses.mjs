/*
 * Opens a card's menu with a right click and times how soon its button shows a tap, as the median
 * of seven.
 */
import { medianOf, timeTap } from './lib/time.mjs';

export const title = 'Marking a card';

export async function measure(bench) {
  const page = await bench.signIn(await bench.startService());
  await page.goto('/explore');
  await page.getByTestId('card').first().click({ button: 'right' });
  const button = page.getByRole('dialog').getByRole('button', { name: /^Have/ });

  const milliseconds = await medianOf(7, async () => {
    // Waits until the button takes taps again.
    await button.click({ trial: true });
    // Each tap changes the button again, so the end is any difference from this state, not one
    // fixed label.
    const before = await button.evaluate((element) => element.ariaLabel + element.ariaPressed);
    return timeTap(button, (element, state) => element.ariaLabel + element.ariaPressed !== state, before);
  });
  return [{ figure: 'from a tap to the changed button', value: milliseconds, unit: 'ms', limit: 100 }];
}
