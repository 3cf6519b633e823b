import { gzipSync } from 'node:zlib';
import { PHONE_VIEWPORT } from './Bench.mjs';

/** Notes when nothing covers the page any more and the app has drawn a text: `shows`, or else any. */
const noteFirstScreen = (shows) => {
  const look = () => {
    const drawn = !document.getElementById('splash') && document.getElementById('root')?.innerText.trim();
    if (drawn && drawn.includes(shows)) globalThis.firstScreenMs = performance.now();
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
};

/** Opens an app with nothing stored but `cookies`. Gives the time to its first screen and the size of its code. */
export async function loadOnce(browser, { origin }, { shows = '', cookies = [] } = {}) {
  const context = await browser.newContext({ viewport: PHONE_VIEWPORT });
  await context.addCookies(cookies);
  await context.addInitScript(noteFirstScreen, shows);
  const page = await context.newPage();
  const bodies = [];
  page.on('response', (response) => {
    if (['document', 'script', 'stylesheet'].includes(response.request().resourceType())) bodies.push(response.body());
  });
  await page.goto(origin);
  await page.waitForFunction(() => globalThis.firstScreenMs);
  const ms = await page.evaluate(() => globalThis.firstScreenMs);
  // What the app fetches after its first screen is no part of the first load.
  page.removeAllListeners('response');
  const sizes = (await Promise.all(bodies)).map((body) => gzipSync(body).length);
  await context.close();
  return { ms, kB: sizes.reduce((sum, size) => sum + size, 0) / 1000 };
}
