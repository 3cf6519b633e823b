import { useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { unreadActivityCountKey } from './queries';

/** Marks every activity as read. The badge in the top bar goes at once, without asking the service again. */
export function useMarkActivitiesRead() {
  const queryClient = useQueryClient();

  return useMutation({
    mutationFn: async () => {
      const { data } = await apiClient.post('/activities/mark-read');
      return data;
    },
    onSuccess: async () => {
      // A count that is on its way was taken before.
      await queryClient.cancelQueries({ queryKey: unreadActivityCountKey });
      queryClient.setQueryData(unreadActivityCountKey, 0);
    },
  });
}
