/*
 * Keeps one on/off choice per account in a persisted store shared across windows. Components
 * subscribe through `useHdEnabled`, other code takes a single reading through `readHdEnabled`, and
 * both apply the same rule in `isEnabledFor`.
 */
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { shareAcrossWindows } from '@/core/storage/shareAcrossWindows';

type OfflineHdPreferences = { enabledByAccount: Record<string, boolean | undefined> };

type OfflineHdState = OfflineHdPreferences & { setEnabled: (userId: string, isEnabled: boolean) => void };

/** Which accounts keep large pictures on this device. It outlasts a sign-out. */
export const useOfflineHdStore = create<OfflineHdState>()(
  persist(
    (set) => ({
      enabledByAccount: {},
      // Copies the other accounts' choices, so switching one account leaves the rest as they were.
      setEnabled: (userId, isEnabled) =>
        set(({ enabledByAccount }) => ({ enabledByAccount: { ...enabledByAccount, [userId]: isEnabled } })),
    }),
    createPersistOptions<OfflineHdState, OfflineHdPreferences>('offline-hd-storage', {
      partialize: ({ enabledByAccount }) => ({ enabledByAccount }),
      // Takes only the choices from storage and keeps `setEnabled` from the current state. With
      // nothing stored, the spread of undefined gives an empty record.
      merge: (stored, current) => ({
        ...current,
        enabledByAccount: { ...(stored as Partial<OfflineHdPreferences> | undefined)?.enabledByAccount },
      }),
    }),
  ),
);
shareAcrossWindows(useOfflineHdStore);

/**
 * Large pictures are opt-in: an account without an entry, or no account at all, counts as off.
 */
const isEnabledFor = ({ enabledByAccount }: OfflineHdPreferences, userId: string | undefined) =>
  userId !== undefined && enabledByAccount[userId] === true;

export const readHdEnabled = (userId: string): boolean => isEnabledFor(useOfflineHdStore.getState(), userId);

export const useHdEnabled = (userId: string | undefined): boolean =>
  useOfflineHdStore((state) => isEnabledFor(state, userId));
