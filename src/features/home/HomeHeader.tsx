/*
 * Stacks the blocks that scroll above the home list: invitation, birthdays, daily challenge, the
 * page heading and recent searches. It passes them no data.
 */
import { View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RecentSearchesCarousel } from '@/features/catalogue/search/history/RecentSearchesCarousel';
import { DailyChallengeHomeCard } from '@/features/games/daily/DailyChallengeHomeCard';
import { Heading } from '@/ui/text/Heading';
import { FirstCardInvitation } from './cards/FirstCardInvitation';
import { FollowUsCard } from './cards/FollowUsCard';
import { MemberBirthdaysSection } from './cards/MemberBirthdaysSection';

/** What scrolls above the modules. None of it waits to come into view. */
export function HomeHeader() {
  const { t } = useAppTranslation();
  // The list rows in `HomePage` carry the same test id, so a search for it finds this header too.
  // The heading may shrink to nothing, which leaves the card beside it its room.
  return (
    <YStack testID="home-row">
      <FirstCardInvitation />
      <MemberBirthdaysSection />
      <View px="4" pt="2">
        <DailyChallengeHomeCard />
      </View>
      <XStack items="center" gap="2" pl="4" pr="1" pt="4">
        <Heading level={1} flex={1} minW={0} fontWeight="800">
          {t('forYou')}
        </Heading>
        <FollowUsCard variant="inline" />
      </XStack>
      <RecentSearchesCarousel />
    </YStack>
  );
}
