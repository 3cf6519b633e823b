/*
 * Brings the list of proposals up to a fixed size, measures how it scrolls, and then times single
 * key presses in two fields of the artist form. The proposals are created through the service's
 * API before the list is opened. Typing is timed in the page, with a fresh watch set up for each
 * key before it is pressed.
 */
import { measureScrolling } from './lib/scrolling.mjs';
import { median } from './lib/time.mjs';

export const title = 'Catalogue proposals';

const PROPOSALS = 200;
const PAGE_SIZE = 20;
const item = '[data-testid=proposal]';

/** Runs in the page: from the next key to the first frame after the field has taken it. */
const watchKey = (field) => ({
  milliseconds: new Promise((resolve) => {
    // The event's timeStamp has the same origin as performance.now(), so the difference also
    // includes the time a key waited for a busy page.
    const onKey = ({ timeStamp }) =>
      field.addEventListener('input', () => requestAnimationFrame(() => resolve(performance.now() - timeStamp)), {
        once: true,
      });
    field.addEventListener('keydown', onKey, { once: true });
  }),
});

async function timeTyping(field, text) {
  const times = [];
  for (const key of text) {
    // Awaited before the press, so that the listener is there when the key arrives. The promise
    // travels inside an object, as a bare one would be awaited here and never resolve.
    const watch = await field.evaluateHandle(watchKey);
    await field.press(key);
    times.push(await watch.evaluate(({ milliseconds }) => milliseconds));
  }
  return median(times);
}

export async function measure(bench) {
  const service = await bench.startService();
  const page = await bench.signIn(service);
  const { total } = await (await page.request.get('/api/users/proposals')).json();
  // Adds only what is lacking: with 150 present it creates numbers 150 to 199. The last one's name
  // is looked for further down.
  for (let number = total; number < PROPOSALS; number++) {
    const request = { data: { name: `Shop gift ${number}` }, headers: { Origin: service.origin } };
    await page.request.post('/api/pobs', { ...request, failOnStatusCode: true });
  }

  await page.goto('/scan/proposals', { waitUntil: 'networkidle' });
  // All pages first, so that the list is measured and not the wait for the service.
  const lastPage = page.waitForResponse(`**/users/proposals?page=${PROPOSALS / PAGE_SIZE - 1}&*`, { timeout: 60_000 });
  await page.mouse.move(180, 500);
  // Pages count from 0, so 200 proposals at 20 a page end with page 9. The pause resolves to
  // undefined, which keeps the wheel turning until the response wins the race.
  do await page.mouse.wheel(0, 3000);
  while (!(await Promise.race([lastPage, page.waitForTimeout(100)])));
  // Far more than the list's height, so that the measurement starts at the top.
  await page.mouse.wheel(0, -100_000);
  await page.getByText(`Shop gift ${PROPOSALS - 1}`).waitFor();
  const { blankFrames, medianFrameMs } = await measureScrolling(page, { item });

  await page.goto('/scan/catalogue-proposal?resource=artist', { waitUntil: 'networkidle' });
  const name = await timeTyping(page.getByRole('textbox', { name: 'Name' }), 'Paperkite');
  const alias = await timeTyping(page.getByRole('textbox', { name: 'Aliases' }), 'Paperkite');

  return [
    { figure: `${PROPOSALS} proposals: frames with a blank card`, value: blankFrames, unit: '', limit: 0 },
    { figure: `${PROPOSALS} proposals: median frame`, value: medianFrameMs, unit: 'ms', limit: 20 },
    { figure: "a key in the artist's name", value: name, unit: 'ms', limit: 100 },
    { figure: "a key in the artist's aliases", value: alias, unit: 'ms', limit: 100 },
  ];
}
