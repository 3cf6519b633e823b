import { View } from 'tamagui';
import { ExploreFeed } from './ExploreFeed';

const topMargin = <View height={12} />;

export function RecentAdditionsPage() {
  return (
    <ExploreFeed screenName="recent-additions" menuSource="home_recent_additions_context_menu" header={topMargin} />
  );
}
