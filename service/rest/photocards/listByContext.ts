import { z } from 'zod';
import type { ByContextV3SummaryItem, PhotocardListPage } from '@/domain/records/photocards';
import type { fetchPhotocardsByContextSchemaV3 } from '@/domain/schemas/photocardContext';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { SortedList } from '../../database/SortedList';
import { decodeCursor, encodeCursor } from '../../http/cursor';
import { ServiceError } from '../../http/ServiceError';
import { type ContextRow, getContextList } from './contextList';

type PageRequest = z.output<typeof fetchPhotocardsByContextSchemaV3>;
type List = SortedList<ContextRow>;

/** One page of a context's cards: from a cursor on, else around the initial card, else the first one. */
export function listByContext(database: Database, readerId: string, request: PageRequest): PhotocardListPage {
  const list = getContextList(database, readerId, request.context);
  const initial = request.cursor ? undefined : findInitial(database, list, request);
  const rows = initial ? readAround(list, initial, request.limit) : readFromCursor(list, request);

  const first = rows[0];
  const last = rows.at(-1);
  const prevCursor = first && !list.before(first.sortKey).isEmpty() ? encodeCursor(first.sortKey) : null;
  const nextCursor = last && !list.after(last.sortKey).isEmpty() ? encodeCursor(last.sortKey) : null;
  return {
    items: rows.map(toItem),
    ...(initial && { currentIndex: rows.indexOf(initial) }),
    ...(request.includePosition && { position: first ? list.before(first.sortKey).count() : 0 }),
    ...(request.includeTotal && { total: list.count() }),
    hasNext: nextCursor !== null,
    hasPrev: prevCursor !== null,
    nextCursor,
    prevCursor,
  };
}

/** The card's place under the given member, else its first one. */
function findInitial(database: Database, list: List, { initialPhotocardId, initialMemberId }: PageRequest) {
  if (!initialPhotocardId) return undefined;
  const places = database.all(
    query
      .selectFrom(list.select().as('item'))
      .selectAll()
      .where('photocardId', '=', initialPhotocardId)
      .orderBy('sortKey'),
  );
  return places.find(({ memberId }) => memberId === initialMemberId) ?? places[0];
}

/** The initial card stands in the middle, unless the list ends too near it. */
function readAround(list: List, initial: ContextRow, limit: number): ContextRow[] {
  const following = list.after(initial.sortKey).first(limit - 1);
  const roomAhead = Math.max(Math.floor(limit / 2), limit - 1 - following.length);
  return [...list.before(initial.sortKey).last(roomAhead), initial, ...following].slice(0, limit);
}

function readFromCursor(list: List, { cursor, direction, limit }: PageRequest): ContextRow[] {
  if (!cursor) return list.first(limit);
  const key = decodeCursor(cursor, z.string());
  if (key === undefined) {
    throw new ServiceError(400, 'cursor: Not a cursor of this service', { code: 'INVALID_REQUEST', field: 'cursor' });
  }
  return direction === 'forward' ? list.after(key).first(limit) : list.before(key).last(limit);
}

const toItem = ({ photocardId, isPob, memberId, memberName }: ContextRow): ByContextV3SummaryItem => ({
  photocardId,
  isPob: Boolean(isPob),
  memberId: memberId ?? undefined,
  memberName: memberName ?? undefined,
});
