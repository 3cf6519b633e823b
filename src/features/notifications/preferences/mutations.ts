/*
 * Sends changed notification preferences with a PUT and works on the same cache entry that
 * useNotificationPreferences reads. On success the server's full record replaces the merged guess,
 * and the entry is invalidated after success and failure alike.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import type { UserNotificationPreferences } from '@/domain/records/notifications';
import { PREFERENCES_PATH } from './queries';

export type PreferenceChanges = Partial<Omit<UserNotificationPreferences, 'userId'>>;

/** The cached record, and so the reminder, follows at once, and goes back when the save fails. */
export function useUpdateNotificationPreferences(userId: string | undefined) {
  const queryClient = useQueryClient();
  const queryKey = queryKeysV3.notifications.preferences(userId);

  return useMutation({
    mutationFn: async (changes: PreferenceChanges) =>
      (await apiClient.put<UserNotificationPreferences>(PREFERENCES_PATH, changes)).data,
    onMutate: async (changes) => {
      // A fetch still under way could otherwise finish after the early write and put the old
      // values back.
      await queryClient.cancelQueries({ queryKey });
      const before = queryClient.getQueryData<UserNotificationPreferences>(queryKey);
      // With nothing cached, the changes alone would pass for a whole record, so the cache stays
      // untouched.
      if (before) queryClient.setQueryData(queryKey, { ...before, ...changes });
      return before;
    },
    // `before` is what onMutate returned; setQueryData ignores undefined.
    onError: (_error, _changes, before) => void queryClient.setQueryData(queryKey, before),
    onSuccess: (saved) => void queryClient.setQueryData(queryKey, saved),
    onSettled: () => void queryClient.invalidateQueries({ queryKey }),
  });
}
