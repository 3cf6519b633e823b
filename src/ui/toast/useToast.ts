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

function playHaptic(haptic: ToastOptions['haptic']) {
  if (haptic === 'success' || haptic === 'warning' || haptic === 'error') playNotificationHaptic(haptic);
}

const actions = {
  /** Tells the outcome of an action in passing. */
  toast({ title, message, preset = 'done', duration = 2, haptic, topic }: ToastOptions) {
    playHaptic(haptic);
    showToast({ title, message, preset, duration, topic });
  },
  /** A toast that can be kept from closing by a tap. */
  alert({ title, message, preset = 'done', duration = 2, haptic, shouldDismissByTap = true }: ToastOptions) {
    playHaptic(haptic);
    showToast({ title, message, preset, duration, dismissByTap: shouldDismissByTap });
  },
  dismissAll: dismissToasts,
};

/** How screens report what became of an action. The operations are the same objects for the whole life of the app. */
export const useToast = () => actions;
