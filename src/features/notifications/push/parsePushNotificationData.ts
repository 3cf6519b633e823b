import type { PushNotificationData } from '@/domain/records/notifications';

const FIELDS: (keyof PushNotificationData)[] = [
  'type',
  'target',
  'badgeName',
  'badgeCode',
  'id',
  'userId',
  'username',
  'conversationId',
  'photocardId',
  'binderId',
  'url',
  'entityType',
  'entityId',
  'requestId',
];

/** One known field that is no text voids all of the data. Unknown fields do no harm. */
export function parsePushNotificationData(data: unknown): PushNotificationData {
  if (typeof data !== 'object' || data === null || Array.isArray(data)) return {};
  const fields: Partial<Record<string, unknown>> = data;
  return FIELDS.every((field) => fields[field] === undefined || typeof fields[field] === 'string') ? data : {};
}
