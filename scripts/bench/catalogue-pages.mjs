/*
 * Times how fast the largest album opens and how smoothly the cards of the artist with the most
 * cards scroll. Two queries on the service's own tables pick these records. `measure` then does
 * the timed openings and, on the same signed-in page, the scroll, and turns the results into rows
 * of figure, value and limit.
 */
import { measureScrolling } from './lib/scrolling.mjs';
import { medianOf, timeTap } from './lib/time.mjs';

export const title = 'The catalogue: pages';

const PAST_THE_OVERVIEW = 1100;

/**
 * Without the condition on the rank, an album with two artists would have each of its cards
 * counted twice.
 */
const largestAlbum = `
  select album.name, artist.publicId as artistPublicId from album
  join photocardAlbum on photocardAlbum.albumId = album.id
  join albumArtist on albumArtist.albumId = album.id and albumArtist.rank = 0
  join artist on artist.id = albumArtist.artistId
  group by album.id order by count(*) desc limit 1`;

const largestArtist = `
  select publicId, count(*) as cardCount from artist join photocardArtist on artistId = artist.id
  group by artist.id order by cardCount desc limit 1`;

/** Every run loads the app anew, so that neither the album nor its cards are in the cache. */
async function timeOpening(page, { name, artistPublicId }) {
  await page.goto(`/artists/${artistPublicId}`);
  await page.getByRole('tab', { name: /^Collections/ }).click();
  await page.getByPlaceholder('Search albums...').fill(name);
  await page.waitForLoadState('networkidle');
  // A name given as a string matches any part of a label, so the comma keeps "Dawn" from also
  // finding "Dawn II, ...".
  const tile = page.getByRole('button', { name: `${name},` });
  return timeTap(tile, () => document.querySelector('[data-testid=card]') !== null);
}

/** Runs in the page. Tells whether the list could still move. */
function scrollOn(scroller) {
  const before = scroller.scrollTop;
  scroller.scrollBy(0, 600);
  return scroller.scrollTop > before;
}

/** A first scroll has all pages read and all pictures drawn: the list is measured, and not the service. */
async function scrollCards(page, { publicId }) {
  await page.goto(`/artists/${publicId}?section=cards`);
  const scroller = await page.getByRole('tablist').evaluateHandle((tabs) => {
    let element = tabs;
    while (!/auto|scroll/.test(getComputedStyle(element).overflowY)) element = element.parentElement;
    return element;
  });
  // The pause gives a loading sign time to appear, because waiting for an absent one to go ends at
  // once. The loop stops when a step of 600 pixels no longer moves the list.
  do {
    await page.waitForTimeout(200);
    await page.getByRole('status', { name: 'Loading' }).first().waitFor({ state: 'detached' });
  } while (await scroller.evaluate(scrollOn));

  // The loop above leaves the list at its end, while the measurement scrolls down from where it
  // stands and needs cards in view.
  await scroller.evaluate((element, top) => element.scrollTo(0, top), PAST_THE_OVERVIEW);
  await page.waitForTimeout(1000);
  // At the default 60 pixels a frame, this covers at most 120,000 pixels.
  return measureScrolling(page, { maxFrames: 2000 });
}

export async function measure(bench) {
  const service = await bench.startService();
  const page = await bench.signIn(service);
  const [album] = service.select(largestAlbum);
  const [artist] = service.select(largestArtist);

  const openingMs = await medianOf(5, () => timeOpening(page, album));
  const { blankFrames, medianFrameMs } = await scrollCards(page, artist);

  return [
    { figure: "from a tap to the largest album's first cards", value: openingMs, unit: 'ms', limit: 400 },
    { figure: `blank frames in the largest artist's ${artist.cardCount} cards`, value: blankFrames, limit: 0 },
    { figure: '  median frame', value: medianFrameMs, unit: 'ms', limit: 20 },
  ];
}
