/*
 * Shows the followers of a collector and those they follow as two tabs over one list. The route
 * gives the collector and the first tab; after that the tab is local state, which picks the query,
 * the texts and the screen title.
 */
import { Stack, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Separator, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { SegmentedTabs } from '@/ui/choices/SegmentedTabs';
import { ErrorState } from '@/ui/states/ErrorState';
import { CollectorList } from './CollectorList';
import { FOLLOW_LISTS, type FollowList, useFollowers, useFollowing } from './queries';

const textKeys = {
  followers: { title: 'follows.followers', empty: 'follows.noFollowers' },
  following: { title: 'follows.following', empty: 'follows.noFollowing' },
} as const;

/** Who follows a collector, and whom they follow. */
export function FollowsPage() {
  const { t } = useAppTranslation();
  const { userId = '', initialTab } = useLocalSearchParams<{ userId?: string; initialTab?: string }>();
  // Any value but "following", or none, opens the followers. It is read on the first render only,
  // so a later change of the parameter doesn't switch the tab.
  const [tab, setTab] = useState<FollowList>(initialTab === 'following' ? 'following' : 'followers');
  // Both hooks run on every render, as hooks must, and each is told whether its tab is the open
  // one.
  const lists = {
    followers: useFollowers(userId, tab === 'followers'),
    following: useFollowing(userId, tab === 'following'),
  };
  // Comes after the hooks, since returning before them would change their number between renders.
  if (!userId) return <ErrorState message={t('follows.loadError')} />;

  const tabs = FOLLOW_LISTS.map((value) => {
    // Taken from the first page. Until that is there the tab shows its title alone, while a total
    // of 0 does show, as "(0)".
    const total = lists[value].data?.pages[0]?.total;
    const title = t(textKeys[value].title);
    return { value, label: total === undefined ? title : `${title} (${total})` };
  });

  return (
    <YStack flex={1} bg="background">
      <Stack.Screen options={{ title: t(textKeys[tab].title) }} />
      <View px="4" pt="4" pb="3">
        <SegmentedTabs tabs={tabs} value={tab} onChange={setTab} />
      </View>
      <Separator borderWidth={0} borderBottomWidth={1} borderColor="borderMuted" />
      <CollectorList
        key={tab}
        query={lists[tab]}
        emptyText={t(textKeys[tab].empty)}
        errorText={t('follows.loadError')}
      />
    </YStack>
  );
}
