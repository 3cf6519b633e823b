/*
 * Turns a shown card into a counted view in the rating record, and reports the moment when the
 * views first make the user eligible.
 */
import { useEffect, useRef } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useAppRatingStore } from './appRatingStore';
import { trackAppRatingEligible } from './trackAppRatingEvent';

type PhotocardView = { photocardId: string | undefined; enabled: boolean };

/** Counts the card that a viewer shows towards the rating prompt: once, until the viewer has shown another. */
export function useTrackPhotocardView({ photocardId, enabled }: PhotocardView): void {
  const userId = useSignedInUserId();
  const { isForeground } = useNetworkStatus();
  const lastCounted = useRef<string>(undefined);

  useEffect(() => {
    // The user is part of the key, so the same card counts again after a change of account, but
    // not after a return from the background.
    const view = `${userId}:${photocardId}`;
    if (!enabled || !photocardId || !userId || !isForeground || view === lastCounted.current) return;
    lastCounted.current = view;

    const getRecord = useAppRatingStore.getState;
    getRecord().ensureUser(userId);
    // getState gives a snapshot, so the record is fetched again after the update; comparing both
    // sends the event on the crossing alone.
    const wasEligible = getRecord().eligible;
    getRecord().recordPhotocardView();
    if (!wasEligible && getRecord().eligible) trackAppRatingEligible();
  }, [enabled, isForeground, photocardId, userId]);
}
