import { type ReactNode, useEffect } from 'react';
import { BackHandler, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, YStack } from 'tamagui';

/**
 * A page in front of the whole app. The screens behind it are only hidden, so the phone's Back button must not reach
 * them: it leaves the app.
 */
export function BlockingScreen({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();

  useEffect(() => {
    if (Platform.OS === 'web') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      BackHandler.exitApp();
      return true;
    });
    return () => subscription.remove();
  }, []);

  return (
    <ScrollView flex={1} backgroundColor="background" contentContainerStyle={{ flexGrow: 1 }}>
      <YStack
        flexGrow={1}
        justifyContent="center"
        alignItems="center"
        gap="4"
        paddingHorizontal="5"
        style={{ paddingTop: insets.top + 24, paddingBottom: insets.bottom + 24 }}
      >
        {children}
      </YStack>
    </ScrollView>
  );
}
