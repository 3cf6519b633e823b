/*
 * Works the crop editor with finger, mouse and keys, and checks where the corners lie and what the
 * cropped picture looks like. Corners are given as fractions of the photo, so the same numbers
 * hold at any display size or zoom; the helpers turn them into page coordinates and back.
 * openPhoto has to come before Crop is pressed, since it signs in, adds the photo and opens it.
 */
import type { Page } from '@playwright/test';
import { expectAccessible } from './accessibility';
import { addPhotos, CARD_CORNERS, listFiles, photographQuarters, QUARTERS, readPicture, readyPhotos } from './dropZone';
import { expect, signIn, test } from './fixtures';
import { button } from './locators';

type Point = { x: number; y: number };

/**
 * The order is clockwise from the top left, and the editor's corners are numbered in the same
 * order.
 */
const WHOLE_PHOTO = [
  { x: 0, y: 0 },
  { x: 1, y: 0 },
  { x: 1, y: 1 },
  { x: 0, y: 1 },
];

/**
 * The index counts from 0 and the button's name from 1, so index 0 is Corner 1.
 */
const corner = (page: Page, index: number) => button(page, `Corner ${index + 1}`);
const preview = (page: Page) => page.getByRole('img', { name: 'Scanned image' });
const getPhotoBox = async (page: Page) => (await page.getByTestId('crop-photo').boundingBox())!;

async function getCentre(page: Page, index: number): Promise<Point> {
  const { x, y, width, height } = (await corner(page, index).boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}

/** In fractions of the photo. The first look for corners has to wait for OpenCV. */
async function expectCorners(page: Page, expected: Point[]) {
  // Photo and corners are measured anew on each try. While one of them is not visible its box is
  // null, reading it throws, and the try is repeated.
  await expect(async () => {
    const photo = await getPhotoBox(page);
    // Only the corners that are given get checked, so a list of one point looks at Corner 1 alone.
    // A centre at 164 over a photo that starts at 4 and is 400 wide gives 0.4, and two digits
    // allow a difference of less than 0.005.
    for (const [index, { x, y }] of expected.entries()) {
      const centre = await getCentre(page, index);
      expect((centre.x - photo.x) / photo.width).toBeCloseTo(x, 2);
      expect((centre.y - photo.y) / photo.height).toBeCloseTo(y, 2);
    }
  }).toPass({ timeout: 30_000 });
}

async function getWay(page: Page, index: number, { x, y }: Point) {
  // Waits for the editor to come to rest.
  await corner(page, index).click({ trial: true });
  // Measured after the editor has come to rest, as a box read during a movement would give a wrong
  // target. For a photo that starts at 20 and is 300 wide, x 0.4 becomes 140.
  const photo = await getPhotoBox(page);
  return { from: await getCentre(page, index), to: { x: photo.x + x * photo.width, y: photo.y + y * photo.height } };
}

async function dragByMouse(page: Page, index: number, target: Point) {
  const { from, to } = await getWay(page, index, target);
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 4 });
  await page.mouse.up();
}

/**
 * Each way is the path of one finger, and all fingers move at the same time. Playwright's own
 * touchscreen can only tap, so the events go through a DevTools session, which needs Chromium.
 */
async function touch(page: Page, ways: { from: Point; to: Point }[]) {
  const device = await page.context().newCDPSession(page);
  // Step 0 puts the fingers down at the start and step 8 reaches the target: a way from 100 to 180
  // advances by 10 pixels a step.
  for (let step = 0; step <= 8; step++) {
    const touchPoints = ways.map(({ from, to }, id) => ({
      id,
      x: from.x + ((to.x - from.x) * step) / 8,
      y: from.y + ((to.y - from.y) * step) / 8,
    }));
    await device.send('Input.dispatchTouchEvent', { type: step === 0 ? 'touchStart' : 'touchMove', touchPoints });
  }
  // The empty list means that no finger is left on the screen.
  await device.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

async function openPhoto(page: Page, width?: number) {
  await signIn(page, 'jun');
  await page.goto('/scan');
  await addPhotos(page, [await photographQuarters({ width, isStoredTurned: true })]);
  await readyPhotos(page).click();
}

async function useImage(page: Page) {
  await button(page, 'Use image').click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

test('the corners land on a tilted card, the result is straight, and a second crop starts from the original', async ({
  page,
}) => {
  await openPhoto(page);
  await button(page, 'Crop').click();
  await expectCorners(page, CARD_CORNERS);
  await expectAccessible(page);
  await useImage(page);
  const straight = await readPicture(preview(page), 0.02);
  expect(straight.corners).toEqual(QUARTERS);

  await button(page, 'Crop').click();
  // The corners are found at the same tilted places again, which they could not be in the
  // straightened picture.
  await expectCorners(page, CARD_CORNERS);
  await button(page, 'Rotate').click();
  await useImage(page);
  // A quarter turn swaps width and height and lets the colours begin at another corner.
  expect(await readPicture(preview(page), 0.02)).toEqual({
    width: straight.height,
    height: straight.width,
    corners: ['yellow', 'red', 'green', 'blue'],
  });

  await button(page, 'Crop').click();
  await button(page, 'Reset').click();
  await expectCorners(page, WHOLE_PHOTO);
  await useImage(page);
  // The uncropped photo has its full size, and its corners show the table instead of the card.
  expect(await readPicture(preview(page), 0.02)).toEqual({
    width: 1500,
    height: 2000,
    corners: Array(4).fill('table'),
  });
  // The original and the last crop.
  await expect.poll(() => listFiles(page)).toHaveLength(2);
});

test('corners follow finger, mouse and keys, also in a zoomed photo', async ({ page }) => {
  await openPhoto(page);
  await button(page, 'Crop').click();
  await button(page, 'Reset').click();
  await touch(page, [await getWay(page, 0, { x: 0.4, y: 0.4 })]);
  await dragByMouse(page, 1, { x: 0.7, y: 0.3 });
  // Tab moves on from Corner 2, which was dragged last, to Corner 3.
  await page.keyboard.press('Tab');
  // A key moves the corner by 0.01. Two steps left lead from 1 to 0.98; the step down is stopped
  // at the edge, so the step up ends at 0.99 and not at 1.
  for (const key of ['ArrowLeft', 'ArrowLeft', 'ArrowDown', 'ArrowUp']) await page.keyboard.press(key);
  await expectCorners(page, [
    { x: 0.4, y: 0.4 },
    { x: 0.7, y: 0.3 },
    { x: 0.98, y: 0.99 },
    { x: 0, y: 1 },
  ]);

  const { width } = await getPhotoBox(page);
  const getZoom = async () => (await getPhotoBox(page)).width / width;
  // The fingers go from 60 to 160 pixels apart, a factor of about 2.7 and thus well above the 1.3
  // asked for.
  await touch(page, [
    { from: { x: 150, y: 400 }, to: { x: 100, y: 400 } },
    { from: { x: 210, y: 400 }, to: { x: 260, y: 400 } },
  ]);
  await expect.poll(getZoom).toBeGreaterThan(1.3);
  // The photo's box has grown with the zoom, so the fractions still name the same spots of the
  // photo.
  await dragByMouse(page, 0, { x: 0.45, y: 0.45 });
  await expectCorners(page, [{ x: 0.45, y: 0.45 }]);
  // The wheel is turned much further than needed, to show that the zoom stops at 4.
  await page.mouse.wheel(0, -3000);
  await expect.poll(getZoom).toBeCloseTo(4);
  await button(page, 'Reset').click();
  await expect.poll(getZoom).toBeCloseTo(1);

  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect.poll(() => listFiles(page)).toHaveLength(2);
});

test('a crop that cuts the card warns before anything is sent', async ({ page }) => {
  const uploads: string[] = [];
  page.on('request', (request) => request.url().endsWith('/upload') && uploads.push(request.url()));
  await openPhoto(page);
  await button(page, 'Crop').click();
  await expectCorners(page, CARD_CORNERS);
  // Corner 1 moves into the card and cuts a piece off.
  await dragByMouse(page, 0, { x: 0.4, y: 0.3 });
  await useImage(page);

  await button(page, 'Scan').click();
  await expect(page.getByText('Part of the card appears outside the crop.')).toBeVisible();
  expect(uploads).toEqual([]);
  await button(page, 'Continue anyway').click();
  await expect.poll(() => uploads).toHaveLength(1);
});

test('a crop that is too small is refused until it is larger', async ({ page }) => {
  // The card fills only a part of this photo, so its crop falls below 600 pixels, while the whole
  // photo after Reset is large enough.
  await openPhoto(page, 600);
  await button(page, 'Crop').click();
  await expectCorners(page, CARD_CORNERS);
  await button(page, 'Use image').click();
  await expect(page.getByText('Keep at least 600 pixels on the longest side')).toBeVisible();
  await button(page, 'Reset').click();
  await useImage(page);
});

test('OpenCV is fetched by the first crop, and again after it could not be', async ({ page, context }) => {
  // The database has a worker too, but that one is kept for the start without a connection.
  const kept: string[] = await (await page.request.get('/build-files.json')).json();
  const openCv = ({ pathname }: URL) => /\/worker[^/]*\.js$/.test(pathname) && !kept.includes(pathname);
  let fetches = 0;
  await context.route(openCv, (route) => {
    fetches += 1;
    return route.abort();
  });
  await openPhoto(page);
  await expect(preview(page)).toBeVisible();
  // Checked once the preview is visible, so opening a photo has had its chance to fetch the
  // worker.
  expect(fetches).toBe(0);

  await button(page, 'Crop').click();
  await button(page, 'Use image').click();
  await expect(page.getByText('Unable to save this crop.')).toBeVisible();
  await context.unroute(openCv);
  // The failed save leaves the editor open, so the same button has to succeed now that the worker
  // can be fetched.
  await button(page, 'Use image').click();
  await expect(page.getByRole('dialog')).toBeHidden({ timeout: 30_000 });
});
