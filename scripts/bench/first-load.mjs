import { gzipSync } from 'node:zlib';
import { PHONE_VIEWPORT } from './lib/Bench.mjs';
import { median } from './lib/time.mjs';

export const title = 'First load, beside an empty app of the same stack';

/** Notes when the first text is visible: nothing covers the page any more and the app has drawn something. */
const noteFirstScreen = () => {
  const look = () => {
    const drawn = !document.getElementById('splash') && document.getElementById('root')?.innerText.trim();
    if (drawn) globalThis.firstScreenMs = performance.now();
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
};

async function loadOnce(browser, { origin }) {
  const context = await browser.newContext({ viewport: PHONE_VIEWPORT });
  await context.addInitScript(noteFirstScreen);
  const page = await context.newPage();
  const bodies = [];
  page.on('response', (response) => {
    if (['document', 'script', 'stylesheet'].includes(response.request().resourceType())) bodies.push(response.body());
  });
  await page.goto(origin);
  await page.waitForFunction(() => globalThis.firstScreenMs);
  const ms = await page.evaluate(() => globalThis.firstScreenMs);
  const sizes = (await Promise.all(bodies)).map((body) => gzipSync(body).length);
  await context.close();
  return { ms, kB: sizes.reduce((sum, size) => sum + size, 0) / 1000 };
}

export async function measure(bench) {
  const app = await bench.startService();
  const empty = await bench.startService({ app: await bench.buildApp('empty') });
  const browser = await bench.launchBrowser();
  const runs = [];
  for (let run = 0; run < 9; run++) {
    runs.push({ app: await loadOnce(browser, app), empty: await loadOnce(browser, empty) });
  }

  return [
    { figure: 'compressed size', unit: 'kB', limit: 2 },
    { figure: 'time to the first screen', unit: 'ms', limit: 1.5 },
  ].flatMap(({ figure, unit, limit }) => {
    const [own, bare] = ['app', 'empty'].map((name) => median(runs.map((run) => run[name][unit])));
    return [
      { figure, value: own, unit },
      { figure: '  of the empty app', value: bare, unit },
      { figure: '  ratio', value: own / bare, limit },
    ];
  });
}
