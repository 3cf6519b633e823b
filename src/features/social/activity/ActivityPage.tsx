import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { YStack } from 'tamagui';
import { useNewestFirst } from '@/ui/layout/useNewestFirst';
import { ActivityFeedList } from './ActivityFeedList';
import { useMarkActivitiesRead } from './mutations';
import { useActivityFeed } from './queries';

/** All the news. The bell is cleared only once they are in view: cached pages lack the very entries that it counts. */
export function ActivityPage() {
  const feed = useActivityFeed();
  const newestFirst = useNewestFirst();
  const { mutate: markRead } = useMarkActivitiesRead();
  const latest = feed.isFetchedAfterMount && feed.isSuccess ? feed.data.pages[0] : undefined;
  // Away from its top the list holds its place, and what arrives stays out of sight.
  const showsLatest = useIsFocused() && !newestFirst.maintainVisibleContentPosition;
  const marked = useRef<typeof latest>(undefined);

  useEffect(() => {
    if (!latest || !showsLatest || latest === marked.current) return;
    marked.current = latest;
    markRead();
  }, [latest, showsLatest, markRead]);

  return (
    <YStack flex={1} bg="background">
      <ActivityFeedList feed={feed} newestFirst={newestFirst} />
    </YStack>
  );
}
