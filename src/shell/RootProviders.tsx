/*
 * Nests the app-wide providers in a fixed order around the screens, from the gesture root down to
 * AppProviders. A component can read only the contexts of providers above it, so moving a layer
 * changes what the ones inside it can use. Given no children, it draws the app's own route tree.
 */
import type { ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { NetworkStatusProvider } from '@/core/network/NetworkStatusProvider';
import { AccountQueryProvider } from '@/core/query/AccountQueryProvider';
import { KeyboardProvider } from '@/platform/keyboard';
import { SecondTapFilter } from '@/platform/second-tap';
import { AppProviders } from './AppProviders';
import { AppRouteTree } from './AppRouteTree';
import { AppThemeProvider } from './AppThemeProvider';

type RootProvidersProps = {
  /** Takes the place of the app's screens. */
  children?: ReactNode;
  /**
   * Only handed on to AppProviders. Nothing here waits for it, so the outer layers mount while it
   * is still false.
   */
  fontsLoaded: boolean;
};

/** Everything that the screens run inside. Mounted once; neither signing in nor out tears it down. */
export function RootProviders({ children = <AppRouteTree />, fontsLoaded }: RootProvidersProps) {
  return (
    <GestureHandlerRootView>
      <SecondTapFilter>
        <KeyboardProvider>
          <NetworkStatusProvider>
            <AccountQueryProvider>
              <AppThemeProvider>
                <AppProviders fontsLoaded={fontsLoaded}>{children}</AppProviders>
              </AppThemeProvider>
            </AccountQueryProvider>
          </NetworkStatusProvider>
        </KeyboardProvider>
      </SecondTapFilter>
    </GestureHandlerRootView>
  );
}
