/*
 * Turns the state of a query into a titled row: banners, an error with a retry, a wait for the
 * network, or a skeleton. The caller supplies the query, an optional filter and the way to draw
 * one item, so this code knows nothing of an item but its id.
 */
import { LegendList } from '@legendapp/list/react-native';
import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Card } from '@/ui/layout/Card';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { HomeSection } from '../HomeSection';
import { BANNER_GAP, BANNER_HEIGHT, useBannerWidth } from './Banner';
import { FeedModuleError } from './FeedModuleError';
import { FeedModuleSkeleton } from './FeedModuleSkeleton';

interface BannerSectionProps<Item> {
  title: string;
  query: UseQueryResult<Item[]>;
  /** Leaves out what can't be drawn. */
  filter?: (item: Item) => boolean;
  /**
   * Cells are recycled, so local state inside a banner can carry over to another item.
   */
  renderBanner: (item: Item) => ReactNode;
}

/** A row of banners under its title, or why they aren't there. A section that has none takes no room. */
export function BannerSection<Item extends { id: string }>(props: BannerSectionProps<Item>) {
  const { title, query, filter, renderBanner } = props;
  const bannerWidth = useBannerWidth();
  // Stays undefined until there is data, which keeps loading apart from an empty list.
  const items = filter ? query.data?.filter(filter) : query.data;
  // A list that the filter empties counts as none, so not even the title remains.
  if (!query.isEnabled || (query.isSuccess && items?.length === 0)) return null;

  // Items come before the error: banners already loaded survive a failed refetch.
  return (
    <HomeSection title={title}>
      {items ? (
        <LegendList
          horizontal
          data={items}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <View style={{ paddingRight: BANNER_GAP }}>{renderBanner(item)}</View>}
          recycleItems
          estimatedItemSize={bannerWidth + BANNER_GAP}
          decelerationRate="fast"
          directionalLockEnabled
          showsHorizontalScrollIndicator={false}
          style={{ height: BANNER_HEIGHT }}
          contentContainerStyle={{ paddingLeft: 16 }}
        />
      ) : query.isError ? (
        <FeedModuleError onRetry={query.refetch} />
      ) : query.isPaused ? (
        <Card mx="4">
          <WaitingForNetwork onRetry={query.refetch} />
        </Card>
      ) : (
        <FeedModuleSkeleton variant="promotions" />
      )}
    </HomeSection>
  );
}
