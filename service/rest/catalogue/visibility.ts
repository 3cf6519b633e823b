import { sql, type SqlBool } from 'kysely';
import type { Proposal } from '@/domain/enums/proposals';
import type { Reader } from '../../http/reader';

/** What a request says about records that are still under review. */
export type Visibility = { proposal?: 'approved' | 'proposed'; includeProposed?: boolean };

/** The states of the records that an answer shows. Rejected and withdrawn ones are never among them. */
export function visibleStates({ proposal, includeProposed }: Visibility): Proposal[] {
  if (proposal) return [proposal];
  return includeProposed ? ['approved', 'proposed'] : ['approved'];
}

/** For reading one record by its address: its author also finds a rejected one, in order to correct it. */
export function isReadable({ userId }: Reader, visibility: Visibility) {
  const isVisible = sql<SqlBool>`proposal in (${sql.join(visibleStates(visibility))})`;
  if (!visibility.includeProposed) return isVisible;
  return sql<SqlBool>`(${isVisible} or (proposal = 'rejected' and createdById = ${userId}))`;
}
