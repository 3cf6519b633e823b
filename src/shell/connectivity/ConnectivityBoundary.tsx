/*
 * Reads the network state and passes it to the session boundary, which holds the version boundary
 * and, inside that, the screens.
 */
import type { ReactNode } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { AuthSessionBoundary } from '../startup/AuthSessionBoundary';
import { AppVersionBoundary } from '../version/AppVersionBoundary';
import { useOfflinePreparation } from './useOfflinePreparation';

/** The boundaries between a start and the app's screens, outermost first: connection, session, version. */
export function ConnectivityBoundary({ children, fontsLoaded }: { children: ReactNode; fontsLoaded: boolean }) {
  const { networkOnline } = useNetworkStatus();
  // Called outside the session boundary, so its memory of the last account outlives whatever that
  // boundary mounts or takes away.
  useOfflinePreparation();

  return (
    <AuthSessionBoundary fontsLoaded={fontsLoaded} networkOnline={networkOnline}>
      <AppVersionBoundary>{children}</AppVersionBoundary>
    </AuthSessionBoundary>
  );
}
