import type { Insertable } from 'kysely';
import { randomUUID } from 'node:crypto';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Tables } from '../../database/tables';
import { ServiceError } from '../../http/ServiceError';

type NewReport = Omit<Insertable<Tables['report']>, 'id' | 'createdAt'>;

// The app tells the refusals of this file apart by their words.

export function addReport(database: Database, report: NewReport): void {
  const entity = database.get(query.selectFrom(report.entityType).select('id').where('id', '=', report.entityId));
  if (!entity) throw new ServiceError(404, 'The entity does not exist');
  database.run(query.insertInto('report').values({ ...report, id: randomUUID(), createdAt: new Date().toISOString() }));
}

export function hasReported(database: Database, { reporterId, entityType, entityId }: Omit<NewReport, 'reason'>) {
  const earlier = query
    .selectFrom('report')
    .select('id')
    .where((eb) => eb.and({ reporterId, entityType, entityId }));
  return database.get(earlier) !== undefined;
}

/** A collector reports an artist, album, member or label only once. */
export function addEntityReport(database: Database, report: NewReport): void {
  if (hasReported(database, report)) throw new ServiceError(409, 'A pending report already exists for this entity');
  addReport(database, report);
}

/** The newest last. */
export const listReports = (database: Database) =>
  database.all(query.selectFrom('report').selectAll().orderBy('createdAt').orderBy('id'));
