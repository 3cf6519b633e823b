/*
 * Reads a kind and a starting text from the route and lists that kind's records page by page. The
 * route part checks the kind, the screen part owns the text being typed, and the results part runs
 * the query for the debounced text. Opening a record puts it into the search history first.
 * Unknown kinds end in an error with a way back.
 */
import { useRoute, useRouter } from 'expo-router';
import SearchX from 'lucide-react-native/icons/search-x';
import { useCallback } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { goBackOr } from '@/core/navigation/goBack';
import { getSearchCatalogEntity, routes, type SearchCatalogType } from '@/core/navigation/routes';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { EmptyState } from '@/ui/states/EmptyState';
import { ErrorState } from '@/ui/states/ErrorState';
import { NextPageFooter } from '@/ui/states/PagedListFooter';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { Heading } from '@/ui/text/Heading';
import { resolveSearchResultDestination } from '../destinations';
import { useSearchHistoryStore } from '../history/searchHistoryStore';
import { searchKinds } from '../kinds';
import { SearchHeader } from '../SearchHeader';
import { useSearchText } from '../useSearchText';
import type { CatalogItem } from './catalogItems';
import { useSearchCatalog } from './queries';
import { SearchCatalogGrid } from './SearchCatalogGrid';

const goBack = () => goBackOr(routes.search());

/** Where "See all" leads: every record of one kind, narrowed by a text. */
export function SearchCatalogPage() {
  const { t } = useAppTranslation();
  const insets = useSafeAreaInsets();
  // `useLocalSearchParams` would decode the text a second time, and search for "A" in place of "%41".
  const params: { entity?: string; query?: string | string[] } = useRoute().params ?? {};
  const entity = getSearchCatalogEntity(params.entity);
  // A repeated parameter arrives as an array, and the first value counts: both "a" and ["a", "b"]
  // give "a". A missing one stays undefined.
  const initialQuery = [params.query].flat()[0];

  return (
    <YStack flex={1} bg="background" pt={insets.top}>
      {entity ? (
        <SearchCatalogScreen entity={entity} initialQuery={initialQuery} />
      ) : (
        <ErrorState message={t('notFound')} onBack={goBack} />
      )}
    </YStack>
  );
}

function SearchCatalogScreen({ entity, initialQuery }: { entity: SearchCatalogType; initialQuery?: string }) {
  const { t } = useAppTranslation();
  const { query, setQuery, debouncedQuery } = useSearchText(initialQuery);
  // Only the results carry the key. The header stays mounted when the text changes, so the field
  // keeps its focus while the user types.
  return (
    <>
      <SearchHeader query={query} setQuery={setQuery} onBack={goBack} />
      <Heading level={1} px={16} pt="1" pb="2">
        {t(searchKinds[entity].titleKey)}
      </Heading>
      {/* Other records start at their top. */}
      <CatalogResults key={debouncedQuery} entity={entity} query={debouncedQuery} />
    </>
  );
}

function CatalogResults({ entity, query }: { entity: SearchCatalogType; query: string }) {
  const { t } = useAppTranslation();
  const router = useRouter();
  const catalog = useSearchCatalog(entity, query);
  const fetchNextPageSafely = useSafeFetchNextPage(catalog);
  const addItem = useSearchHistoryStore((state) => state.addItem);

  const handleItemPress = useCallback(
    ({ key, title, image, imageVariants, proposal }: CatalogItem) => {
      // `key` is a public id, except for a collector, where it is the profile's id. That one is
      // stored as `entityId` too, because profiles are opened by id; for the other kinds the
      // history finds its way by `publicId` alone.
      addItem({
        type: entity,
        publicId: key,
        entityId: entity === 'USER' ? key : undefined,
        name: title,
        image: resolveImageForSurface('avatar', imageVariants, image),
        proposal,
      });
      // `id` is enough here: catalogue pages fall back to it when there is no `publicId`, and
      // `key` already holds what the page needs.
      router.push(resolveSearchResultDestination({ type: entity, id: key }).href);
    },
    [addItem, entity, router],
  );

  // Reaching the end can fire again and again, so without this check a failing page would be
  // requested on each scroll.
  const loadMore = () => {
    // After a failure it is the footer's Retry that asks again.
    if (!catalog.isFetchNextPageError) void fetchNextPageSafely();
  };

  // Tests for data and not for an error, so that a failed later page leaves the loaded records on
  // screen.
  if (!catalog.data) return <UnansweredQuery query={catalog} onBack={goBack} />;
  if (catalog.data.length === 0) {
    return (
      <View pt="6">
        <EmptyState icon={SearchX} title={t('search.noResults')} />
      </View>
    );
  }
  // Retry calls the fetch directly, because `loadMore` does nothing after a failure.
  return (
    <SearchCatalogGrid
      entity={entity}
      items={catalog.data}
      onEndReached={loadMore}
      onPress={handleItemPress}
      footer={<NextPageFooter list={catalog} errorText={t('errors.default')} onRetry={fetchNextPageSafely} />}
    />
  );
}
