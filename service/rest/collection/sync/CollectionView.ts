import type { z } from 'zod';
import type { CollectionSyncEntry } from '@/domain/records/collection';
import type { collectionSyncRequestSchema } from '@/domain/schemas/collectionSync';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { SortedList } from '../../../database/SortedList';
import { selectCollectionRows } from '../holdings';
import { sortKeys } from '../sortKeys';
import { END, START } from './syncState';

type ViewFilters = z.output<typeof collectionSyncRequestSchema>['filters'];

export type ViewRow = Omit<CollectionSyncEntry, 'photocard' | 'orderKey'> & { revision: number; sortKey: string };

/** One filtered and sorted view of a collection. A place in it is an entry's `sortKey`, `START` or `END`. */
export class CollectionView {
  private readonly held: SortedList<ViewRow>;
  private readonly heldOrRemoved: SortedList<ViewRow>;

  constructor(
    private readonly database: Database,
    userId: string,
    filters: ViewFilters,
  ) {
    const { key, order } = sortKeys[filters.sort];
    const rows = selectCollectionRows(userId, filters)
      .select(['photocardId', 'status', 'quantity', 'createdAt', 'revision'])
      .select(key.as('sortKey'));
    this.held = new SortedList(database, rows.where('quantity', '>', 0), order);
    this.heldOrRemoved = new SortedList(database, rows, order);
  }

  count(): number {
    return this.held.count();
  }

  /** At most `limit` entries behind one place, up to another. */
  read(from: string, to: string, limit: number): ViewRow[] {
    if (from === to || from === END) return [];
    return cut(this.held, from, to).first(limit);
  }

  /** The changes after a revision in the part of the view up to a place, oldest first. A removal has quantity 0. */
  readChanges(revision: number, to: string, limit: number): ViewRow[] {
    if (to === START) return [];
    const rows = cut(this.heldOrRemoved, START, to).select();
    return this.database.all(
      query.selectFrom(rows.as('row')).selectAll().where('revision', '>', revision).orderBy('revision').limit(limit),
    );
  }

  hasEntriesAfter(place: string): boolean {
    return place !== END && !cut(this.held, place, END).isEmpty();
  }

  /** The place that lies so many entries behind this one. */
  advance(place: string, entries: number): string {
    return this.read(place, END, entries)[entries - 1]?.sortKey ?? END;
  }
}

function cut(list: SortedList<ViewRow>, from: string, to: string): SortedList<ViewRow> {
  const rest = from === START ? list : list.after(from);
  return to === END ? rest : rest.through(to);
}
