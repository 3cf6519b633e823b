import { useIsFocused } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { type ReactNode, useState } from 'react';
import { type ColorValue, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ScreenQueries } from '@/core/query/ScreenQueries';
import { getTradingAvailability } from '@/features/trading/availability';
import { useTradingSettings } from '@/features/trading/queries';
import { fonts } from '@/ui/theme/fonts';
import { OfflineSpot } from './OfflineSpot';
import { tabs } from './tabs';
import { TopBar } from './TopBar';

const TAB_BAR_HEIGHT = 56;
/** Characters, as in "Strona główna". */
const LONG_LABEL = 12;

export function TabsLayout() {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { data: tradingSettings } = useTradingSettings();
  const isTradingShown = getTradingAvailability(tradingSettings).showTab;

  return (
    <YStack flex={1} backgroundColor="background">
      <TopBar />
      <OfflineSpot />
      <Tabs
        screenLayout={({ children }) => (
          <FromFirstVisit>
            <ScreenQueries>{children}</ScreenQueries>
          </FromFirstVisit>
        )}
        screenOptions={{
          headerShown: false,
          animation: 'none',
          sceneStyle: { backgroundColor: theme.background.val },
          tabBarStyle: {
            height: TAB_BAR_HEIGHT + bottom,
            paddingTop: 4,
            paddingHorizontal: 4,
            backgroundColor: theme.background.val,
            borderTopColor: theme.borderColor.val,
          },
          tabBarLabel: TabLabel,
          // Left to itself, a wide bar puts them beside the icons.
          tabBarLabelPosition: 'below-icon',
          tabBarActiveTintColor: theme.color.val,
          tabBarInactiveTintColor: theme.textMuted?.val,
        }}
      >
        {tabs.map(({ name, titleKey, icon: Icon }) => (
          <Tabs.Screen
            key={name}
            name={name}
            options={{
              title: t(titleKey),
              tabBarIcon: ({ color, focused }) => <Icon size={22} color={color} strokeWidth={focused ? 2.25 : 1.75} />,
              // A tab without a link is left out of the bar; its route stays.
              ...(name === 'trading' && !isTradingShown && { href: null }),
            }}
          />
        ))}
      </Tabs>
    </YStack>
  );
}

/** A page that a link has opened has a tab below it, which need not load before somebody goes back to it. */
function FromFirstVisit({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused();
  const [isVisited, setVisited] = useState(isInFront);
  if (isInFront && !isVisited) setVisited(true);
  return isVisited && children;
}

/** May be a little wider than its tab: six tabs leave some languages too little room, and their neighbours are short. */
function TabLabel({ color, children }: { color: ColorValue; children: string }) {
  return (
    <Text
      numberOfLines={1}
      allowFontScaling={false}
      style={[styles.label, children.length > LONG_LABEL && styles.longLabel, { color }]}
    >
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  label: { width: 76, maxWidth: 76, fontFamily: fonts.body.family, fontSize: 10, lineHeight: 14, textAlign: 'center' },
  longLabel: { fontSize: 9 },
});
