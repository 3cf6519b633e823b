export type NotificationHaptic = 'success' | 'warning' | 'error';
