import { useEffect, useRef } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useAuthStore } from '@/core/session/authStore';
import { requestOfflineLibrarySync, updateOfflinePreparationEnvironment } from '@/features/offline/preparation/runtime';
import { deriveOfflineSyncTrigger } from './offlineSyncTrigger';

/** Tells the offline library when it may work, and asks it for the copy of a collector who has just signed in. */
export function useOfflinePreparation(): void {
  const { isForeground, networkOnline, networkType } = useNetworkStatus();
  const userId = useAuthStore((state) => state.user?.id ?? null);
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const lastSeen = useRef({ isAuthenticated: false, userId });

  useEffect(() => {
    updateOfflinePreparationEnvironment({ isForeground, networkOnline, networkType });
    const current = { isAuthenticated, userId };
    const trigger = deriveOfflineSyncTrigger({ current, previous: lastSeen.current });
    lastSeen.current = current;
    if (!trigger || !userId) return;
    requestOfflineLibrarySync({ isAuthenticated, isForeground, networkOnline, trigger, userId }).catch(() => {
      // The offline library reports its own failures.
    });
  }, [isAuthenticated, isForeground, networkOnline, networkType, userId]);
}
