import type { NotificationPreferences } from '@/domain/schemas/notificationPreferences';

export type UserNotificationPreferences = NotificationPreferences & { userId: string };

/** What a push, or the app's own reminder, tells the app besides its texts. */
export type PushNotificationData = {
  /** The kind of event. Most kinds leave it to `target` what a tap opens. */
  type?: string;
  /** The kind of page that a tap opens; the fields below name the page. */
  target?: string;
  badgeName?: string;
  badgeCode?: string;
  /** An artist's or an album's public id. */
  id?: string;
  userId?: string;
  username?: string;
  conversationId?: string;
  photocardId?: string;
  binderId?: string;
  url?: string;
  entityType?: string;
  entityId?: string;
  requestId?: string;
};
