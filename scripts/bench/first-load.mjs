/*
 * Compares the app with an empty one by the size and time of a first load, and sets the limits on
 * the ratios only.
 */
import { loadOnce } from './lib/first-screen.mjs';
import { median } from './lib/time.mjs';

export const title = 'First load, beside an empty app of the same stack';

export async function measure(bench) {
  const app = await bench.startService();
  const empty = await bench.startService({ app: await bench.buildApp('empty') });
  const browser = await bench.launchBrowser();
  const runs = [];
  // The two apps take turns, so that a slow spell of the machine touches both.
  for (let run = 0; run < 9; run++) {
    runs.push({ app: await loadOnce(browser, app), empty: await loadOnce(browser, empty) });
  }

  return [
    { figure: 'compressed size', unit: 'kB', limit: 2 },
    { figure: 'time to the first screen', unit: 'ms', limit: 1.8 },
  ].flatMap(({ figure, unit, limit }) => {
    // The unit is also the key in what `loadOnce` gives, `kB` or `ms`. Medians of 300 and 200 kB
    // give a ratio of 1.5, within the limit of 2.
    const [own, bare] = ['app', 'empty'].map((name) => median(runs.map((run) => run[name][unit])));
    return [
      { figure, value: own, unit },
      { figure: '  of the empty app', value: bare, unit },
      { figure: '  ratio', value: own / bare, limit },
    ];
  });
}
