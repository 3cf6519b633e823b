import { useRouter } from 'expo-router';
import SearchX from 'lucide-react-native/icons/search-x';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { SegmentedTabs } from '@/ui/choices/SegmentedTabs';
import { EmptyState } from '@/ui/states/EmptyState';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { limitSearchText } from '../searchText';
import type { SearchFilter } from './kinds';
import { SearchFilters } from './SearchFilters';
import { SearchHeader } from './SearchHeader';
import { SearchSectionList } from './SearchSectionList';
import { type SearchTab, useSearchLogic } from './useSearchLogic';

/** Searches artists, albums, members, collectors and labels at once. */
export function SearchPage() {
  const router = useRouter();
  const insets = useSafeAreaInsets();
  const search = useSearchLogic();
  const { query, debouncedQuery, activeFilter, activeTab, isSearching, sections, unanswered } = search;

  const renderBody = () => {
    // Must come first: while an answer is outstanding the sections may be empty too, and the next
    // line would then claim that nothing was found.
    if (unanswered) return <UnansweredQuery query={unanswered} />;
    // Empty sections outside a search are no failed search, so they go on to the list.
    if (isSearching && sections.length === 0) return <NoResults query={debouncedQuery} filter={activeFilter} />;
    // The key follows the debounced text, so the list is rebuilt when the search changes and not
    // at each keystroke. "See all" instead takes the text as typed, trimmed.
    return (
      <SearchSectionList
        // Other hits start at their top.
        key={isSearching ? `${activeFilter} ${debouncedQuery}` : activeTab}
        sections={sections}
        onSeeAll={(type) => router.push(routes.searchCatalog(type, query.trim()))}
      />
    );
  };

  return (
    <YStack flex={1} bg="background" pt={insets.top}>
      <SearchHeader query={query} setQuery={search.setQuery} />
      {isSearching && <SearchFilters activeFilter={activeFilter} setActiveFilter={search.setActiveFilter} />}
      {!isSearching && search.hasHistory && <SearchTabs activeTab={activeTab} setActiveTab={search.setActiveTab} />}
      {renderBody()}
    </YStack>
  );
}

function SearchTabs({ activeTab, setActiveTab }: { activeTab: SearchTab; setActiveTab: (tab: SearchTab) => void }) {
  const { t } = useAppTranslation();
  const tabs = [
    { value: 'reco', label: t('search.tabs.reco') },
    { value: 'recent', label: t('search.tabs.recent') },
  ] as const;
  return (
    <View px={16}>
      <SegmentedTabs tabs={tabs} value={activeTab} onChange={setActiveTab} />
    </View>
  );
}

/** `query` is the text that was searched for, not the one that is being typed. */
function NoResults({ query, filter }: { query: string; filter: SearchFilter }) {
  const { t } = useAppTranslation();
  // Trimmed after limiting, since a cut can leave a blank at the end. If nothing remains, the
  // title does without the text.
  const text = limitSearchText(query).trim();
  return (
    // Near the top, where the keyboard doesn't cover it.
    <View pt="6">
      <EmptyState
        icon={SearchX}
        title={text ? t('multiSelect.noResultsForQuery', { query: text }) : t('search.noResults')}
        text={t(filter === 'all' ? 'search.noResultsHint' : 'search.noResultsFilteredHint')}
      />
    </View>
  );
}
