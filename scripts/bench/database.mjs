/*
 * Reports timings that a specially built app takes of itself: the page runs the work and writes
 * its results as JSON into one element, and `measure` only reads them and makes rows.
 */
import { median } from './lib/time.mjs';

export const title = 'The collection on the device';

export async function measure(bench) {
  const app = await bench.buildApp('database');
  const page = await bench.signIn(await bench.startService({ app }));
  await page.goto('/');
  // Waits up to three minutes for the element to appear.
  const result = JSON.parse(await page.getByTestId('result').textContent({ timeout: 180_000 }));
  if (result.error) throw new Error(result.error);

  return [
    { figure: 'loading the engine and creating the file', value: result.openMs, unit: 'ms' },
    { figure: 'storing 5,000 entries', value: result.storeMs, unit: 'ms', limit: 4000 },
    { figure: 'reading mina\'s whole "have" view', value: median(result.readsMs), unit: 'ms', limit: 600 },
    { figure: '  its cards', value: result.cardCount },
    { figure: '  its first sync, with the service', value: result.syncMs, unit: 'ms' },
  ];
}
