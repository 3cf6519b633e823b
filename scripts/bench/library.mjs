/*
 * Times the way from the home page to the library and on to the binder with the most pages, then
 * leafs through that binder while recording frame lengths and blank sheets. The steps share one
 * signed-in page and build on each other: the binder can be tapped once the library shows, and
 * leafing starts on the binder's first page. The leafing function is handed to the browser, so it
 * sees its argument and the page but nothing of this module.
 */
import { drawPictures } from './lib/scrolling.mjs';
import { median, percentile, timeTap } from './lib/time.mjs';

export const title = 'Library and binders';

/** Runs in the page: turns every page by key, and looks in each frame for a sheet in view that has no cards drawn. */
async function leafThrough({ name, pageCount }) {
  const strip = document.querySelector(`[role=group][aria-label="${name}"]`);
  const frames = [];
  let blank = 0;
  let last = performance.now();
  for (let index = 1; index < pageCount; index++) {
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true }));
    const deadline = performance.now() + 5000;
    // Counts pages from 0, so the first key press runs from place 0 until place reaches 0.99. The
    // hundredth of slack lets a scroll position that settles just short of the whole page end the
    // loop.
    for (let place = index - 1; place < index - 0.01;) {
      await new Promise((resolve) => requestAnimationFrame(resolve));
      const now = performance.now();
      if (now > deadline) throw new Error(`Page ${index + 1} did not come into view`);
      frames.push(now - last);
      last = now;
      place = strip.scrollLeft / strip.clientWidth;
      // Halfway through a turn, at 0.4, these are sheets 0 and 1; at rest on 1 both are sheet 1. A
      // sheet without an image counts as blank too, since its missing value is not complete.
      const inView = [Math.floor(place), Math.ceil(place)].map((position) => strip.children[position]);
      if (inView.some((sheet) => !sheet.querySelector('img')?.complete)) blank++;
    }
  }
  return { frames, blank };
}

const showsText = (_tapped, text) => document.body.textContent.includes(text);
const showsSlot = () => document.querySelector('[aria-label="Photocard slot"]') !== null;

export async function measure(bench) {
  const page = await bench.signIn(await bench.startService());
  const binders = await (await page.request.get('/api/binders')).json();
  // On a tie the earlier binder stays. The list must not be empty, as reduce has no starting
  // value.
  const { name, pages } = binders.reduce((a, b) => (b.pages.length > a.pages.length ? b : a));
  await drawPictures(pages.flatMap(({ slots }) => slots.map(({ photocard }) => photocard.imageVariants.medium)));

  await page.goto('/', { waitUntil: 'networkidle' });
  const toLibrary = await timeTap(page.getByRole('tab', { name: 'Library' }), showsText, name);
  const toBinder = await timeTap(page.getByRole('button', { name }), showsSlot);
  // Pictures still loading from the opening would otherwise be counted as blank pages of the
  // leafing.
  await page.waitForFunction(() => [...document.images].every((image) => image.complete));
  const { frames, blank } = await page.evaluate(leafThrough, { name, pageCount: pages.length });

  return [
    { figure: `to a library of ${binders.length} binders`, value: toLibrary, unit: 'ms', limit: 400 },
    { figure: `to a binder of ${pages.length} pages`, value: toBinder, unit: 'ms', limit: 400 },
    { figure: 'leafing: frames with a blank page', value: blank, unit: '', limit: 0 },
    { figure: 'leafing: median frame', value: median(frames), unit: 'ms', limit: 20 },
    { figure: 'leafing: slow frame (95 %)', value: percentile(frames, 0.95), unit: 'ms' },
  ];
}
