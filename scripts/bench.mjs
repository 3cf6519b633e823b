// npm run bench: how fast the app is on this machine, beside an empty app of the same stack.
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { findFreePort } from '../service/testing/free-port.mjs';
import { findBrowser } from './lib/browser.mjs';
import { ensureInstalled, ensureWebBuild, root, run, toolEnv } from './lib/project.mjs';

await ensureInstalled();
const { chromium } = await import('@playwright/test');
const { DatabaseSync } = await import('node:sqlite');

const scratch = mkdtempSync(join(tmpdir(), 'vellumtrove-bench-'));
const median = (values) => values.toSorted((a, b) => a - b)[values.length >> 1];
const row = (name, ...values) => console.log(name.padEnd(44), ...values.map((value) => String(value).padStart(14)));

async function buildBenchApp(name) {
  const outputDir = join(scratch, name);
  const { code, output } = await run('expo', ['export', '--platform', 'web', '--output-dir', outputDir], {
    quiet: true,
    env: { ROUTES_ROOT: `./scripts/bench/${name}` },
  });
  if (code !== 0) throw new Error(output);
  return outputDir;
}

const running = new Set();
async function startService(webDir, dataDir) {
  const port = await findFreePort();
  const origin = `http://127.0.0.1:${port}`;
  const start = performance.now();
  const child = spawn('node', ['--import', 'tsx', 'service/main.ts'], {
    cwd: root,
    env: toolEnv({ PORT: String(port), WEB_DIR: webDir, DATA_DIR: dataDir }),
    stdio: 'ignore',
  });
  running.add(child);
  while (!(await fetch(`${origin}/api/app-version/mobile`).catch(() => undefined))?.ok) {
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
  const stop = () =>
    new Promise((resolve) => {
      running.delete(child);
      child.once('exit', resolve);
      child.kill();
    });
  return { origin, stop, startMs: performance.now() - start };
}

/** Notes when the first text is visible: nothing covers the page any more and the app has drawn something. */
const noteFirstScreen = () => {
  const look = () => {
    const drawn = !document.getElementById('splash') && document.getElementById('root')?.innerText.trim();
    if (drawn) globalThis.firstScreenMs = performance.now();
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
};

async function loadOnce(browser, origin) {
  const context = await browser.newContext({ viewport: { width: 360, height: 740 } });
  await context.addInitScript(noteFirstScreen);
  const page = await context.newPage();
  const bodies = [];
  page.on('response', (response) => {
    if (['document', 'script', 'stylesheet'].includes(response.request().resourceType())) bodies.push(response.body());
  });
  await page.goto(origin);
  await page.waitForFunction(() => globalThis.firstScreenMs);
  const milliseconds = await page.evaluate(() => globalThis.firstScreenMs);
  const sizes = (await Promise.all(bodies)).map((body) => gzipSync(body).length);
  await context.close();
  return { milliseconds, kilobytes: sizes.reduce((sum, size) => sum + size, 0) / 1000 };
}

async function compareFirstLoad(browser, app, empty) {
  const runs = { app: [], empty: [] };
  for (let i = 0; i < 9; i++) {
    runs.app.push(await loadOnce(browser, app));
    runs.empty.push(await loadOnce(browser, empty));
  }
  const of = (name, field) => median(runs[name].map((result) => result[field]));
  row('First load', 'app', 'empty app', 'ratio');
  for (const [title, field, unit] of [
    ['  compressed size', 'kilobytes', 'kB'],
    ['  time to the first screen', 'milliseconds', 'ms'],
  ]) {
    const [own, bare] = [of('app', field), of('empty', field)];
    row(title, `${own.toFixed(0)} ${unit}`, `${bare.toFixed(0)} ${unit}`, (own / bare).toFixed(2));
  }
}

/** Scrolls through the whole list, a fixed way each frame, and looks for card-sized holes after each one. */
const scrollThrough = async (pixelsPerFrame) => {
  const scroller = [...document.querySelectorAll('[data-testid=grid] *')].find(
    (element) => element.scrollHeight > element.clientHeight + 1000,
  );
  const area = scroller.getBoundingClientRect();
  const probes = [1 / 6, 1 / 2, 5 / 6].flatMap((x) => [0.1, 0.5, 0.9].map((y) => [x * area.width, y * area.height]));
  const isBlank = ([x, y]) =>
    // A probe may fall between two rows.
    ![0, 8].some((offset) => document.elementFromPoint(x, area.top + y + offset)?.closest('[data-testid=card]'));
  const frames = [];
  let blank = 0;
  let last = performance.now();
  while (scroller.scrollTop + scroller.clientHeight < scroller.scrollHeight - 5 && frames.length < 600) {
    scroller.scrollTop += pixelsPerFrame;
    await new Promise((resolve) => requestAnimationFrame(resolve));
    const now = performance.now();
    frames.push(now - last);
    last = now;
    // Laying out the new cards is a part of the frame that begins here; looking for holes is not.
    scroller.getBoundingClientRect();
    const start = performance.now();
    if (probes.some(isBlank)) blank++;
    last += performance.now() - start;
  }
  return { frames, blank };
};

/** Has the pictures drawn beforehand, so that the list is measured and not the service that draws them. */
async function drawPictures(origin, imageKeys) {
  const waiting = [...imageKeys];
  const drawNext = async () => {
    for (let key = waiting.shift(); key; key = waiting.shift()) {
      await (await fetch(`${origin}/pictures/${key}/thumbnail.webp`)).arrayBuffer();
    }
  };
  await Promise.all(Array.from({ length: 8 }, drawNext));
}

async function measureScrolling(browser, origin) {
  const page = await browser.newPage({ viewport: { width: 360, height: 740 } });
  const devTools = await page.context().newCDPSession(page);
  row('Scrolling 5,000 cards', 'blank frames', 'median', 'slowest 5 %', 'slowest');
  for (const slowdown of [1, 6]) {
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    for (const pixelsPerFrame of [60, 200]) {
      await page.goto(origin);
      await page.getByTestId('card').first().waitFor();
      await page.waitForTimeout(1000);
      const { frames, blank } = await page.evaluate(scrollThrough, pixelsPerFrame);
      const sorted = frames.toSorted((a, b) => a - b);
      const at = (share) => `${sorted[Math.floor((sorted.length - 1) * share)].toFixed(0)} ms`;
      const speed = slowdown === 1 ? '' : `, processor ${slowdown} times slower`;
      row(`  ${pixelsPerFrame} px a frame${speed}`, `${blank}/${frames.length}`, at(0.5), at(0.95), at(1));
    }
  }
  await page.close();
}

try {
  await ensureWebBuild();
  const [emptyDir, gridDir] = [await buildBenchApp('empty'), await buildBenchApp('grid')];
  const dataDir = join(scratch, 'data');
  const first = await startService('dist', dataDir);
  await first.stop();
  const app = await startService('dist', dataDir);
  const imageKeys = new DatabaseSync(join(dataDir, 'service.db'), { readOnly: true })
    .prepare('select imageKey from photocard limit 5000')
    .all()
    .map((card) => card.imageKey);
  writeFileSync(join(gridDir, 'cards.json'), JSON.stringify(imageKeys));
  const empty = await startService(emptyDir, join(scratch, 'empty-data'));
  const grid = await startService(gridDir, join(scratch, 'grid-data'));
  const browser = await chromium.launch({ executablePath: await findBrowser(), args: ['--no-sandbox'] });

  console.log();
  await compareFirstLoad(browser, app.origin, empty.origin);
  row('Start of the local service', `${app.startMs.toFixed(0)} ms`, `first: ${first.startMs.toFixed(0)} ms`);
  // No scroll gets further than 600 frames of 200 px.
  await drawPictures(grid.origin, imageKeys.slice(0, 2300));
  await measureScrolling(browser, grid.origin);

  await browser.close();
} finally {
  for (const child of running) child.kill();
  rmSync(scratch, { recursive: true, force: true });
}
