/*
 * Puts the shared feed under the explore title and a compact scan hint. The header is handed to
 * the feed as its list header, so it belongs to the grid's scrolling content.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { PageTitle } from '@/ui/text/PageTitle';
import { ScanContentHint } from '../ScanContentHint';
import { ExploreFeed } from './ExploreFeed';

export function ExplorePage() {
  return <ExploreFeed screenName="explore" menuSource="explore_photocard_context_menu" header={<ExploreHeader />} />;
}

function ExploreHeader() {
  const { t } = useAppTranslation();
  return (
    <PageTitle title={t('explore')} subtitle={t('exploreTabs.recentAdditions')} px={16} pt="3" pb="2">
      <ScanContentHint source="explore" variant="compact" />
    </PageTitle>
  );
}
