/*
 * Visits the stops of the tour three times and reports the median time of each. Every run signs in
 * anew and closes its browser context afterwards, so that what one run has cached does not speed
 * up the next.
 */
import { holdBackgroundWork } from '../lib/background-waits.mjs';
import { median } from './lib/time.mjs';
import { tour, visit } from './lib/tour.mjs';

export const title = 'From a tap to the content of each tab and main page, at the first visit (home: on coming back)';

export async function measure(bench) {
  const service = await bench.startService();
  // One list per stop, in the order of the tour, so that an index means the same stop here and in
  // the report.
  const times = tour.map(() => []);
  for (let run = 0; run < 3; run++) {
    const page = await bench.signIn(service);
    await holdBackgroundWork(page.context());
    await page.goto('/', { waitUntil: 'networkidle' });
    for (const [index, stop] of tour.entries()) times[index].push(await visit(page, stop));
    await page.context().close();
  }
  return tour.map(({ name }, index) => ({ figure: name, value: median(times[index]), unit: 'ms', limit: 400 }));
}
