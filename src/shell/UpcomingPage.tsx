import { useRoute } from 'expo-router';
import { HeaderShownContext } from 'expo-router/react-navigation';
import { use } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Paragraph, SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BackButton } from '@/ui/layout/BackButton';
import { CardFan } from './CardFan';
import { tabs } from './tabs';
import { upcomingScreens } from './upcomingScreens';

/** Holds the place of a screen that is still to come: it names it, says what it will be good for, and leads back. */
export function UpcomingPage() {
  const { t } = useAppTranslation();
  const insets = useSafeAreaInsets();
  const { name } = useRoute();
  const { titleKey, aboutKey } = upcomingScreens[name] ?? {};
  const isTab = tabs.some((tab) => tab.name === name);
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
          <SizableText role="heading" size="7" fontWeight="700" textAlign="center">
            {t(titleKey)}
          </SizableText>
        )}
        {aboutKey && (
          <Paragraph size="4" color="textMuted" textAlign="center">
            {t(aboutKey)}
          </Paragraph>
        )}
        <SizableText
          size="2"
          fontWeight="600"
          color="textMuted"
          paddingHorizontal="3"
          paddingVertical="0-5"
          marginTop="2"
          borderRadius={100}
          backgroundColor="surfaceMuted"
        >
          {t('settings.account.comingSoon')}
        </SizableText>
      </YStack>
    </YStack>
  );
}
