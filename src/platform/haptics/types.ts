export type NotificationHaptic = 'success' | 'warning' | 'error';

export type ImpactHaptic = 'light' | 'medium' | 'heavy';
