import { z } from 'zod';
import { maxLength, trimmedNonEmptyString } from './fields';

/** Registers a device for push notifications. */
export const registerDeviceSchema = z.object({
  token: trimmedNonEmptyString('Token is required').check(maxLength(512)),
  platform: z.enum(['ios', 'android', 'web']),
});
