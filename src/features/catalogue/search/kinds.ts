import type { SearchCatalogType } from '@/core/navigation/routes';
import type { SearchResultsByType } from '@/domain/records/search';

interface SearchKind {
  /** Where the service's answers hold its hits. */
  answerKey: keyof SearchResultsByType;
  titleKey: string;
  /** The shorter name, for its filter. */
  labelKey: string;
}

/** What can be searched for, in the order in which it is shown. */
export const searchKinds: Record<SearchCatalogType, SearchKind> = {
  ARTIST: { answerKey: 'artists', titleKey: 'search.sections.artistsAndGroups', labelKey: 'search.filters.artists' },
  ALBUM: { answerKey: 'albums', titleKey: 'search.sections.albums', labelKey: 'search.filters.albums' },
  MEMBER: { answerKey: 'members', titleKey: 'search.sections.members', labelKey: 'search.filters.members' },
  USER: { answerKey: 'users', titleKey: 'search.sections.profiles', labelKey: 'search.filters.profiles' },
  LABEL: { answerKey: 'labels', titleKey: 'search.sections.labels', labelKey: 'search.filters.labels' },
};

export const searchTypes = Object.keys(searchKinds) as SearchCatalogType[];

export type SearchFilter = SearchCatalogType | 'all';
