/*
 * Reads the notification preferences through a query whose cache key is built from the user's id.
 */
import { skipToken, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import type { UserNotificationPreferences } from '@/domain/records/notifications';

export const PREFERENCES_PATH = 'users/notification-preferences';

/**
 * Without a user id, skipToken keeps the query from running, so `data` stays undefined unless the
 * cache holds some.
 */
export function useNotificationPreferences({ userId }: { userId: string | undefined }) {
  return useQuery({
    queryKey: queryKeysV3.notifications.preferences(userId),
    queryFn: userId
      ? async ({ signal }) => (await apiClient.get<UserNotificationPreferences>(PREFERENCES_PATH, { signal })).data
      : skipToken,
  });
}
