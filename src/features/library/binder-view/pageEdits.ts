import type { BinderPage } from '@/domain/records/binders';
import { orderBinderPagesByIds, sortBinderPages } from '../binders/pageModel';

/**
 * What the collector has typed and moved since editing began. It is laid over the binder and never adjusted to it, so
 * pages that come and go, or a binder that is away for a while, can't cost a name or show a page twice.
 */
export type BinderPageEdits = { pageNames: Readonly<Record<string, string>>; pageOrder: readonly string[] };

export const NO_PAGE_EDITS: BinderPageEdits = { pageNames: {}, pageOrder: [] };

const normalizeName = (name: string | null) => name?.trim() || null;

/** The ids of all pages as they stand on screen. */
export const getWorkingPageOrder = (pages: readonly BinderPage[], pageOrder: readonly string[]): string[] =>
  orderBinderPagesByIds(pages, pageOrder).map(({ id }) => id);

/** What a save has to send. Without `pageIds` the order is as it was; a name of null clears the page's name. */
export function getUnsavedPageEdits(pages: readonly BinderPage[], { pageNames, pageOrder }: BinderPageEdits) {
  const pageIds = getWorkingPageOrder(pages, pageOrder);
  const isReordered = sortBinderPages(pages).some(({ id }, index) => id !== pageIds[index]);
  const renames = pages.flatMap((page) => {
    const name = normalizeName(pageNames[page.id] ?? page.name);
    return name === normalizeName(page.name) ? [] : { pageId: page.id, name };
  });
  return { pageIds: isReordered ? pageIds : undefined, renames };
}
