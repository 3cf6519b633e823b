/*
 * Flattens the sections into one list of heading rows and hit rows and draws them in a recycling
 * list. A tapped hit is first written to the history store, then opened through the navigation
 * guard. The guard also tells which destination is pending, and the matching row shows that. "See
 * all" is passed up to the caller with the section's kind.
 */
import { LegendList } from '@legendapp/list/react-native';
import { useCallback, useMemo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { SearchCatalogType } from '@/core/navigation/routes';
import type { SearchResult } from '@/domain/records/search';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { getSearchSource, resolveSearchResultDestination } from './destinations';
import { useSearchHistoryStore } from './history/searchHistoryStore';
import { RESULT_HEIGHT, SearchResultItem } from './SearchResultItem';
import { flattenSearchSections, type SearchListRow, type SearchSection } from './sections';
import { useSearchNavigationGuard } from './useSearchNavigationGuard';

interface SearchSectionListProps {
  sections: readonly SearchSection[];
  onSeeAll: (type: SearchCatalogType) => void;
}

/** Hits under their headings. A tap opens a hit and puts it into the history. */
export function SearchSectionList({ sections, onSeeAll }: SearchSectionListProps) {
  const { t } = useAppTranslation();
  const insets = useSafeAreaInsets();
  const rows = useMemo(() => flattenSearchSections(sections), [sections]);
  const addItem = useSearchHistoryStore((state) => state.addItem);
  const { navigate, isPendingDestination } = useSearchNavigationGuard();

  // Kept stable so that the memoised rows don't all redraw whenever this list renders.
  const handleNavigate = useCallback(
    (hit: SearchResult) => {
      const { type, id, publicId, title, proposal } = hit;
      const image = resolveImageForSurface('avatar', hit.imageVariants, hit.image);
      // The history entry keeps a single image, so the avatar variant is chosen now. `id` is
      // stored as `entityId`, which the way back to a profile needs.
      addItem({ type, publicId, entityId: id, name: title, image, proposal });
      navigate(resolveSearchResultDestination(hit).href, { source: getSearchSource('search_page_result', type) });
    },
    [addItem, navigate],
  );

  const renderRow = ({ item: row, index }: { item: SearchListRow; index: number }) => {
    if (row.kind === 'result') {
      // Pending is matched by address, so this must resolve the hit just as `handleNavigate` does,
      // or the spinner would miss its row.
      const isPending = isPendingDestination(resolveSearchResultDestination(row.item).href);
      return <SearchResultItem item={row.item} isPending={isPending} onPress={handleNavigate} />;
    }
    const { titleKey, sectionType } = row;
    // A section without a `sectionType` has no catalogue to lead to, and its heading gets no
    // action.
    const seeAll = sectionType && { label: t('activity.seeAll'), onPress: () => onSeeAll(sectionType) };
    // The first heading has no line above it; later ones are set off from the hits before them.
    return (
      <View mx={16} pt="1" {...(index > 0 && { mt: '2', borderTopWidth: 1, borderColor: 'borderMuted' })}>
        <SectionHeader title={t(titleKey)} action={seeAll} />
      </View>
    );
  };

  // `getItemType` keeps headings and hits apart when rows are recycled, so a heading's view isn't
  // reused for a hit.
  return (
    <LegendList
      recycleItems
      style={{ flex: 1 }}
      contentContainerStyle={{ paddingBottom: insets.bottom + 16 }}
      data={rows}
      // "See all" takes along the text as it is typed, which is ahead of the rows.
      extraData={renderRow}
      keyExtractor={({ id }) => id}
      getItemType={({ kind }) => kind}
      estimatedItemSize={RESULT_HEIGHT}
      renderItem={renderRow}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
    />
  );
}
