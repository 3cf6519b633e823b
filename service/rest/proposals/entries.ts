/*
 * Reads and writes the proposals of collectors, which are either creations of a record or changes
 * to one. A change carries its own status, revision and payload. A creation stores none of these:
 * `readEntries` derives them from the record, so the two can't disagree. Writers therefore differ
 * too, as `touchCreation` sets just a time while `reviseChange` also moves status and revision.
 */
import type { Selectable } from 'kysely';
import { randomUUID } from 'node:crypto';
import {
  type CatalogProposalEntityType,
  catalogProposalEntityTypes,
  type Proposal,
  type UserProposalStatus,
} from '@/domain/enums/proposals';
import type { PhotocardChangePayload, UserProposalDependencyBlock } from '@/domain/records/proposals';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Tables } from '../../database/tables';
import { notFound } from '../../http/ServiceError';
import { findBlocks, readLinks, toLinks } from './links';
import { type ProposedRecord, readRecords } from './records';

type Row = Selectable<Tables['userProposal']>;

/** A collector's proposal, with the record that it creates or changes. */
export type Entry = Omit<Row, 'status' | 'revision' | 'payload'> & {
  /**
   * Never empty here, unlike in the table, where a creation has none.
   */
  status: UserProposalStatus;
  revision: number;
  /** Empty for a creation. */
  payload: PhotocardChangePayload;
  record: ProposedRecord;
};

/**
 * A withdrawn record has no status here, which is what drops its creation from the entries.
 */
const statusOfCreation: Partial<Record<Proposal, UserProposalStatus>> = {
  proposed: 'pending',
  approved: 'approved',
  rejected: 'rejected',
};

/** The newest first. What has been withdrawn is left out. */
export function readEntries(
  database: Database,
  wanted: Partial<Pick<Row, 'id' | 'authorId' | 'entityId' | 'submissionType'>>,
): Entry[] {
  // The id settles the order of entries created at the same moment, so it is the same in each
  // reading.
  const rows = database.all(
    query
      .selectFrom('userProposal')
      .selectAll()
      .where((eb) => eb.and(wanted))
      .orderBy('createdAt', 'desc')
      .orderBy('id'),
  );
  // Records are fetched by type and not entry by entry, then found by id, whichever type they
  // have.
  const records = new Map(
    catalogProposalEntityTypes.flatMap((entityType) => {
      const ids = rows.filter((row) => row.entityType === entityType).map(({ entityId }) => entityId);
      return readRecords(database, entityType, ids).map((record) => [record.id, record] as const);
    }),
  );
  return rows.flatMap((row) => {
    const record = records.get(row.entityId);
    // A change's own status goes first; a creation takes that of its record, so a proposed record
    // reads as pending.
    const status = record && (row.status ?? statusOfCreation[record.proposal]);
    // Also leaves out an entry whose record was not found.
    if (!status) return [];
    const payload = (row.payload ?? {}) as PhotocardChangePayload;
    // For a creation this is the record's revision, which rises with its reviews and edits.
    return { ...row, status, revision: row.revision ?? record.proposalRevision, payload, record };
  });
}

export function requireEntry(database: Database, wanted: Parameters<typeof readEntries>[1]): Entry {
  // If several entries match, the newest is taken.
  const [entry] = readEntries(database, wanted);
  if (!entry) throw notFound('Proposal');
  return entry;
}

/** What must be published before this proposal can be. */
export function readBlocks(database: Database, entry: Entry): UserProposalDependencyBlock[] {
  if (entry.status === 'approved') return [];
  // The links of a change are those in its payload, which the record doesn't have yet; those of a
  // creation are already stored with the record.
  const isChange = entry.submissionType === 'change';
  return findBlocks(
    database,
    isChange ? toLinks(entry.payload) : readLinks(database, entry.entityType, entry.entityId),
  );
}

/** Tells the new entry's id. */
export function addEntry(
  database: Database,
  about: { authorId: string; entityType: CatalogProposalEntityType; entityId: string },
  change?: { status: UserProposalStatus; payload: PhotocardChangePayload },
): string {
  const id = randomUUID();
  const now = new Date().toISOString();
  // Status, revision and payload stay empty for a creation, which is how `readEntries` knows to
  // ask the record.
  const submission = change
    ? ({ ...change, submissionType: 'change', revision: 0 } as const)
    : ({ submissionType: 'creation' } as const);
  database.run(
    query.insertInto('userProposal').values({ ...about, ...submission, id, createdAt: now, updatedAt: now }),
  );
  return id;
}

/** Notes that the author of a record has edited it. */
export function touchCreation(database: Database, entityId: string): void {
  // Changes proposed to the same record share its `entityId`, so the type is needed to leave them
  // alone.
  database.run(
    query
      .updateTable('userProposal')
      .set({ updatedAt: new Date().toISOString() })
      .where((eb) => eb.and({ entityId, submissionType: 'creation' })),
  );
}

/** Leaves a change in this status and raises its revision. */
export function reviseChange(
  database: Database,
  { id, revision }: Entry,
  changes: { status: UserProposalStatus; payload?: PhotocardChangePayload },
): void {
  // Counts on from the entry that was passed in, so that must be freshly read: 2 becomes 3
  // whatever the table holds. Without a new payload the stored one stays.
  const revised = { ...changes, revision: revision + 1, updatedAt: new Date().toISOString() };
  database.run(query.updateTable('userProposal').set(revised).where('id', '=', id));
}
