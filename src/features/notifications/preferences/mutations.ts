import { useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { captureMobileException } from '@/core/errors/capture';
import { queryKeysV3 } from '@/core/query/keys';
import type { UserNotificationPreferences } from '@/domain/records/notifications';
import { PREFERENCES_PATH } from './queries';

const keyOf = ({ userId }: UserNotificationPreferences) => queryKeysV3.notifications.preferences(userId);

/** The cached record, and so the reminder, follows at once, and goes back when the save fails. */
export function useUpdateNotificationPreferences() {
  const queryClient = useQueryClient();

  return useMutation({
    mutationFn: async (draft: UserNotificationPreferences) =>
      (await apiClient.put<UserNotificationPreferences>(PREFERENCES_PATH, draft)).data,
    onMutate: async (draft) => {
      await queryClient.cancelQueries({ queryKey: keyOf(draft) });
      const before = queryClient.getQueryData<UserNotificationPreferences>(keyOf(draft));
      if (before) queryClient.setQueryData(keyOf(draft), { ...before, ...draft });
      return before;
    },
    onError: (_error, draft, before) => void queryClient.setQueryData(keyOf(draft), before),
    onSuccess: (saved) => void queryClient.setQueryData(keyOf(saved), saved),
    onSettled: (_saved, _error, draft) => {
      queryClient
        .invalidateQueries({ queryKey: keyOf(draft) })
        .catch((error: unknown) =>
          captureMobileException(error, { operation: 'use-notification-preferences.queryClient' }),
        );
    },
  });
}
