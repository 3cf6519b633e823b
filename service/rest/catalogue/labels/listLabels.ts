import type { z } from 'zod';
import type { LabelDetail } from '@/domain/records/catalogue';
import type { PageWithRights } from '@/domain/records/proposals';
import { filterLabelSchema } from '@/domain/schemas/label';
import { paginationSchema } from '@/domain/schemas/pagination';
import type { Database } from '../../../database/Database';
import { beginsWith, contains, folded } from '../../../database/query';
import type { Reader } from '../../../http/reader';
import { describeCreationRights } from '../../proposals/rights';
import { stanRank } from '../stanRank';
import { visibleStates } from '../visibility';
import { allLabels, describeLabels } from './readLabel';

export const labelListSchema = filterLabelSchema.extend(paginationSchema.shape);
type LabelList = z.output<typeof labelListSchema>;

export function listLabels(database: Database, reader: Reader, list: LabelList): PageWithRights<LabelDetail> {
  const page = database.page(selectLabels(reader.userId, list), list);
  const data = describeLabels(database, reader, page.data, { includeProposed: list.includeProposed });
  return { ...page, data, ...describeCreationRights(database, reader.userId, 'label', list) };
}

function selectLabels(userId: string, list: LabelList) {
  const { name, sortBy, sortOrder } = list;
  let labels = allLabels.where('proposal', 'in', visibleStates(list));
  if (name) labels = labels.where(({ ref }) => contains(ref('name'), name));

  if (sortBy === 'createdAt') labels = labels.orderBy('createdAt', sortOrder);
  if (sortBy === 'personalized') {
    labels = labels.orderBy(
      (eb) =>
        stanRank(userId, eb.selectFrom('artist').select('artist.id as artistId').whereRef('labelId', '=', 'label.id')),
      (order) => order.asc().nullsLast(),
    );
  }
  if (name && sortBy !== 'name') labels = labels.orderBy(({ ref }) => beginsWith(ref('name'), name), 'desc');
  return labels.orderBy(({ ref }) => folded(ref('name')), sortOrder).orderBy('id');
}
