import type { Insertable } from 'kysely';
import { randomUUID } from 'node:crypto';
import { slugify } from '@/domain/slugify';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import type { Tables } from '../../../database/tables';
import { notFound, ServiceError } from '../../../http/ServiceError';
import { claimUpload } from '../../uploads/uploads';
import { addEntry, touchCreation } from '../entries';
import { findBlocks, readLinks } from '../links';
import { checkRevision, type ProposedRecord, reviseRecord } from '../records';
import { mayPublish } from '../rights';
import type { CatalogueType, CommonValues, RecordForm } from './RecordForm';

type Form<Values extends CommonValues> = RecordForm<CatalogueType, Values>;

const published = () => new ServiceError(409, 'This record is in the catalogue already');
const taken = () => new ServiceError(409, 'This public id is taken', { field: 'publicId' });

/**
 * Publishes a new record or sends it to review, and tells its address: the public id, or a POB's id. The app repeats a
 * creation whose answer was lost, perhaps with other values: that updates the record.
 */
export function createRecord<Values extends CommonValues>(
  database: Database,
  authorId: string,
  form: Form<Values>,
  sent: Values & { name: string },
): string {
  const { entityType } = form;
  const values = { ...form.blank, ...sent };
  const earlier = sent.publicId
    ? findRecord(database, entityType, sent.publicId)
    : findNamesake(database, authorId, entityType, sent.name);
  if (earlier && earlier.createdById !== authorId) throw taken();

  if (earlier?.proposal === 'approved' && !isPublishable(database, authorId, entityType, earlier.id)) {
    // It was accepted meanwhile, and is no longer its author's to change.
    if (earlier.name !== sent.name) throw published();
    return earlier.publicId ?? earlier.id;
  }

  const { id, address } = store(database, authorId, form, values, earlier);
  const isDirect = earlier?.proposal !== 'rejected' && isPublishable(database, authorId, entityType, id);
  if (earlier?.proposal === 'approved' && !isDirect) throw published();

  const proposal = isDirect ? 'approved' : 'proposed';
  if (earlier) {
    reviseRecord(database, entityType, id, proposal);
    touchCreation(database, id);
  } else {
    database.run(query.updateTable(entityType).set({ proposal }).where('id', '=', id));
    addEntry(database, { authorId, entityType, entityId: id });
  }
  return address;
}

/** Puts its author's pending or rejected record back in review with these values, and tells its address. */
export function editRecord<Values extends CommonValues>(
  database: Database,
  authorId: string,
  form: Form<Values>,
  address: string,
  values: Values & { expectedProposalRevision?: number },
): string {
  const record = findRecord(database, form.entityType, address);
  if (record?.createdById !== authorId || record.proposal === 'withdrawn') throw notFound('Proposal');
  if (record.proposal === 'approved') throw published();
  checkRevision(record.proposalRevision, values.expectedProposalRevision);
  const holder = values.publicId && findRecord(database, form.entityType, values.publicId);
  if (holder && holder.id !== record.id) throw taken();

  const stored = store(database, authorId, form, values, record, { staysInReview: record.proposal === 'proposed' });
  reviseRecord(database, form.entityType, record.id, 'proposed');
  touchCreation(database, record.id);
  return stored.address;
}

/** Pages are opened by either id, so no public id may be another record's id. */
function findRecord(database: Database, entityType: CatalogueType, address: string): ProposedRecord | undefined {
  if (entityType === 'pob') return database.get(query.selectFrom('pob').selectAll().where('id', '=', address));
  const records = query.selectFrom(entityType).selectAll();
  return database.get(records.where((eb) => eb('id', '=', address).or('publicId', '=', address)));
}

/** Labels and POBs come without a public id: a repeated one is told by its name. */
function findNamesake(database: Database, authorId: string, entityType: CatalogueType, name: string) {
  const proposal = mayPublish(database, authorId, entityType) ? 'approved' : 'proposed';
  const own = query.selectFrom(entityType).selectAll().where('createdById', '=', authorId);
  return database.get<ProposedRecord>(own.where('name', '=', name).where('proposal', '=', proposal));
}

function isPublishable(database: Database, authorId: string, entityType: CatalogueType, id: string): boolean {
  const links = readLinks(database, entityType, id);
  return mayPublish(database, authorId, entityType, links.artist) && findBlocks(database, links).length === 0;
}

/** Writes the values over `before`, or into a new record. Its state is left to the caller. */
function store<Values extends CommonValues>(
  database: Database,
  authorId: string,
  form: Form<Values>,
  values: Values,
  before?: ProposedRecord,
  { staysInReview = false } = {},
) {
  const { entityType } = form;
  form.check?.(database, values, before);
  if (values.imageKey && values.imageKey !== before?.imageKey && entityType !== 'pob') {
    claimUpload(database, authorId, values.imageKey, entityType);
  }

  const id = before?.id ?? randomUUID();
  const name = values.name ?? before?.name ?? '';
  const publicId = values.publicId ?? before?.publicId ?? (entityType === 'pob' ? undefined : makePublicId(name, id));
  const imageKey = values.imageKey === '' ? null : values.imageKey;
  const columns = { ...form.toColumns?.(values), name, publicId, imageKey };
  if (before) {
    database.run(query.updateTable(entityType).set(columns).where('id', '=', id));
  } else {
    // The schema of a creation asks for all that the table needs.
    const row = { ...columns, id, proposal: 'proposed', createdById: authorId, createdAt: new Date().toISOString() };
    database.run(query.insertInto(entityType).values(row as Insertable<Tables[CatalogueType]>));
  }
  const canBePublished = () => !staysInReview && isPublishable(database, authorId, entityType, id);
  form.link?.(database, { id, authorId, canBePublished }, values);
  return { id, address: publicId ?? id };
}

const makePublicId = (name: string, id: string) =>
  [slugify(slugify(name).slice(0, 41)), id.slice(0, 8)].filter(Boolean).join('-');
