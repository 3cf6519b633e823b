import { useMemo, useState } from 'react';
import { MIN_SEARCH_LENGTH } from '../searchText';
import { useSearchHistoryStore } from './history/searchHistoryStore';
import type { SearchFilter } from './kinds';
import { useGlobalSearch, useSearchSuggestions } from './queries';
import { buildHitSections, buildRecentSections } from './sections';
import { useSearchText } from './useSearchText';

export type SearchTab = 'reco' | 'recent';

/** What the search page shows: hits once there is a text to search for; before that, recommendations or the history. */
export function useSearchLogic() {
  const text = useSearchText();
  const [activeFilter, setActiveFilter] = useState<SearchFilter>('all');
  const [activeTab, setActiveTab] = useState<SearchTab>('reco');
  const history = useSearchHistoryStore((state) => state.items);

  const isSearching = text.debouncedQuery.length >= MIN_SEARCH_LENGTH;
  const suggestions = useSearchSuggestions(!isSearching);
  const search = useGlobalSearch(text.debouncedQuery, activeFilter, isSearching);
  const showsHistory = !isSearching && activeTab === 'recent';

  const sections = useMemo(() => {
    if (isSearching) return buildHitSections(search.data?.byType, activeFilter);
    return showsHistory ? buildRecentSections(history) : buildHitSections(suggestions.data);
  }, [isSearching, showsHistory, search.data, activeFilter, history, suggestions.data]);

  const request = isSearching ? search : suggestions;
  return {
    ...text,
    activeFilter,
    setActiveFilter,
    activeTab,
    setActiveTab,
    isSearching,
    hasHistory: history.length > 0,
    sections,
    /** The request that the sections still wait for. The history lies on the device and waits for none. */
    unanswered: showsHistory || request.data ? undefined : request,
  };
}
