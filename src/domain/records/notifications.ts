import type { NotificationPreferences } from '@/domain/schemas/notificationPreferences';

export type UserNotificationPreferences = NotificationPreferences & { userId: string };
