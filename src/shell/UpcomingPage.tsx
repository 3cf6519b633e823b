/*
 * Draws one and the same page for any route it is mounted on, without props. The route's name
 * picks the texts from upcomingScreens, and the name and the header context together decide
 * whether the page needs a back button of its own.
 */
import { useRoute } from 'expo-router';
import { HeaderShownContext } from 'expo-router/react-navigation';
import { use } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Paragraph, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BackButton } from '@/ui/layout/BackButton';
import { Badge } from '@/ui/text/Badge';
import { Heading } from '@/ui/text/Heading';
import { CardFan } from './CardFan';
import { tabs } from './tabs';
import { upcomingScreens } from './upcomingScreens';

/** Holds the place of a screen that is still to come: it names it, says what it will be good for, and leads back. */
export function UpcomingPage() {
  const { t } = useAppTranslation();
  const insets = useSafeAreaInsets();
  const { name } = useRoute();
  // A name without an entry leaves both keys undefined. Heading and description are then left out,
  // while the card fan and the badge still show.
  const { titleKey, aboutKey } = upcomingScreens[name] ?? {};
  // Compared by route name, so an entry in tabs has to be spelled exactly like its route;
  // otherwise the tab would get a back button.
  const isTab = tabs.some((tab) => tab.name === name);
  // Under a header that is already shown, a second row with a back button and the top inset would
  // be too much.
  const hasHeader = use(HeaderShownContext);

  return (
    <YStack flex={1} backgroundColor="background" style={{ paddingBottom: insets.bottom }}>
      {!isTab && !hasHeader && (
        <XStack style={{ paddingTop: insets.top + 10 }}>
          <BackButton />
        </XStack>
      )}
      <YStack flex={1} alignItems="center" justifyContent="center" gap="3" paddingHorizontal="6">
        <CardFan />
        {titleKey && (
          <Heading level={1} text="center">
            {t(titleKey)}
          </Heading>
        )}
        {aboutKey && (
          <Paragraph size="4" color="textMuted" textAlign="center">
            {t(aboutKey)}
          </Paragraph>
        )}
        <Badge label={t('settings.account.comingSoon')} marginTop="2" />
      </YStack>
    </YStack>
  );
}
