/*
 * Measures a grid of cards under normal, fast and slowed scrolling, and its script time beside
 * that of a grid of bare pictures. The order of the preparation matters: the app is built, the
 * service starts on its folder, the cards are fetched from that service and written into the same
 * folder, and only then is a grid opened.
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { drawPictures, measureScriptTime, measureScrolling } from './lib/scrolling.mjs';

export const title = 'Scrolling 5,000 cards with badges';

const CARD_COUNT = 5000;
const BATCH_SIZE = 100;
/**
 * At most 40,000 pixels in one measurement.
 */
const FAST = { pixelsPerFrame: 200, maxFrames: 200 };
/** No scroll gets further. */
const CARDS_REACHED = 900;

/** Those that mina holds come first, so that every tile on the way has a badge. */
async function fetchCards(service, page) {
  // `id in (...)` is 1 for a held card and 0 for another, so descending order puts the held ones
  // first.
  const rows = service.select(
    `select id from photocard order by id in (
       select photocardId from userPhotocard join user on user.id = userId where username = 'mina' and quantity > 0
     ) desc limit ?`,
    CARD_COUNT,
  );
  const cards = [];
  // 5,000 ids make 50 requests; a last batch may be shorter, and no rows make no request. A failed
  // request throws, so no batch is left out unnoticed.
  for (let start = 0; start < rows.length; start += BATCH_SIZE) {
    const ids = rows.slice(start, start + BATCH_SIZE).map(({ id }) => id);
    const answer = await page.request.post('/api/photocards/reduced/batch', { data: { ids }, failOnStatusCode: true });
    cards.push(...(await answer.json()));
  }
  return cards;
}

export async function measure(bench) {
  const app = await bench.buildApp('grids');
  const service = await bench.startService({ app });
  const page = await bench.signIn(service);
  const cards = await fetchCards(service, page);
  writeFileSync(join(app, 'cards.json'), JSON.stringify(cards));
  await drawPictures(cards.slice(0, CARDS_REACHED).map((card) => new URL(card.imageVariants.medium, service.origin)));

  // Loads the grid anew for each measurement, because a scroll starts from where the list stands
  // and the one before has moved it.
  async function open(grid) {
    await page.goto(`/${grid}`);
    await (grid === 'real' ? page.getByLabel(/, Have/) : page.getByTestId('card')).first().waitFor();
    await page.waitForLoadState('networkidle');
    await page.waitForTimeout(1000);
    return page;
  }

  const normal = await measureScrolling(await open('real'));
  const fast = await measureScrolling(await open('real'), FAST);
  // The slowdown holds for this measurement only: `measureScrolling` sets the rate back to 1 at
  // its end.
  const slowed = await measureScrolling(await open('real'), { slowdown: 6, maxFrames: 200 });
  // The script time is already projected to the whole list, hence the division by all cards. If
  // 500 ms went into the first tenth, the list would take 5,000 ms, or 1 ms for each of 5,000
  // cards.
  const realMs = (await measureScriptTime(await open('real'), FAST)) / cards.length;
  const bareMs = (await measureScriptTime(await open('bare'), FAST)) / cards.length;

  return [
    { figure: 'blank frames', value: normal.blankFrames, limit: 0 },
    { figure: '  in a fling', value: fast.blankFrames, limit: 0 },
    { figure: '  processor 6 times slower', value: slowed.blankFrames },
    { figure: 'median frame', value: normal.medianFrameMs, unit: 'ms', limit: 20 },
    { figure: '  slowest 5 %', value: normal.slowFrameMs, unit: 'ms' },
    { figure: '  in a fling', value: fast.medianFrameMs, unit: 'ms' },
    { figure: '  processor 6 times slower', value: slowed.medianFrameMs, unit: 'ms' },
    { figure: 'script time for each card', value: realMs, unit: 'ms' },
    { figure: '  in a grid of bare pictures', value: bareMs, unit: 'ms' },
    { figure: '  ratio', value: realMs / bareMs, limit: 2 },
  ];
}
