import type { z } from 'zod';
import type { PobDetail } from '@/domain/records/catalogue';
import type { PageWithRights } from '@/domain/records/proposals';
import { paginationSchema } from '@/domain/schemas/pagination';
import { filterPobSchema } from '@/domain/schemas/pob';
import type { Database } from '../../database/Database';
import { beginsWith, contains, folded, query } from '../../database/query';
import { withPicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { describeCreationRights } from '../proposals/rights';
import { isReadable, type Visibility, visibleStates } from './visibility';

export const pobListSchema = filterPobSchema.extend(paginationSchema.shape);

const allPobs = query.selectFrom('pob').select(['id', 'name', 'imageKey', 'proposal', 'proposalRevision']);

export function listPobs(
  database: Database,
  { origin, userId }: Reader,
  list: z.output<typeof pobListSchema>,
): PageWithRights<PobDetail> {
  const { name } = list;
  let pobs = allPobs.where('proposal', 'in', visibleStates(list));
  if (name) {
    pobs = pobs
      .where(({ ref }) => contains(ref('name'), name))
      .orderBy(({ ref }) => beginsWith(ref('name'), name), 'desc');
  }
  const page = database.page(pobs.orderBy(({ ref }) => folded(ref('name'))).orderBy('id'), list);
  return {
    ...page,
    data: page.data.map(withPicture(origin)),
    ...describeCreationRights(database, userId, 'pob', list),
  };
}

export function readPob(database: Database, reader: Reader, id: string, visibility: Visibility): PobDetail {
  const pob = database.get(allPobs.where('id', '=', id).where(isReadable(reader, visibility)));
  if (!pob) throw notFound('POB');
  return withPicture(reader.origin)(pob);
}
