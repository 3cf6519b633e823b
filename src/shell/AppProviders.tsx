import { ThemeProvider } from 'expo-router';
import { type ReactNode, useEffect } from 'react';
import { useDiscoverySessionLifecycle } from '@/features/engagement/useDiscoverySessionLifecycle';
import { supportMouseAndKeyboard } from '@/platform/desktop';
import { ToastHost } from '@/platform/toast';
import { ConnectivityBoundary } from './connectivity/ConnectivityBoundary';
import { ScreenOverlays } from './ScreenOverlays';
import { useNavigationTheme } from './useNavigationTheme';
import { useSystemBars } from './useSystemBars';

/** The frame around the screens: system bars, the router's colours, the boundaries, and what floats above it all. */
export function AppProviders({ children, fontsLoaded }: { children: ReactNode; fontsLoaded: boolean }) {
  const navigationTheme = useNavigationTheme();
  useSystemBars();
  useDiscoverySessionLifecycle();
  useEffect(supportMouseAndKeyboard, []);

  return (
    <ThemeProvider value={navigationTheme}>
      <ConnectivityBoundary fontsLoaded={fontsLoaded}>{children}</ConnectivityBoundary>
      <ToastHost />
      <ScreenOverlays />
    </ThemeProvider>
  );
}
