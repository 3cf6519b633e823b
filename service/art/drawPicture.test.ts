/*
 * Draws the picture of every image key in the sample database and checks the results.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import sharp from 'sharp';
import { createSampleDatabase } from '../sampleData/createSampleDatabase';
import { drawPicture } from './drawPicture';

test('every picture of the sample data can be drawn', async () => {
  const { connection } = await createSampleDatabase();
  // The union drops keys that occur more than once.
  const sources = ['label', 'artist', 'member', 'album', 'verso', 'photocard'].map(
    (table) => `select imageKey as key from ${table} where imageKey is not null`,
  );
  const rows = connection
    .prepare(`${sources.join(' union ')} union select image from user where image is not null`)
    .all();

  const kinds = new Map<string, string>();
  for (const { key } of rows as { key: string }[]) {
    const svg = drawPicture(key, 100) ?? '';
    // A missing value shows up in a template string as "undefined" or "NaN".
    assert.ok(svg && !/undefined|NaN/.test(svg), key);
    // Keeps the last picture of each kind, so sharp reads only one per kind.
    kinds.set(key.split('/')[0] ?? '', svg);
  }
  // At a width of 100, a card's 700 gives 140 and the wide card's 357 gives 71.4, rounded to 71.
  const heights: Record<string, number> = { card: 140, verso: 140, 'wide-card': 71 };
  for (const [kind, svg] of kinds) {
    const { width, height } = await sharp(Buffer.from(svg)).metadata();
    assert.deepEqual([width, height], [100, heights[kind] ?? 100], kind);
  }
});
