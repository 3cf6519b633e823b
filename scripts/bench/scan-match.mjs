/*
 * Has the service recognise nine approved cards, each from a photo on a table and from its own
 * cropped picture, and reports the times and the misses. The scans run one after another, so none
 * waits for another and the first alone carries the cost of loading the index.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { median } from './lib/time.mjs';

export const title = 'Scan: the service finds a card';

const PHOTOS = 9;

const timeOf = (scans) => median(scans.map(({ milliseconds }) => milliseconds));

export async function measure(bench) {
  const service = await bench.startService();
  const { request } = (await bench.signIn(service, 'jun')).context();
  const cards = service.select("select id, imageKey from photocard where proposal = 'approved' order by id");

  /** From the submission to the result; the upload doesn't count. */
  async function scan(id, photoPath) {
    // Fetching the photo and uploading it both come before the clock starts.
    const file = { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: await (await request.get(photoPath)).body() };
    const { key } = await (await request.post('/api/upload', { multipart: { file, profile: 'photocard' } })).json();
    const start = performance.now();
    const { jobId } = await (await request.post('/api/scan/submit', { data: { imageKey: key } })).json();
    for (;;) {
      // An answer without a status ends the scan like a failed one; otherwise polling would go on
      // for a job that the service doesn't know.
      const { status, matches, error } = await (await request.get(`/api/scan/result/${jobId}`)).json();
      if (!status || status === 'failed') throw new Error(`The scan of ${photoPath} failed: ${error}`);
      // A card counts as found only in first place. An empty list of matches also ends the scan,
      // as a miss.
      if (matches) return { milliseconds: performance.now() - start, isFound: matches[0]?.photocard.id === id };
      await sleep(10);
    }
  }

  const onTable = [];
  const cropped = [];
  // Ordered by id above, so that runs on the same data scan the same cards.
  for (const { id, imageKey } of cards.slice(0, PHOTOS)) {
    onTable.push(await scan(id, `/dev/photos/${id}`));
    cropped.push(await scan(id, `/pictures/${imageKey}/download.jpg`));
  }
  // Both kinds count together, out of 2 × 9 = 18 scans.
  const misses = [...onTable, ...cropped].filter(({ isFound }) => !isFound).length;

  return [
    { figure: 'the first scan, which loads the index and OpenCV', value: onTable[0].milliseconds, unit: 'ms' },
    { figure: `a card on a table, among ${cards.length}`, value: timeOf(onTable), unit: 'ms', limit: 2000 },
    { figure: 'a cropped card', value: timeOf(cropped), unit: 'ms', limit: 2000 },
    { figure: `not found first, of ${PHOTOS * 2}`, value: misses, unit: 'photos', limit: 0 },
  ];
}
