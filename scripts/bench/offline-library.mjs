/*
 * Measures the library's offline copy: how smoothly the grid scrolls while the copy is being made,
 * how long a repeated run takes, and how fast library and binder open without a network. The order
 * matters, because the scrolling must overlap the first copy, the repeated run needs that copy
 * finished, and the offline openings read from it. Completion is recognised by the copy time that
 * the page reports, so a run counts as done when that time changes.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { skipBackgroundWaits } from '../lib/background-waits.mjs';
import { readCopyTime } from '../lib/offline-copy.mjs';
import { measureScrolling } from './lib/scrolling.mjs';
import { median, timeTap } from './lib/time.mjs';

export const title = "The offline library: mina's copy";

/**
 * Fifteen minutes, allowed separately for the first download to begin and for a copy to be
 * completed.
 */
const FIRST_COPY_TIMEOUT_MS = 900_000;

/**
 * The joins give one row per slot, so count(*) ranks mina's binders by slots, not pages. A binder
 * without slots yields no row and cannot be chosen.
 */
const largestBinder = `
  select binder.name, binder.userId from binder
  join user on user.id = binder.userId
  join binderPage on binderPage.binderId = binder.id
  join binderSlot on binderSlot.pageId = binderPage.id
  where username = 'mina' group by binder.id order by count(*) desc limit 1`;

const isDownload = (request) => request.resourceType() === 'fetch' && request.url().includes('/pictures/');

/**
 * An image element alone is not enough: naturalWidth stays 0 until a picture has loaded, and also
 * when it failed. Hidden elements, such as those of a screen in the background, don't count
 * either.
 */
const showsLocalPictures = (_tapped, selector) =>
  [...document.querySelectorAll(selector)].some((image) => image.checkVisibility() && image.naturalWidth > 0);

/** Without loading the app anew. */
const navigate = (page, path) =>
  page.evaluate((address) => {
    // pushState changes the address without firing popstate, so the event is sent by hand for the
    // app's router to notice.
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);

/**
 * Returns the first copy time that is neither 0 nor the earlier one. Without an earlier time any
 * time but 0 will do, as nothing equals undefined here.
 */
async function waitForCopy(page, userId, earlierTime) {
  const deadline = Date.now() + FIRST_COPY_TIMEOUT_MS;
  for (; Date.now() < deadline; await sleep(200)) {
    const time = await readCopyTime(page, userId);
    if (time !== 0 && time !== earlierTime) return time;
  }
  throw new Error('The offline copy was not completed');
}

/** Only the library and a sign-in begin a run. */
async function scrollGrid(page, { duringRun }) {
  await page.goto(duringRun ? '/library' : '/explore');
  // The grid must be scrolled while pictures are being downloaded, so this waits for the first
  // such request before leaving the library. The change of screen below keeps the page loaded, and
  // with it the run.
  if (duringRun) await page.waitForRequest(isDownload, { timeout: FIRST_COPY_TIMEOUT_MS });
  await page.getByRole('tab', { name: 'Library' }).waitFor();
  await navigate(page, '/recent-additions');
  // Index 8 is the ninth visible card, so the scrolling starts on a filled grid and not on an
  // empty one.
  await page.getByTestId('card').filter({ visible: true }).nth(8).waitFor();
  return measureScrolling(page, { maxFrames: 300 });
}

/** Loads the app anew, so that nothing of the copy has been read before. */
async function timeLibrary(page, { isDatabaseOpen }) {
  // The offline settings open the database, and ask it nothing that the library will.
  await page.goto(isDatabaseOpen ? '/settings/offline' : '/explore');
  // Moving on without a new load keeps the database open. A goto would start the app afresh and
  // make this case the same as the other.
  if (isDatabaseOpen) {
    await page.getByText('HD storage on this device').waitFor();
    await navigate(page, '/explore');
  }
  await page.getByText('You are offline').first().waitFor();
  return timeTap(page.getByRole('tab', { name: 'Library' }), showsLocalPictures, 'img[src*="/files/"]');
}

async function timeOpenings(page, binderName) {
  // Each call loads the app anew. The binder is timed after the second, from the library which
  // that call left on the screen.
  const firstLibraryMs = await timeLibrary(page, { isDatabaseOpen: false });
  const libraryMs = await timeLibrary(page, { isDatabaseOpen: true });
  await page.getByText('Collection and binders ready offline').waitFor();
  const binder = page.getByRole('button', { name: binderName });
  return {
    firstLibraryMs,
    libraryMs,
    binderMs: await timeTap(binder, showsLocalPictures, '[aria-label^=Photocard] img[src*="/files/"]'),
  };
}

export async function measure(bench) {
  const service = await bench.startService();
  const page = await bench.signIn(service);
  const [{ name, userId }] = service.select(largestBinder);
  await skipBackgroundWaits(page.context());

  // The service draws each picture when it is first asked for, which is not what is measured here.
  await scrollGrid(page, { duringRun: false });
  // The pass before this one has had the pictures drawn, so this one is the baseline that the busy
  // pass is divided by.
  const quiet = await scrollGrid(page, { duringRun: false });
  const busy = await scrollGrid(page, { duringRun: true });

  // Until the next load of the page, the pause between two downloads is over whenever the app looks at the clock.
  await page.evaluate(() => {
    // Each look at the clock moves it on by 100 ms, so ten looks pass for a second. The deadline
    // in waitForCopy uses Node's own clock and is not affected, and the next goto brings the real
    // one back.
    let now = Date.now();
    Date.now = () => (now += 100);
  });
  const firstCopy = await waitForCopy(page, userId);

  let downloadCount = 0;
  // Listens from before the load, so that a picture request made early in the second run is
  // counted as well.
  page.on('request', (request) => (downloadCount += isDownload(request) ? 1 : 0));
  await page.goto('/explore');
  await page.getByRole('tab', { name: 'Library' }).click();
  await page.getByRole('button', { name }).waitFor();
  const start = performance.now();
  // The first copy's time still stands when the run begins and must be passed in, or the wait
  // would end at once. The time is polled every 200 ms, so the measured run can come out longer by
  // about that much.
  await waitForCopy(page, userId, firstCopy);
  const runMs = performance.now() - start;

  await page.context().setOffline(true);
  const openings = [];
  for (let run = 0; run < 3; run++) openings.push(await timeOpenings(page, name));
  // Takes the median of each figure by itself, so the three values reported may stem from
  // different runs.
  const medianOpening = (figure) => median(openings.map((opening) => opening[figure]));

  return [
    {
      figure: 'from a tap to the library, offline, database open',
      value: medianOpening('libraryMs'),
      unit: 'ms',
      limit: 400,
    },
    { figure: '  the same when it first has to start SQLite', value: medianOpening('firstLibraryMs'), unit: 'ms' },
    { figure: '  to the largest binder', value: medianOpening('binderMs'), unit: 'ms', limit: 400 },
    { figure: 'a run with nothing new', value: runMs, unit: 'ms', limit: 20_000 },
    { figure: '  its picture requests', value: downloadCount, limit: 0 },
    { figure: 'median frame of the grid during a run', value: busy.medianFrameMs, unit: 'ms' },
    { figure: '  ratio to the same without a run', value: busy.medianFrameMs / quiet.medianFrameMs, limit: 1.2 },
    { figure: '  slowest 5 %, ratio', value: busy.slowFrameMs / quiet.slowFrameMs, limit: 1.5 },
  ];
}
