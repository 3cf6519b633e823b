import { useMemo } from 'react';
import { getSignedInUserId, useSignedInUserId } from '@/core/session/authStore';
import { playNotificationHaptic } from '@/platform/haptics';
import { dismissToasts, showToast } from '@/platform/toast';

interface ToastOptions {
  title: string;
  message?: string;
  preset?: 'done' | 'error' | 'none';
  /** Seconds. */
  duration?: number;
  haptic?: 'success' | 'warning' | 'error' | 'none';
  /** A toast replaces the earlier one on its topic, where a pile of them would cover the controls. */
  topic?: string;
}

function createActions(userId: string | undefined) {
  const toast = ({ title, message, preset = 'done', duration = 2, haptic, topic }: ToastOptions) => {
    // A late answer to somebody who has signed out since is none of the next collector's business.
    if (userId !== undefined && getSignedInUserId() !== userId) return;
    if (haptic === 'success' || haptic === 'warning' || haptic === 'error') playNotificationHaptic(haptic);
    showToast({ title, message, preset, duration, topic });
  };
  return {
    /** Tells the outcome of an action in passing. */
    toast,
    /** For what should not be missed; it looks the same. */
    alert: toast,
    dismissAll: dismissToasts,
  };
}

/**
 * How screens report what became of an action, as long as the collector who asked for it is signed in. The operations stay
 * the same objects for as long.
 */
export function useToast() {
  const userId = useSignedInUserId();
  return useMemo(() => createActions(userId), [userId]);
}
