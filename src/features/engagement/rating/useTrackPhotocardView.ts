import { useEffect, useRef } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useAuthStore } from '@/core/session/authStore';
import { useAppRatingStore } from './appRatingStore';
import { trackAppRatingEvent } from './trackAppRatingEvent';

type PhotocardView = { photocardId: string | undefined; enabled: boolean };

/** Counts the card that a viewer shows towards the rating prompt: once, until the viewer has shown another. */
export function useTrackPhotocardView({ photocardId, enabled }: PhotocardView): void {
  const userId = useAuthStore((state) => state.user?.id);
  const { isForeground } = useNetworkStatus();
  const lastCounted = useRef<string>(undefined);

  useEffect(() => {
    const view = `${userId}:${photocardId}`;
    if (!enabled || !photocardId || !userId || !isForeground || view === lastCounted.current) return;
    lastCounted.current = view;

    const getRecord = useAppRatingStore.getState;
    getRecord().ensureUser(userId);
    const wasEligible = getRecord().eligible;
    getRecord().recordPhotocardView();
    if (!wasEligible && getRecord().eligible) trackAppRatingEvent('app_rating_eligible', { source: 'photocard_views' });
  }, [enabled, isForeground, photocardId, userId]);
}
