import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Heading } from '@/ui/text/Heading';
import { ScanContentHint } from '../ScanContentHint';
import { ExploreFeed } from './ExploreFeed';

export function ExplorePage() {
  return <ExploreFeed screenName="explore" menuSource="explore_photocard_context_menu" header={<ExploreHeader />} />;
}

function ExploreHeader() {
  const { t } = useAppTranslation();
  return (
    <XStack items="center" gap="3" px={16} pt="3" pb="2">
      <YStack flex={1} minW={0}>
        <Heading level={1}>{t('explore')}</Heading>
        <SizableText size="4" lineHeight="20px" color="textMuted">
          {t('exploreTabs.recentAdditions')}
        </SizableText>
      </YStack>
      <ScanContentHint source="explore" variant="compact" />
    </XStack>
  );
}
