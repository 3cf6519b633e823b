/*
 * Shows the same feed without a title, padded by the bottom safe area, under a list name of its
 * own that keeps its pages apart.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { View } from 'tamagui';
import { ExploreFeed } from './ExploreFeed';

const topMargin = <View height={12} />;

export function RecentAdditionsPage() {
  const { bottom } = useSafeAreaInsets();
  return (
    <View flex={1} pb={bottom}>
      <ExploreFeed screenName="recent-additions" menuSource="home_recent_additions_context_menu" header={topMargin} />
    </View>
  );
}
