/*
 * Turns stored proposal entries into the form that the app shows, for one author's own list, for
 * the list of pending ones and for a single entry. The lists narrow the entries down first and
 * leave the details to describeEntries, which adds cards, reviews, blocks and a context. Cards are
 * read as a given reader sees them, so that the pending list and describeEntry put the entry's
 * author in the reader's place.
 */
import { sql } from 'kysely';
import type { z } from 'zod';
import { joinNames } from '@/domain/joinNames';
import type { Photocard } from '@/domain/records/photocards';
import type { UserProposal, UserProposalContext, UserProposalPage } from '@/domain/records/proposals';
import type { userProposalListQuerySchema } from '@/domain/schemas/userProposal';
import type { Database } from '../../database/Database';
import { fold, query } from '../../database/query';
import { pageOf } from '../../http/pageOf';
import { describePicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { readPhotocards } from '../photocards/readPhotocards';
import { type Entry, readBlocks, readEntries } from './entries';

/** A search looks through the names of the records; a card goes by its members, artists and albums. */
export function listProposals(
  database: Database,
  reader: Reader,
  { status, search, ...paging }: z.output<typeof userProposalListQuerySchema>,
): UserProposalPage {
  // Being limited to the reader's own id here, the filters below can only narrow the list, never
  // bring in entries of others.
  let entries = readEntries(database, { authorId: reader.userId });
  if (status) entries = entries.filter((entry) => entry.status === status);
  if (search) {
    // The search needs the card names of the entries still left, not just those of one page, so
    // the cards are read before paging. describeEntries reads them again for the page alone.
    const cards = readCards(database, reader, entries);
    entries = entries.filter(({ entityId, record }) => {
      const card = cards.get(entityId);
      // Entries of other kinds have no card in the map and are searched by their record's own
      // name. A card matches as soon as one of its members, artists or albums does.
      const named = card ? [...card.members, ...card.artists, ...card.albums] : [record];
      return named.some(({ name = '' }) => fold(name).includes(fold(search)));
    });
  }

  // Paging comes after both filters, so a page is cut from the matches and not from the whole
  // list.
  const page = pageOf(entries, paging);
  return { ...page, data: describeEntries(database, reader, page.data) };
}

/** Of all collectors, the newest first. */
export function listPendingProposals(database: Database, origin: string): (UserProposal & { author: string })[] {
  const pending = readEntries(database, {}).filter(({ status }) => status === 'pending');
  const usernames = new Map(
    database.all(query.selectFrom('user').select(['id', 'username'])).map(({ id, username }) => [id, username]),
  );
  // Each entry is described with its own author as the reader, which is why this goes entry by
  // entry and not in one call for the list. An author without a user row is shown by id.
  return pending.map((entry) => ({
    author: usernames.get(entry.authorId) ?? entry.authorId,
    ...describeEntry(database, origin, entry),
  }));
}

/** As its author reads it. */
export const describeEntry = (database: Database, origin: string, entry: Entry) =>
  describeEntries(database, { origin, userId: entry.authorId }, [entry])[0] as UserProposal;

function describeEntries(database: Database, reader: Reader, entries: readonly Entry[]): UserProposal[] {
  const cards = readCards(database, reader, entries);
  const ids = entries.map(({ id }) => id);
  // The reviews of all entries are fetched in one query and then handed out by proposal id. The
  // order by rowid matters: the last review of a group is taken as the latest decision below.
  const reviewsOf = database.groups(
    query
      .selectFrom('proposalReview')
      .select(['proposalId as ownerId', 'reviewedAt', 'reviewedById', 'decision'])
      .select(['rejectionReasonCode', 'rejectionReason'])
      .where('proposalId', 'in', ids)
      .orderBy(sql`rowid`),
  );

  return entries.map((entry) => {
    const { id, entityType, entityId, submissionType, status, createdAt, updatedAt } = entry;
    const reviewHistory = reviewsOf(id);
    // A proposal that was rejected and then edited is pending again. Its history keeps the
    // rejection, but reviewedAt and rejectionReason stay undefined, so that the old verdict
    // doesn't look like the current one.
    const decision = status === 'pending' ? undefined : reviewHistory.at(-1);
    return {
      id,
      sourceId: id,
      entityType,
      entityId,
      entityPublicId: entry.record.publicId ?? null,
      submissionType,
      status,
      proposalRevision: entry.revision,
      createdAt,
      updatedAt,
      reviewedAt: decision?.reviewedAt,
      rejectionReason: decision?.rejectionReason,
      reviewHistory,
      dependencyBlocks: readBlocks(database, entry),
      context: describeContext(reader.origin, entry, cards.get(entityId)),
    };
  });
}

function readCards(database: Database, reader: Reader, entries: readonly Entry[]): Map<string, Photocard> {
  const ids = entries.filter(({ entityType }) => entityType === 'photocard').map(({ entityId }) => entityId);
  // Keyed by card id, so a lookup gives undefined for entries of other kinds and for cards that
  // readPhotocards didn't return.
  return new Map(readPhotocards(database, reader, ids).map((card) => [card.id, card]));
}

function describeContext(origin: string, entry: Entry, card: Photocard | undefined): UserProposalContext {
  // A change carries just its payload; the name and picture of the record are given for creations
  // alone.
  if (entry.submissionType === 'change') return { kind: 'change', proposedPayload: entry.payload };
  const { name, type, imageKey } = entry.record;
  const { image } = describePicture(origin, imageKey);
  if (!card) return { kind: 'creation', name, type, image };
  // Empty parts are dropped before joining, so a card with artists but no albums gets no trailing
  // dot. If both are empty, the subtitle becomes undefined.
  const subtitle = [joinNames(card.artists), joinNames(card.albums)].filter(Boolean).join(' · ');
  return { kind: 'creation', name: joinNames(card.members), subtitle: subtitle || undefined, type, image };
}
