import { usePathname, useRoute, useSegments } from 'expo-router';
import { HeaderShownContext } from 'expo-router/react-navigation';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { use } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Paragraph, SizableText, useTheme, YStack } from 'tamagui';

import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { resolveRouteScreenContext } from '@/core/navigation/screenContext';
import { BackButton } from '@/ui/layout/BackButton';

import { type ScreenTitle, titledScreens } from './signedInScreens';
import { tabs } from './tabs';

/** Holds the place of a screen that is still to come: it names it, and leads back. */
export function UpcomingPage() {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  const title = useScreenTitle();
  const segments: string[] = useSegments();
  const isInTabs = segments.includes('(tabs)');
  const hasHeader = use(HeaderShownContext);

  return (
    <YStack flex={1} backgroundColor="background" style={{ paddingBottom: insets.bottom }}>
      {!isInTabs && !hasHeader && (
        <YStack paddingHorizontal="2" alignItems="flex-start" style={{ paddingTop: insets.top + 8 }}>
          <BackButton />
        </YStack>
      )}
      <YStack flex={1} alignItems="center" justifyContent="center" gap="3" paddingHorizontal="5">
        <YStack
          width={64}
          height={64}
          borderRadius={32}
          alignItems="center"
          justifyContent="center"
          backgroundColor="surfaceMuted"
        >
          <Sparkles size={26} strokeWidth={1.75} color={theme.textMuted?.val} />
        </YStack>
        <YStack alignItems="center" gap="1">
          <SizableText role="heading" size="6" fontWeight="600" textAlign="center">
            {title}
          </SizableText>
          <Paragraph size="4" color="textMuted" textAlign="center">
            {t('settings.account.comingSoon')}
          </Paragraph>
        </YStack>
      </YStack>
    </YStack>
  );
}

/** The screen's own title where the app has one, else the name by which its path is known. */
function useScreenTitle() {
  const { t } = useAppTranslation();
  const { name } = useRoute();
  const pathname = usePathname();
  const screen: ScreenTitle | undefined = titledScreens[name] ?? tabs.find((tab) => tab.name === name);
  return screen ? t(screen.titleKey, screen.defaultTitle ?? '') : resolveRouteScreenContext(pathname).screenName;
}
