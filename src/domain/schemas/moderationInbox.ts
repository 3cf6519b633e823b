/*
 * Checks the filters and the order of the moderators' inbox; without input it sorts by createdAt,
 * newest first.
 */
import { z } from 'zod';
import {
  moderationInboxEntityTypes,
  moderationInboxItemTypes,
  moderationInboxSortFields,
  moderationInboxStatuses,
} from '@/domain/enums/moderation';
import { maxLength } from './fields';

/**
 * The dates are coerced before they are compared, so the check works on moments and not on texts.
 * Equal dates pass, and a range may be open at either end.
 */
export const filterAdminModerationInboxSchema = z
  .object({
    itemType: z.enum(moderationInboxItemTypes).optional(),
    entityType: z.enum(moderationInboxEntityTypes).optional(),
    status: z.enum(moderationInboxStatuses).optional(),
    dateFrom: z.coerce.date().optional(),
    dateTo: z.coerce.date().optional(),
    authorId: z.uuid().optional(),
    assigneeId: z.union([z.uuid(), z.literal('unassigned')]).optional(),
    q: z.string().check(maxLength(200)).optional(),
    sortBy: z.enum(moderationInboxSortFields).default('createdAt'),
    sortOrder: z.enum(['asc', 'desc']).default('desc'),
  })
  .refine(({ dateFrom, dateTo }) => !dateFrom || !dateTo || dateFrom <= dateTo, {
    path: ['dateFrom'],
    error: 'dateFrom must be before or equal to dateTo',
  });
