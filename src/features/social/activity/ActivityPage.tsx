import { useEffect } from 'react';
import { YStack } from 'tamagui';
import { ActivityFeedList } from './ActivityFeedList';
import { useMarkActivitiesRead } from './mutations';
import { useActivityFeed } from './queries';

/** All the news. The bell is cleared only once they have arrived: cached pages lack the very entries that it counts. */
export function ActivityPage() {
  const feed = useActivityFeed();
  const { mutate: markRead, isIdle: isUnmarked } = useMarkActivitiesRead();
  const showsLatest = feed.isFetchedAfterMount && feed.isSuccess;

  useEffect(() => {
    if (showsLatest && isUnmarked) markRead();
  }, [showsLatest, isUnmarked, markRead]);

  return (
    <YStack flex={1} bg="background">
      <ActivityFeedList feed={feed} />
    </YStack>
  );
}
