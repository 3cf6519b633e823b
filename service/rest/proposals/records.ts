import { sql } from 'kysely';
import type { CatalogProposalEntityType, Proposal } from '@/domain/enums/proposals';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';

/** What the six kinds of records have in common, and what some of them have. Each kind's table bears its name. */
export type ProposedRecord = {
  id: string;
  publicId?: string;
  name?: string;
  type?: string;
  imageKey: string | null;
  proposal: Proposal;
  proposalRevision: number;
  createdById: string | null;
};

export const readRecords = (
  database: Database,
  entityType: CatalogProposalEntityType,
  ids: readonly string[],
): ProposedRecord[] => database.all(query.selectFrom(entityType).selectAll().where('id', 'in', ids));

/** Leaves a record in this state and raises its revision. */
export function reviseRecord(
  database: Database,
  entityType: CatalogProposalEntityType,
  id: string,
  proposal: Proposal,
): void {
  const proposalRevision = sql<number>`proposalRevision + 1`;
  database.run(query.updateTable(entityType).set({ proposal, proposalRevision }).where('id', '=', id));
}

/** Refuses a request whose author has seen another revision. One that names none is let through. */
export function checkRevision(current: number, expected: number | undefined, subject = 'proposal'): void {
  if (expected === undefined || expected === current) return;
  throw new ServiceError(409, `This ${subject} has changed meanwhile. Open it again.`, { code: 'STALE_REVISION' });
}
