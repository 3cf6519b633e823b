import { query } from '../../../database/query';
import { collectors, userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';
import { albumIdOf } from '../../catalogue/sample/planCatalogue';
import { raiseRevision } from '../changeCollection';

/** The first card of Foxlight's debut: its owners fill more than a page. */
export const popularCardId = stableId(`card:${albumIdOf('Foxlight', 'Lantern Hour')}:0`);

/** Passes over the first collectors, whom tests sign in as, and all who hold the card in some way already. */
export function addPopularCard(sample: Sample): void {
  const { database } = sample;
  const holderIds = database.column(
    query.selectFrom('userPhotocard').select('userId').where('photocardId', '=', popularCardId),
  );
  collectors.slice(7).forEach(({ username }, index) => {
    const userId = userIdOf(username);
    if (holderIds.includes(userId)) return;
    sample.add('userPhotocard', {
      userId,
      photocardId: popularCardId,
      status: 'have',
      quantity: 1,
      revision: raiseRevision(database, userId, 1) + 1,
      createdAt: sample.daysAgo(70 + index),
    });
  });
}
