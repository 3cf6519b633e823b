import type { SearchCatalogType } from '@/core/navigation/routes';
import type { SearchResult, SearchResultsByType } from '@/domain/records/search';
import type { SearchHistoryEntry } from './history/searchHistoryStore';
import { type SearchFilter, searchKinds, searchTypes } from './kinds';

export interface SearchSection {
  key: string;
  titleKey: string;
  /** The kind that "See all" lists. Recent searches are of several kinds, and have none. */
  type?: SearchCatalogType;
  data: SearchResult[];
}

export type SearchListRow =
  | { id: string; kind: 'section-header'; titleKey: string; sectionType?: SearchCatalogType }
  | { id: string; kind: 'result'; item: SearchResult };

/** One section for each kind that has hits and passes the filter. */
export function buildHitSections(hits: SearchResultsByType = {}, filter: SearchFilter = 'all'): SearchSection[] {
  return (filter === 'all' ? searchTypes : [filter]).flatMap((type) => {
    const { answerKey, titleKey, labelKey } = searchKinds[type];
    const data = hits[answerKey];
    return data?.length ? [{ key: answerKey, titleKey: filter === 'all' ? titleKey : labelKey, type, data }] : [];
  });
}

export function buildRecentSections(history: readonly SearchHistoryEntry[]): SearchSection[] {
  const data = history.map(({ type, entityId, publicId, name, image, proposal }) => {
    return { id: entityId ?? publicId ?? '', publicId, type, title: name, image, proposal };
  });
  return data.length > 0 ? [{ key: 'recent', titleKey: 'search.recentSearches', data }] : [];
}

export function flattenSearchSections(sections: readonly SearchSection[]): SearchListRow[] {
  return sections.flatMap(({ key, titleKey, type, data }): SearchListRow[] => [
    { id: `section:${key}`, kind: 'section-header', titleKey, sectionType: type },
    // A recent search may be known by its public id alone, which a soloist shares with the member.
    ...data.map((item) => ({ id: `result:${key}:${item.type}:${item.id}`, kind: 'result' as const, item })),
  ]);
}
