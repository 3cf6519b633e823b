/*
 * Reduces the platform's permission answer to the three states that the app tells apart.
 */
import type { NoticePermission } from '@/platform/notifications/types';

export type NotificationPermissionState = 'allowed' | 'undetermined' | 'blocked';

export const allowsNotifications = ({ status }: NoticePermission) => status === 'granted';

/**
 * Any status other than "granted" and "undetermined" counts as blocked.
 */
export function getNotificationPermissionState(permission: NoticePermission): NotificationPermissionState {
  if (allowsNotifications(permission)) return 'allowed';
  return permission.status === 'undetermined' ? 'undetermined' : 'blocked';
}
