import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { Slot } from 'expo-router';
import { useEffect } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { TamaguiProvider } from 'tamagui';
import { releaseSplash } from '@/platform/splash';
import { config } from '@/ui/theme/config';

const queryClient = new QueryClient();

/** The stack without the app: what the app's own first load is measured against. */
export default function EmptyApp() {
  useEffect(() => void releaseSplash(), []);
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <QueryClientProvider client={queryClient}>
        <TamaguiProvider config={config} defaultTheme="light_blue">
          <Slot />
        </TamaguiProvider>
      </QueryClientProvider>
    </GestureHandlerRootView>
  );
}
