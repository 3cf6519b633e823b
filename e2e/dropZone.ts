import type { Locator, Page } from '@playwright/test';
import sharp from 'sharp';

export type Photo = { name: string; mimeType: string; buffer: Buffer };

/** Where the card lies in `photographQuarters`, in fractions of the photo, clockwise from the top left. */
export const CARD_CORNERS = [
  { x: 0.24, y: 0.12 },
  { x: 0.88, y: 0.2 },
  { x: 0.78, y: 0.88 },
  { x: 0.14, y: 0.8 },
];

/** The colours of that card's quarters, in the same order. */
export const QUARTERS = ['red', 'green', 'blue', 'yellow'];
const FILLS = ['#ff9696', '#78dc78', '#a0a0ff', '#dcdc50'];

/** A card of four colours, tilted on a dark table. `isStoredTurned` writes it sideways with a note, as cameras do. */
export async function photographQuarters({ width = 1500, isStoredTurned = false } = {}): Promise<Photo> {
  const height = (width * 4) / 3;
  const [origin, right, , down] = CARD_CORNERS.map(({ x, y }) => [x * width, y * height] as const);
  const [left, top] = origin!;
  const pose = [right![0] - left, right![1] - top, down![0] - left, down![1] - top, left, top];
  const quarters = ['0 0', '.5 0', '.5 .5', '0 .5'].map((at, i) => `<path d="M${at}h.5v.5h-.5z" fill="${FILLS[i]}"/>`);
  const scene = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="#201814"/>
    <g transform="matrix(${pose.join(' ')})"><path d="M0 0h1v1H0z" fill="#bbb"/>${quarters.join('')}</g>
  </svg>`;
  const upright = sharp(Buffer.from(scene));
  const stored = isStoredTurned ? upright.rotate(270).withMetadata({ orientation: 6 }) : upright;
  return { name: 'card.jpg', mimeType: 'image/jpeg', buffer: await stored.jpeg().toBuffer() };
}

export async function addPhotos(page: Page, photos: Photo[]): Promise<void> {
  await page.getByRole('button', { name: 'Add to drop zone' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose from gallery' }).click();
  await (await chooser).setFiles(photos);
}

export const readyPhotos = (page: Page): Locator =>
  page.getByRole('button', { name: 'Drop zone photo, Ready to scan' });

/** The addresses of all files that the app has on the device. */
export const listFiles = (page: Page): Promise<string[]> =>
  page.evaluate(async () => (await (await caches.open('files')).keys()).map(({ url }) => url));

/** The size of the picture that an image element shows, and its colours at this share of the way in from each corner. */
export async function readPicture(image: Locator, inset: number) {
  const bytes = await image.evaluate(async ({ src }: HTMLImageElement) => [
    ...new Uint8Array(await (await fetch(src)).arrayBuffer()),
  ]);
  const { data, info } = await sharp(Buffer.from(bytes)).raw().toBuffer({ resolveWithObject: true });
  const { width, height, channels } = info;
  const corners = [0, 1, 2, 3].map((corner) => {
    const x = Math.floor(width * (corner === 1 || corner === 2 ? 1 - inset : inset));
    const y = Math.floor(height * (corner < 2 ? inset : 1 - inset));
    const pixel = data.subarray((y * width + x) * channels);
    const isFill = (fill: string) => Buffer.from(fill.slice(1), 'hex').every((v, i) => Math.abs(v - pixel[i]!) < 20);
    return QUARTERS[FILLS.findIndex(isFill)] ?? 'table';
  });
  return { width, height, corners };
}
