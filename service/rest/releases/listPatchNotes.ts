import type { ListedPatchNote } from '@/domain/records/releases';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

/** The newest comes first. */
export const listPatchNotes = (database: Database): ListedPatchNote[] =>
  database.all(query.selectFrom('patchNote').selectAll().orderBy('createdAt', 'desc'));
