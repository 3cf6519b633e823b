/*
 * Describes a user's notification settings; an empty object parses to everything switched on, sent
 * immediately, with a digest delay of 60.
 */
import { z } from 'zod';
import { createToPatch } from './updateForm';

export const notificationPreferencesSchema = z.object({
  notificationsEnabled: z.boolean().default(true),
  dailyChallengeReminder: z.boolean().default(true),
  newPhotocard: z.boolean().default(true),
  newAlbum: z.boolean().default(true),
  newPromotion: z.boolean().default(true),
  socialActivity: z.boolean().default(true),
  trading: z.boolean().default(true),
  frequency: z.enum(['immediate', 'digest']).default('immediate'),
  digestDelayMinutes: z.int().min(0).default(60),
});
/**
 * This is the parsed form, so the defaults make every field present.
 */
export type NotificationPreferences = z.infer<typeof notificationPreferencesSchema>;

export const updateNotificationPreferencesSchema = createToPatch(notificationPreferencesSchema);
