import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';
import { restartSyncOfHolders } from '../collection/announceCardChange';
import { type Entry, readEntries, requireEntry } from './entries';
import { checkRevision, reviseRecord } from './records';

export function withdrawProposal(database: Database, authorId: string, id: string, expectedRevision?: number): void {
  const entry = requireEntry(database, { id, authorId });
  if (entry.status !== 'pending') throw new ServiceError(409, 'This proposal has been reviewed already');
  checkRevision(entry.revision, expectedRevision);
  withdraw(database, entry);
}

/** For an account that goes: nobody would be left to answer for them. */
export function withdrawAllProposals(database: Database, authorId: string): void {
  for (const entry of readEntries(database, { authorId })) {
    if (entry.status !== 'approved') withdraw(database, entry);
  }
}

/** A card or a change goes. A catalogue record stays as "withdrawn", since other proposals may name it. */
function withdraw(database: Database, { id, entityType, entityId, submissionType }: Entry): void {
  if (entityType !== 'photocard') return reviseRecord(database, entityType, entityId, 'withdrawn');

  database.run(query.deleteFrom('userProposal').where('id', '=', id));
  if (submissionType === 'creation') {
    restartSyncOfHolders(database, entityId);
    database.run(query.deleteFrom('photocard').where('id', '=', entityId));
  }
}
