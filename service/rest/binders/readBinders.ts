/*
 * Reads binders with their pages, slots and cards, as far as the reader may see them. Both entry
 * points narrow the same visibility query and hand it on unexecuted. `readBinders` nests it in the
 * queries for pages and slots, so that each of these runs once for the whole set and not once per
 * binder, and then puts the records together in memory.
 */
import type { Binder } from '@/domain/records/binders';
import type { Photocard } from '@/domain/records/photocards';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { readPhotocards } from '../photocards/readPhotocards';

/** The reader's own binders and the public ones of others. */
const selectVisible = (reader: Reader) =>
  query.selectFrom('binder').where((eb) => eb('userId', '=', reader.userId).or('isPublic', '=', true));

/**
 * Both conditions on the owner apply together: readers get all of their own binders, but only the
 * public ones of somebody else.
 */
export const listBinders = (database: Database, reader: Reader, ownerId: string): Binder[] =>
  readBinders(database, reader, selectVisible(reader).where('userId', '=', ownerId));

export function readBinder(database: Database, reader: Reader, binderId: string): Binder {
  const [binder] = readBinders(database, reader, selectVisible(reader).where('binder.id', '=', binderId));
  // A private binder of another user gets the same answer as one that does not exist.
  if (!binder) throw notFound('Binder');
  return binder;
}

/** With all pages and full cards: the app makes its offline copy from them. */
function readBinders(database: Database, reader: Reader, binders: ReturnType<typeof selectVisible>): Binder[] {
  // Neither of these two runs by itself. Whatever narrows `binders` also narrows the pages and,
  // through them, the slots.
  const pages = query.selectFrom('binderPage').where('binderId', 'in', binders.select('id'));
  const slots = query.selectFrom('binderSlot').where('pageId', 'in', pages.select('id'));
  // The alias `ownerId` names the key of the groups: the binder for pages, the page for slots.
  const pagesOf = database.groups(pages.select(['binderId as ownerId', 'id', 'name', 'position']).orderBy('position'));
  const slotsOf = database.groups(slots.selectAll().select('pageId as ownerId').orderBy('slotIndex'));
  // `?? []` makes `flatMap` drop the null of slots without a card.
  const cardIds = database.all(slots.select('photocardId').distinct()).flatMap(({ photocardId }) => photocardId ?? []);
  // Null is allowed as a key so that an empty slot can be looked up like the others; it finds
  // nothing and its `photocard` is undefined.
  const cards = new Map<string | null, Photocard>(
    readPhotocards(database, reader, cardIds).map((card) => [card.id, card]),
  );

  // A left join, since an inner one would lose the binders that have no artist.
  const rows = database.all(
    binders
      .leftJoin('artist', 'artist.id', 'artistId')
      .select(['binder.id', 'userId', 'binder.name', 'coverColor', 'gridRows', 'gridCols', 'isPhysical', 'position'])
      .select(['binder.createdAt', 'artist.name as artistName'])
      .orderBy('position'),
  );
  return rows.map(({ artistName, ...binder }) => ({
    ...binder,
    artist: artistName === null ? null : { name: artistName },
    pages: pagesOf(binder.id).map((page) => ({
      ...page,
      slots: slotsOf(page.id).map((slot) => ({ ...slot, photocard: cards.get(slot.photocardId) })),
    })),
  }));
}
