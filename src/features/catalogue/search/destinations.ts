import { routes } from '@/core/navigation/routes';
import type { SearchEntityType } from '@/domain/enums/search';
import type { SearchResult } from '@/domain/records/search';
import type { SearchHistoryEntry } from './history/searchHistoryStore';

const cataloguePages: Partial<Record<SearchEntityType, (publicId: string) => string>> = {
  ARTIST: routes.artist,
  ALBUM: routes.album,
  MEMBER: routes.member,
  LABEL: routes.label,
};

/** The page of a hit. A kind that has none leads back to the search. */
export function resolveSearchResultDestination({ type, id, publicId }: Pick<SearchResult, 'type' | 'id' | 'publicId'>) {
  if (type === 'USER') return { href: routes.profile(id) };
  return { href: cataloguePages[type]?.(publicId || id) ?? routes.search() };
}

export const resolveSearchHistoryDestination = ({ type, entityId, publicId }: SearchHistoryEntry) =>
  resolveSearchResultDestination({ type, publicId, id: entityId ?? publicId ?? '' });

/** Names a tap for analytics by its place and the kind of its record: "recent_search_artist". */
export const getSearchSource = (place: 'search_page_result' | 'recent_search', type: SearchEntityType) =>
  type === 'USER' || cataloguePages[type] ? `${place}_${type.toLowerCase()}` : place;
