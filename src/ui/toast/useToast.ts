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
  /** For a toast only: it replaces the earlier one on its topic, where a pile of them would cover the controls. */
  topic?: string;
  /** For an alert only. */
  shouldDismissByTap?: boolean;
}

function createActions(userId: string | undefined) {
  const show = (haptic: ToastOptions['haptic'], toast: Parameters<typeof showToast>[0]) => {
    // A late answer to somebody who has signed out since is none of the next collector's business.
    if (userId !== undefined && getSignedInUserId() !== userId) return;
    if (haptic === 'success' || haptic === 'warning' || haptic === 'error') playNotificationHaptic(haptic);
    showToast(toast);
  };
  return {
    /** Tells the outcome of an action in passing. */
    toast({ title, message, preset = 'done', duration = 2, haptic, topic }: ToastOptions) {
      show(haptic, { title, message, preset, duration, topic });
    },
    /** A toast that can be kept from closing by a tap. */
    alert({ title, message, preset = 'done', duration = 2, haptic, shouldDismissByTap = true }: ToastOptions) {
      show(haptic, { title, message, preset, duration, dismissByTap: shouldDismissByTap });
    },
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
