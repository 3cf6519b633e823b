import { useEffect } from 'react';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { useSignedInUserId } from '@/core/session/authStore';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { getTradingAvailability } from '@/features/trading/availability';
import { useTradingSettings } from '@/features/trading/queries';

type Hidden = { userId: string | null };

/** The device's latest collector who has hidden the trading tab. */
const useHidden = create<Hidden>()(
  persist((): Hidden => ({ userId: null }), createPersistOptions('trading-tab-storage')),
);

/**
 * Whether the bar has the trading tab. Until the settings are read it stays as it was, and newcomers have it, as nearly
 * everybody does: nothing moves under a finger.
 */
export function useIsTradingShown(): boolean {
  const userId = useSignedInUserId() ?? null;
  const { data: settings } = useTradingSettings();
  const hiddenBy = useHidden((state) => state.userId);
  const isShown = settings ? getTradingAvailability(settings).showTab : userId === null || hiddenBy !== userId;

  useEffect(() => {
    if (settings && isShown !== (hiddenBy !== userId)) useHidden.setState({ userId: isShown ? null : userId });
  }, [hiddenBy, isShown, settings, userId]);
  return isShown;
}
