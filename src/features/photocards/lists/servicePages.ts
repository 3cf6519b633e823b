/*
 * Reads a list of cards from the service page by page. Each page's ids are turned into records by
 * a second request and joined again in list order, one slot per listed item. The cursors kept on a
 * page then yield the parameter for its neighbour on either side.
 */
import { apiClient } from '@/core/api/client';
import { fillPhotocard } from '@/core/api/fillPhotocard';
import { clamp } from '@/domain/clamp';
import type { Photocard, ByContextV3SummaryItem, PhotocardListPage } from '@/domain/records/photocards';
import type { ByContextV3Page, HydrationMode, PhotocardListRequest } from './photocardList';
import type { PhotocardSlot } from './slots';

export type ByContextV3PageParam = { cursor: string; direction: 'forward' | 'backward' };

const batchPaths = { full: '/photocards/batch', reduced: '/photocards/reduced/batch' } as const;

/** The records of these cards, in any order. Cards that the service doesn't know are missing. */
export async function fetchHydratedPhotocards(
  ids: readonly string[],
  mode: HydrationMode,
  signal?: AbortSignal,
): Promise<Photocard[]> {
  if (ids.length === 0) return [];
  const { data } = await apiClient.post<Photocard[]>(batchPaths[mode], { ids }, { isReading: true, signal });
  return data.map(fillPhotocard);
}

function hydrateSlotsFromV3Summary(items: ByContextV3SummaryItem[], photocards: Photocard[]): PhotocardSlot[] {
  // The batch comes in any order and one card can fill several slots, so the items lead and look
  // their record up; such slots share one record.
  const photocardsById = new Map(photocards.map((photocard) => [photocard.id, photocard]));
  return items.flatMap(({ photocardId, isPob, memberId, memberName }) => {
    const photocard = photocardsById.get(photocardId);
    // A page can thus hold fewer slots than its limit, so its length doesn't tell whether the list
    // has ended.
    if (!photocard) return [];
    return memberId ? { photocard, isPob, slotContext: { memberId, memberName } } : { photocard, isPob };
  });
}

/** A page takes two requests: the service lists ids, and a batch turns them into records. */
export async function fetchSlots(request: object, mode: HydrationMode) {
  const { data: answer } = await apiClient.post<PhotocardListPage>('/photocards/by-context/v3', request, {
    isReading: true,
  });
  const ids = answer.items.map((item) => item.photocardId);
  return { answer, slots: hydrateSlotsFromV3Summary(answer.items, await fetchHydratedPhotocards(ids, mode)) };
}

/** Without a page parameter the first page: the one around the initial card, or else the start of the list. */
export async function fetchByContextV3Page(
  { context, pageSize, initialPhotocardId, initialMemberId, hydrationMode }: PhotocardListRequest,
  pageParam?: ByContextV3PageParam,
): Promise<ByContextV3Page> {
  // Later pages are placed by their cursor alone, so the initial card is sent with the first
  // request only.
  const includePosition = !pageParam && Boolean(initialPhotocardId);
  const { answer, slots } = await fetchSlots(
    {
      context,
      cursor: pageParam?.cursor,
      limit: pageSize,
      direction: pageParam?.direction ?? 'forward',
      includeTotal: !pageParam,
      includePosition,
      ...(includePosition && { initialPhotocardId, initialMemberId }),
    },
    hydrationMode,
  );

  const { currentIndex: index = 0, position } = answer;
  // `Number.isFinite` turns away strings and null as well as NaN. On an empty page the upper bound
  // is -1, and the index still has to come out as 0.
  const currentIndex = Number.isFinite(index) ? clamp(Math.trunc(index), 0, slots.length - 1) : 0;
  return {
    data: slots,
    currentIndex,
    absoluteCurrentIndex: typeof position === 'number' ? position + currentIndex : undefined,
    total: answer.total ?? 0,
    hasNext: answer.hasNext,
    hasPrevious: answer.hasPrev,
    nextCursor: answer.nextCursor,
    prevCursor: answer.prevCursor,
  };
}

/**
 * Undefined tells React Query that there is no further page. The flag alone isn't enough: without
 * a cursor the request would have no place to go on from.
 */
export const getNextByContextV3PageParam = (last: ByContextV3Page): ByContextV3PageParam | undefined =>
  last.hasNext && last.nextCursor ? { cursor: last.nextCursor, direction: 'forward' } : undefined;

/**
 * Takes the first loaded page, as pages read backward are put in front.
 */
export const getPreviousByContextV3PageParam = (first: ByContextV3Page): ByContextV3PageParam | undefined =>
  first.hasPrevious && first.prevCursor ? { cursor: first.prevCursor, direction: 'backward' } : undefined;
