/*
 * Times the first page of two kinds of trading matches at the service, then a tap on a tile of the
 * request composer. The composer is first filled with many tiles, so that the tap is measured on a
 * long list.
 */
import { medianOf, timeAnswer, timeTap } from './lib/time.mjs';

export const title = 'Trading';

const TILE_COUNT = 100;

export async function measure(bench) {
  const service = await bench.startService();
  const page = await bench.signIn(service);

  const rows = [];
  for (const section of ['mutual', 'partial']) {
    const value = await timeAnswer(page, `${service.origin}/api/trading/matches?section=${section}&limit=12`);
    rows.push({ figure: `the first page of ${section} matches, in the service`, value, unit: 'ms', limit: 100 });
  }
  const value = await timeComposerTap(page);
  return [
    ...rows,
    { figure: `from a tap on one of ${TILE_COUNT} composer tiles to its mark`, value, unit: 'ms', limit: 100 },
  ];
}

async function timeComposerTap(page) {
  await page.goto('/trading');
  await page.getByRole('button', { name: 'Prepare a request' }).first().click();
  const tiles = page.getByRole('button', { name: /^You (offer|request)$/ });
  await tiles.first().waitFor();
  for (let count = await tiles.count(); count < TILE_COUNT; count = await tiles.count()) {
    await page.getByRole('button', { name: 'Load more' }).first().click();
    // Tiles count from 0, so nth(count) is the first one beyond those already there.
    await tiles.nth(count).waitFor();
  }
  // Another tile for each run, as one that is already pressed would meet the condition at once.
  return medianOf(7, (run) => timeTap(tiles.nth(run), (tile) => tile.ariaPressed === 'true'));
}
