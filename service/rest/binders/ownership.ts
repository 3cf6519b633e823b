import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound, ServiceError } from '../../http/ServiceError';

/** Refuses everybody but the owner, without telling others that a private binder exists. */
export function requireOwnBinder(database: Database, userId: string, binderId: string) {
  const binder = database.get(query.selectFrom('binder').selectAll().where('id', '=', binderId));
  if (binder?.userId === userId) return binder;
  throw binder?.isPublic ? new ServiceError(403, 'Only its owner can change a binder') : notFound('Binder');
}

/** The binder that a page belongs to, for its owner only. */
export function requireOwnPage(database: Database, userId: string, pageId: string) {
  const page = database.get(query.selectFrom('binderPage').select('binderId').where('id', '=', pageId));
  if (!page) throw notFound('Binder');
  return requireOwnBinder(database, userId, page.binderId);
}
