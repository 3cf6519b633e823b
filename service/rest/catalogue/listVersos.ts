import type { z } from 'zod';
import type { VersoPage } from '@/domain/records/catalogue';
import type { versoSearchSchema } from '@/domain/schemas/verso';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { describePicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { cardsOfAlbums } from '../photocards/cardsOf';

/** The backs that a new card can share, each once, the commonest first. Those of the reader's pending cards count. */
export function listVersos(
  database: Database,
  { origin, userId }: Reader,
  list: z.output<typeof versoSearchSchema>,
): VersoPage {
  let versos = query
    .selectFrom('verso')
    .innerJoin('photocard', 'versoId', 'verso.id')
    .select(({ fn }) => ['verso.id', 'verso.imageKey', fn.min('photocard.id').as('photocardId')])
    .where((eb) => eb('proposal', '=', 'approved').or(eb.and({ proposal: 'proposed', createdById: userId })))
    .groupBy('verso.id')
    .orderBy(({ fn }) => fn.countAll(), 'desc')
    .orderBy('verso.id');
  if (list.albumIds?.length) versos = versos.where('photocard.id', 'in', cardsOfAlbums(list.albumIds));

  const { data, total } = database.page(versos, list);
  const items = data.map(({ imageKey, ...verso }) => ({
    ...verso,
    image: describePicture(origin, imageKey).image ?? '',
  }));
  return { items, total };
}
