import { median, percentile } from './time.mjs';

/** Runs in the page: scrolls the list that holds the items a fixed way each frame, and looks for holes after each. */
async function scrollThrough({ item, pixelsPerFrame, maxFrames, findsHoles }) {
  let scroller = [...document.querySelectorAll(item)].find((element) => element.checkVisibility());
  while (!/auto|scroll/.test(getComputedStyle(scroller).overflowY)) scroller = scroller.parentElement;
  const area = scroller.getBoundingClientRect();
  const probes = [1 / 6, 1 / 2, 5 / 6].flatMap((x) =>
    [0.3, 0.6, 0.9].map((y) => [area.left + x * area.width, area.top + y * area.height]),
  );
  // A probe may fall between two rows.
  const isBlank = ([x, y]) => ![0, 8].some((offset) => document.elementFromPoint(x, y + offset)?.closest(item));
  const frames = [];
  let blank = 0;
  let last = performance.now();
  const getWayLeft = () =>
    pixelsPerFrame < 0 ? scroller.scrollTop : scroller.scrollHeight - scroller.clientHeight - scroller.scrollTop;
  while (getWayLeft() > 300 && frames.length < maxFrames) {
    scroller.scrollTop += pixelsPerFrame;
    await new Promise((resolve) => requestAnimationFrame(resolve));
    const now = performance.now();
    frames.push(now - last);
    last = now;
    // Laying out the new items is a part of the frame that begins here; looking for holes is not.
    scroller.getBoundingClientRect();
    const start = performance.now();
    if (findsHoles && probes.some(isBlank)) blank++;
    last += performance.now() - start;
  }
  return { frames, blank, share: scroller.scrollTop / scroller.scrollHeight };
}

const defaults = { item: '[data-testid=card]', pixelsPerFrame: 60, maxFrames: 600 };

/**
 * Scrolls on from where the list stands; items must fill the view there. `item` is a selector for whatever counts as
 * drawn, `slowdown` slows the processor that many times, and a negative `pixelsPerFrame` scrolls upwards.
 */
export async function measureScrolling(page, { slowdown = 1, ...options } = {}) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  const { frames, blank } = await page.evaluate(scrollThrough, { ...defaults, ...options, findsHoles: true });
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await devTools.detach();
  return { blankFrames: blank, medianFrameMs: median(frames), slowFrameMs: percentile(frames, 0.95) };
}

/** The script time that scrolling through the whole list would take, worked out from its beginning. */
export async function measureScriptTime(page, options) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const readScriptMs = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration').value * 1000;
  };
  const before = await readScriptMs();
  const { share } = await page.evaluate(scrollThrough, { ...defaults, ...options, findsHoles: false });
  const milliseconds = (await readScriptMs()) - before;
  await devTools.detach();
  return milliseconds / share;
}

/** Has pictures drawn beforehand, so that a list is measured and not the service that draws them. */
export async function drawPictures(urls) {
  const waiting = [...urls];
  const drawNext = async () => {
    for (let url = waiting.shift(); url; url = waiting.shift()) await (await fetch(url)).arrayBuffer();
  };
  await Promise.all(Array.from({ length: 8 }, drawNext));
}
