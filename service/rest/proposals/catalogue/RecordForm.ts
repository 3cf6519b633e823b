import type { Updateable } from 'kysely';
import type { CatalogProposalEntityType } from '@/domain/enums/proposals';
import type { Database } from '../../../database/Database';
import type { Tables } from '../../../database/tables';
import type { ProposedRecord } from '../records';

export type CatalogueType = Exclude<CatalogProposalEntityType, 'photocard'>;

export type CommonValues = { name?: string; publicId?: string; imageKey?: string | null };

export type WrittenRecord = {
  id: string;
  authorId: string;
  /** Whether its author could publish it, with the links that it has by now. */
  canBePublished: () => boolean;
};

/** What is particular to one kind of catalogue record when it is created or edited. Absent values stay as they are. */
export type RecordForm<Type extends CatalogueType, Values extends CommonValues> = {
  entityType: Type;
  /** What a creation means by leaving a value out. */
  blank?: Values;
  /** Refuses what this kind can't take. `before` is absent for a new record. */
  check?(database: Database, values: Values, before?: ProposedRecord): void;
  /** Its own columns. Whatever a client must not choose is not among them. */
  toColumns?(values: Values): Updateable<Tables[Type]>;
  /** Writes what lies in other tables. */
  link?(database: Database, record: WrittenRecord, values: Values): void;
};
