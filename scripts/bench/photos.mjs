/*
 * Follows one large generated photo through the scan screen: from the picker to ready, from the
 * crop button to the found corners, and through the drag of a corner. The photo is made in memory
 * once and picked three times, and one of the resulting drop zone entries then serves for the
 * cropping. Times are taken inside the page where an event there marks the start, so that the way
 * between script and browser is not counted.
 */
import sharp from 'sharp';
import { medianOf, timeTap } from './lib/time.mjs';

export const title = 'A 12-megapixel photo, from the picker to its crop';

/** A tilted card on a table, with the grain that makes a camera's files large. */
async function takePhoto() {
  const size = { width: 3000, height: 4000 };
  const scene = `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}">
    <rect width="100%" height="100%" fill="#2b211b"/>
    <rect x="500" y="600" width="2000" height="2800" fill="#f4d7e0" transform="rotate(7 1500 2000)"/>
  </svg>`;
  // The noise spreads around 128, the middle grey, where an overlay changes little, so it roughens
  // the scene without making it much lighter or darker.
  const grain = { ...size, channels: 3, background: 'grey', noise: { type: 'gaussian', mean: 128, sigma: 10 } };
  const buffer = await sharp(Buffer.from(scene))
    .composite([{ input: { create: grain }, blend: 'overlay' }])
    .jpeg({ quality: 92 })
    .toBuffer();
  return { name: 'card.jpg', mimeType: 'image/jpeg', buffer };
}

const button = (page, name) => page.getByRole('button', { name, exact: true });

async function timePreparation(page, photo) {
  await button(page, 'Add to drop zone').click();
  // Waiting begins before the tap, since a chooser that opened earlier than the wait would be
  // missed. It is awaited only after the watch is in place.
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Choose from gallery').click();
  const watch = await page.evaluateHandle(() => {
    const ready = '[aria-label$="Ready to scan"]';
    const countReady = () => document.querySelectorAll(ready).length;
    // Photos of earlier runs stay in the drop zone, so a run is over when there is one more than
    // before: the second goes from 1 to 2.
    const before = countReady();
    const milliseconds = new Promise((resolve) => {
      const look = (start) =>
        countReady() > before ? resolve(performance.now() - start) : requestAnimationFrame(() => look(start));
      // The clock starts when the page receives the file. Capturing at the window comes before the
      // handlers further down, so their work is included.
      addEventListener('change', () => look(performance.now()), { capture: true, once: true });
    });
    // The promise is wrapped in an object because evaluateHandle awaits a bare one, and this one
    // cannot resolve before the file is set below.
    return { milliseconds };
  });
  await (await chooser).setFiles(photo);
  return watch.evaluate(({ milliseconds }) => milliseconds);
}

/**
 * The corner has to lie to the right of the photo's left edge; one still at the edge doesn't count
 * as found. While either element is missing, the comparison with undefined is false and the wait
 * goes on.
 */
const areCornersFound = () => {
  const corner = document.querySelector('[aria-label="Corner 1"]')?.getBoundingClientRect();
  return corner?.left > document.querySelector('[data-testid="crop-photo"]')?.getBoundingClientRect().left;
};

async function timeCorners(page) {
  const milliseconds = await timeTap(button(page, 'Crop'), areCornersFound);
  // Closes the crop screen again, so that the next call finds the button it taps.
  await button(page, 'Cancel').click();
  return milliseconds;
}

async function measureDrag(page) {
  await timeTap(button(page, 'Crop'), areCornersFound);
  await button(page, 'Corner 1').hover();
  const { x, y } = await button(page, 'Corner 1').boundingBox();
  await page.mouse.down();
  const frames = await page.evaluateHandle(() => {
    const times = [];
    // push returns the new length, which is never 0, so the next frame is requested each time.
    const note = (time) => times.push(time) && requestAnimationFrame(note);
    requestAnimationFrame(note);
    return times;
  });
  await page.mouse.move(x + 80, y + 120, { steps: 120 });
  // Between n stamps lie n - 1 frames: 61 stamps across 1000 ms make 60 frames per second.
  return frames.evaluate((times) => ((times.length - 1) * 1000) / (times.at(-1) - times[0]));
}

export async function measure(bench) {
  const photo = await takePhoto();
  const page = await bench.signIn(await bench.startService(), 'jun');
  await page.goto('/scan');
  const ready = await medianOf(3, () => timePreparation(page, photo));

  await button(page, 'Drop zone photo, Ready to scan').first().click();
  // Must come before the other corner timings, as the first crop also loads OpenCV.
  const firstCorners = await timeCorners(page);
  const corners = await medianOf(3, () => timeCorners(page));
  const framesPerSecond = await measureDrag(page);
  return [
    { figure: 'from the pick to ready', value: ready, unit: 'ms', limit: 2000 },
    { figure: 'from "Crop" to the found corners', value: corners, unit: 'ms', limit: 1000 },
    { figure: '  the first time, with loading OpenCV', value: firstCorners, unit: 'ms' },
    { figure: 'time per frame of a corner drag', value: 1000 / framesPerSecond, unit: 'ms', limit: 20 },
  ];
}
