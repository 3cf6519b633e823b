import { useEffect } from 'react';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { useSignedInUserId } from '@/core/session/authStore';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { getTradingAvailability } from '@/features/trading/availability';
import { useTradingSettings } from '@/features/trading/queries';

type LastSeen = { userId: string | null };

/** The device's one record: its latest collector, if they saw the trading tab. */
const useLastSeen = create<LastSeen>()(
  persist((): LastSeen => ({ userId: null }), createPersistOptions('trading-tab-storage')),
);

/** Whether the bar has the trading tab. Until the settings are read it stays as it was: nothing moves under a finger. */
export function useIsTradingShown(): boolean {
  const userId = useSignedInUserId() ?? null;
  const { data: settings } = useTradingSettings();
  const lastSeenBy = useLastSeen((state) => state.userId);
  const isShown = settings ? getTradingAvailability(settings).showTab : userId !== null && lastSeenBy === userId;

  useEffect(() => {
    if (settings) useLastSeen.setState({ userId: isShown ? userId : null });
  }, [isShown, settings, userId]);
  return isShown;
}
