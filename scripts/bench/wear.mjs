/*
 * Repeats the same tour for some minutes and compares the page's memory, nodes, listeners, timers
 * and requests between the earlier and the later rounds. What the app fails to let go of adds up
 * from round to round and shows as a ratio above 1. The timers are counted by wrappers that have
 * to be in the page before the app's own code runs.
 */
import { holdBackgroundWork } from '../lib/background-waits.mjs';
import { median } from './lib/time.mjs';
import { tour, visit } from './lib/tour.mjs';

const MINUTES = Number(process.env.BROWSING_MINUTES ?? 2);

export const title = `Growth over ${MINUTES} minutes of browsing, from its first half to its second`;

/** Runs in the page: keeps the ids of all timers that have neither fired nor been cleared. */
function watchTimers() {
  const timers = (globalThis.liveTimers = new Set());
  for (const [start, clear] of [
    ['setTimeout', 'clearTimeout'],
    ['setInterval', 'clearInterval'],
  ]) {
    // Keeps the browser's own functions, which the wrappers below still need to call.
    const [startTimer, clearTimer] = [globalThis[start], globalThis[clear]];
    globalThis[start] = (callback, ...rest) => {
      const id = startTimer(
        (...values) => {
          // A timeout is done once it has fired; an interval stays in the set until it is cleared.
          if (start === 'setTimeout') timers.delete(id);
          callback(...values);
        },
        ...rest,
      );
      timers.add(id);
      return id;
    };
    globalThis[clear] = (id) => {
      timers.delete(id);
      clearTimer(id);
    };
  }
}

async function browseOneRound(page, devTools) {
  let requests = 0;
  // Adds 1 for a request to the API and 0 for others, such as pictures from elsewhere.
  const count = (request) => (requests += Number(request.url().includes('/api/')));
  page.on('request', count);
  for (const stop of tour) await visit(page, stop);
  page.off('request', count);

  // Without a collection first, garbage that happens to be waiting would count as memory in use.
  await devTools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devTools.send('Runtime.getHeapUsage');
  const { nodes, jsEventListeners } = await devTools.send('Memory.getDOMCounters');
  const timers = await page.evaluate(() => globalThis.liveTimers.size);
  return { memory: usedSize / 1e6, nodes, listeners: jsEventListeners, timers, requests };
}

export async function measure(bench) {
  const page = await bench.signIn(await bench.startService());
  // The offline copy would begin at a random moment, and its requests are not the screens'.
  await holdBackgroundWork(page.context());
  // Registered before the goto, since an init script takes effect from the next load on.
  await page.addInitScript(watchTimers);
  const devTools = await page.context().newCDPSession(page);
  await page.goto('/', { waitUntil: 'networkidle' });

  // The first round loads each screen's code and fills the caches.
  await browseOneRound(page, devTools);
  const rounds = [];
  // Goes on past the time if need be until there are two rounds, so that neither half is empty.
  for (const end = Date.now() + MINUTES * 60_000; Date.now() < end || rounds.length < 2;) {
    rounds.push(await browseOneRound(page, devTools));
  }

  // With five rounds the middle is 2: two early rounds are compared with three late ones.
  const middle = Math.floor(rounds.length / 2);
  return [
    { key: 'memory', figure: 'memory', unit: 'MB' },
    { key: 'nodes', figure: 'nodes of the page' },
    { key: 'listeners', figure: 'listeners' },
    { key: 'timers', figure: 'timers' },
    { key: 'requests', figure: 'requests of a round' },
  ].flatMap(({ key, figure, unit }) => {
    const [early, late] = [rounds.slice(0, middle), rounds.slice(middle)].map((half) =>
      median(half.map((round) => round[key])),
    );
    return [
      { figure, value: late, unit },
      { figure: '  ratio', value: late / early, limit: 1.1 },
    ];
  });
}
