/*
 * Measures how soon mina's home shows beside an empty app's first screen, and how smoothly it
 * scrolls. The loads use a separate browser with new contexts, the scroll the page that signed in.
 */
import { loadOnce } from './lib/first-screen.mjs';
import { measureScrolling } from './lib/scrolling.mjs';
import { median } from './lib/time.mjs';

export const title = "mina's home";

const ROW = '[data-testid=home-row]';

/** A first scroll has all modules read and all pictures drawn: the list is measured, and not the service. */
async function scrollHome(page) {
  await page.goto('/');
  // Wheel events go to whatever lies under the pointer, so it must rest on the list first.
  await page.getByText('Upcoming releases').hover();
  for (let turn = 0; turn < 30; turn++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(250);
  }
  // The turns went down by at most 12,000 pixels, so this reaches the top again.
  await page.mouse.wheel(0, -20_000);
  await page.waitForTimeout(1000);
  return measureScrolling(page, { item: ROW });
}

export async function measure(bench) {
  const app = await bench.startService();
  const empty = await bench.startService({ app: await bench.buildApp('empty') });
  const page = await bench.signIn(app);
  // Read after the sign-in, as they carry it into the new contexts, which start with nothing
  // stored.
  const cookies = await page.context().cookies();

  const browser = await bench.launchBrowser();
  const [own, bare] = [[], []];
  for (let run = 0; run < 7; run++) {
    own.push((await loadOnce(browser, app, { shows: 'Thaw', cookies })).ms);
    bare.push((await loadOnce(browser, empty)).ms);
  }
  const { blankFrames, medianFrameMs } = await scrollHome(page);

  return [
    { figure: 'time to home with its first release', value: median(own), unit: 'ms' },
    { figure: "  to the empty app's first screen", value: median(bare), unit: 'ms' },
    { figure: '  ratio', value: median(own) / median(bare), limit: 2.4 },
    { figure: 'blank frames while scrolling through it', value: blankFrames, limit: 0 },
    { figure: '  median frame', value: medianFrameMs, unit: 'ms', limit: 20 },
  ];
}
