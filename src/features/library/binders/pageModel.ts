import type { TFunction } from 'i18next';
import type { Binder, BinderPage, BinderSlotRecord } from '@/domain/records/binders';

const ADD_PAGE_ITEM = { id: 'add-page-button', type: 'add-button' } as const;

type AddPageButtonItem = typeof ADD_PAGE_ITEM;
export type BinderListItem = BinderPage | AddPageButtonItem;

export const isAddPageButtonItem = (item: BinderListItem): item is AddPageButtonItem =>
  'type' in item && item.type === ADD_PAGE_ITEM.type;

export const sortBinderPages = (pages: readonly BinderPage[]): BinderPage[] =>
  [...pages].sort((a, b) => a.position - b.position);

/** The pages that the order names, then the others by position. */
export function orderBinderPagesByIds(pages: readonly BinderPage[], order: readonly string[]): BinderPage[] {
  const pagesById = new Map(pages.map((page) => [page.id, page]));
  const named = new Set(order);
  return [
    ...[...named].flatMap((id) => pagesById.get(id) ?? []),
    ...sortBinderPages(pages.filter(({ id }) => !named.has(id))),
  ];
}

/** Swaps a page with its neighbour. When it can't move, the very same list comes back. */
export function moveBinderPage(order: string[], pageId: string, step: -1 | 1): string[] {
  const index = order.indexOf(pageId);
  const neighbour = order[index + step];
  if (index === -1 || neighbour === undefined) return order;

  const moved = [...order];
  moved[index] = neighbour;
  moved[index + step] = pageId;
  return moved;
}

/** What the collector leafs through: the pages and, while editing, the place for a new one. */
export const buildBinderListData = (pages: readonly BinderPage[], isEditing: boolean): BinderListItem[] =>
  isEditing ? [...pages, ADD_PAGE_ITEM] : [...pages];

/** One entry for each slot of a page, in row order; undefined where it is empty. */
export function buildIndexedBinderSlots(
  slots: readonly BinderSlotRecord[],
  slotCount: number,
): (BinderSlotRecord | undefined)[] {
  const slotsByIndex = new Map(slots.map((slot) => [slot.slotIndex, slot]));
  return Array.from({ length: slotCount }, (_, index) => slotsByIndex.get(index));
}

/** Placeholders count. */
export const countFilledSlots = ({ pages }: Pick<Binder, 'pages'>): number =>
  pages.reduce((count, { slots }) => count + slots.filter((slot) => slot.photocardId).length, 0);

/** Stays on the last page while the place for a new one is in view. */
export const getBinderPageIndicator = (currentIndex: number, pageCount: number, t: TFunction): string =>
  pageCount === 0 ? '' : t('binder.pagePosition', { page: Math.min(currentIndex + 1, pageCount), total: pageCount });

/** Width by height of a photocard's sleeve. */
const SLOT_RATIO = 63 / 88;
/** The inner margin of a page, both sides together. */
const PAGE_MARGINS = 32;

type BinderPageLayout = { pageWidth: number; pageHeight: number; slotWidth: number; slotHeight: number };

type PageBounds = Pick<Binder, 'gridCols' | 'gridRows'> & { gap: number; maxHeight: number; maxWidth: number };

/** The largest page that fits the bounds and keeps the shape of its cards. */
export function getBinderPageLayout({ gap, gridCols, gridRows, maxHeight, maxWidth }: PageBounds): BinderPageLayout {
  const spareWidth = Math.max(0, (gridCols - 1) * gap) + PAGE_MARGINS;
  const spareHeight = Math.max(0, (gridRows - 1) * gap) + PAGE_MARGINS;
  const slotWidth = Math.max(
    0,
    Math.min((maxWidth - spareWidth) / gridCols, ((maxHeight - spareHeight) / gridRows) * SLOT_RATIO),
  );
  const slotHeight = slotWidth / SLOT_RATIO;
  return {
    pageWidth: slotWidth * gridCols + spareWidth,
    pageHeight: slotHeight * gridRows + spareHeight,
    slotWidth,
    slotHeight,
  };
}
