// Works out what the local service compares scanned photos with, unless that is done, so that no scan has to wait for it.
import { query } from '../service/database/query';
import { DrawnCardIndex } from '../service/rest/scan/DrawnCardIndex';

async function fill(): Promise<void> {
  const { createSampleDatabase } = await import('../service/sampleData/createSampleDatabase');
  const database = await createSampleDatabase();
  const cards = database.all(query.selectFrom('photocard').select('imageKey'));
  await new DrawnCardIndex().getPatterns(cards.map(({ imageKey }) => imageKey));
}

if (!DrawnCardIndex.isKept()) void fill();
