/*
 * Creates, changes and deletes a collector's binders. Creation stores the binder row, then its
 * first page, and reads the finished record back as any other read would. Updates and deletions
 * pass the ownership check first, which throws before anything is written.
 */
import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import type { Binder } from '@/domain/records/binders';
import type { createBinderSchema, updateBinderSettingsSchema } from '@/domain/schemas/binder';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { ServiceError } from '../../http/ServiceError';
import { requireOwnBinder } from './ownership';
import { addPage } from './pages';
import { readBinder } from './readBinders';

/** It stands behind the reader's other binders and has one empty page. */
export function createBinder(database: Database, reader: Reader, form: z.output<typeof createBinderSchema>): Binder {
  const { userId } = reader;
  if (form.artistId && !database.get(query.selectFrom('artist').select('id').where('id', '=', form.artistId))) {
    throw new ServiceError(422, 'Unknown artist');
  }
  // Takes the highest position plus one, not the count, because deletion leaves gaps: if 1 of 0, 1
  // and 2 is deleted, the new binder gets 3, where a count would give 2 again.
  const last = database.get(
    query.selectFrom('binder').select('position').where('userId', '=', userId).orderBy('position', 'desc').limit(1),
  );
  const id = randomUUID();
  database.run(
    query.insertInto('binder').values({
      ...form,
      id,
      userId,
      isPublic: form.isPublic === 1,
      position: last ? last.position + 1 : 0,
      createdAt: new Date().toISOString(),
    }),
  );
  // Has to follow the insert: `addPage` looks the binder up to check its owner.
  addPage(database, userId, id);
  return readBinder(database, reader, id);
}

type Settings = Partial<z.output<typeof updateBinderSettingsSchema>>;

/** Absent settings stay as they are. */
export function updateBinder(database: Database, userId: string, binderId: string, settings: Settings): void {
  requireOwnBinder(database, userId, binderId);
  // An update that sets no column is not valid SQL, so an empty change ends here, though still
  // after the owner check.
  if (Object.keys(settings).length === 0) return;
  database.run(query.updateTable('binder').set(settings).where('id', '=', binderId));
}

export function deleteBinder(database: Database, userId: string, binderId: string): void {
  requireOwnBinder(database, userId, binderId);
  database.run(query.deleteFrom('binder').where('id', '=', binderId));
}
