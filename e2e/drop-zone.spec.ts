/*
 * Runs the drop zone in a real browser, from choosing photos to clearing them. Photos go in
 * through the file chooser, their progress is read from counts and button names, and the results
 * are checked in the decoded pixels and in the cache named "files". That cache is the second
 * witness: a photo can be gone from the screen while its files are still stored. Before each test,
 * jun is signed in and the scan page is open.
 */
import { expectAccessible } from './accessibility';
import { addPhotos, listFiles, type Photo, photographQuarters, QUARTERS, readPicture, readyPhotos } from './dropZone';
import { expect, signIn, test } from './fixtures';

test.beforeEach(async ({ page }) => {
  await signIn(page, 'jun');
  await page.goto('/scan');
});

test('photos that a reload interrupts all become ready and upright, and clearing leaves no file', async ({ page }) => {
  // Stored turned, the 3000 by 4000 scene is written as 4000 by 3000 pixels with an orientation
  // note. The 1500 by 2000 expected below therefore proves both the turning and the halving.
  const photo = await photographQuarters({ width: 3000, isStoredTurned: true });
  // This page never gets to the end of a photo.
  await page.evaluate(() => void (window.createImageBitmap = () => new Promise(() => {})));
  await addPhotos(page, [photo, photo, photo]);
  await expect(page.getByText('Processing: 2 · Queued: 1')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Drop zone photo, Queued for processing' })).toBeDisabled();

  // The stub was set in the running document only, so the reload brings the real createImageBitmap
  // back and the three photos can finish.
  await page.reload();
  await expect(readyPhotos(page)).toHaveCount(3);
  for (const image of await readyPhotos(page).locator('img').all()) {
    expect(await readPicture(image, 0.35)).toEqual({ width: 1500, height: 2000, corners: QUARTERS });
  }

  await page.getByRole('button', { name: 'Clear drop zone' }).click();
  await expect(page.getByText('Scan your photocards')).toBeVisible();
  await expect.poll(() => listFiles(page)).toEqual([]);
});

test('two windows share the drop zone, and the one that stays goes on', async ({ page, context }) => {
  const photo = await photographQuarters({ width: 600 });
  const second = await context.newPage();
  await second.goto('/scan');
  await addPhotos(page, [photo, photo]);
  await expect(readyPhotos(second)).toHaveCount(2);
  await addPhotos(second, [photo]);
  await expect(readyPhotos(page)).toHaveCount(3);
  await page.getByRole('button', { name: 'Remove from drop zone' }).first().click();
  await expect(readyPhotos(second)).toHaveCount(2);

  await page.close();
  await addPhotos(second, [photo]);
  await expect(readyPhotos(second)).toHaveCount(3);
  await second.reload();
  await expect(readyPhotos(second)).toHaveCount(3);
  // A ready photo accounts for two files. Four were added and one removed, so three photos leave
  // 6, and a higher number would mean that the removed one left something behind.
  expect(await listFiles(second)).toHaveLength(6);
});

test('of more photos than the drop zone takes at a time, the first are added, and it says so', async ({ page }) => {
  await addPhotos(page, Array<Photo>(21).fill(await photographQuarters({ width: 60 })));
  await expect(page.getByText('Only the first 20 photos were added')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(readyPhotos(page)).toHaveCount(20);
});

test('a file that is no picture shows its error beside the others, and removing leaves no file', async ({ page }) => {
  const notes = { name: 'notes.txt', mimeType: 'text/plain', buffer: Buffer.from('Wanted: Nari, lucky draw') };
  await addPhotos(page, [notes, await photographQuarters()]);
  await expect(page.getByText('Ready: 1 · Errors: 1')).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('This image could not be prepared.')).toBeVisible();
  await expectAccessible(page);

  // The locator is resolved anew at each click: first it finds the notes, then, once they are
  // gone, the photo.
  const remove = page.getByRole('button', { name: 'Remove from drop zone' }).first();
  await remove.click();
  // Without `exact`, "Ready: 1 · Errors: 1" would match too, and the second click could come
  // before the first removal is done.
  await expect(page.getByText('Ready: 1', { exact: true })).toBeVisible();
  await expect.poll(() => listFiles(page)).toHaveLength(2);
  await remove.click();
  await expect.poll(() => listFiles(page)).toEqual([]);
});
