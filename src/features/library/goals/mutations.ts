/*
 * Saves and deletes goals on the service and then brings the cached ones in line. Both mutations
 * return or await their invalidation, so a caller that awaits `mutateAsync` goes on after the
 * lists in use were read again.
 */
import { mutationOptions, type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import type { z } from 'zod';
import { apiClient } from '@/core/api/client';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import type { CollectionGoal } from '@/domain/records/goals';
import type { updateCollectionGoalSchema } from '@/domain/schemas/collectionGoal';
import { fetchGoal, goalKeys, goalPath, useGoalOwnerId } from './queries';

/** Without an id, a new goal. */
type GoalSave = { id?: string; input: z.output<typeof updateCollectionGoalSchema>; isRenamed: boolean };

/** Has succeeded once the goals on screen were read again. */
export function useSaveGoal() {
  const queryClient = useQueryClient();
  const userId = useGoalOwnerId();
  const { post } = useRetryableClient();
  return useMutation({
    mutationFn: async ({ id, input, isRenamed }: GoalSave) => {
      if (!id) return (await post<CollectionGoal>('/collection-goals', input)).data;
      // A name has to be sent. One that isn't changed here may have been changed on another device.
      const name = (!isRenamed && (await fetchGoal(id))?.name) || input.name;
      // An untouched name gives way to the one just read; the form's own is sent when it was
      // changed, or when that read finds no goal. If the read throws, nothing is saved.
      return (await apiClient.put<CollectionGoal>(goalPath(id), { ...input, name })).data;
    },
    // Without `exact` this takes in every key that begins with the list's.
    onSuccess: () => queryClient.invalidateQueries({ queryKey: goalKeys.list(userId) }),
  });
}

const deleteGoalMutationOptions = (queryClient: QueryClient, userId: string) =>
  mutationOptions({
    mutationFn: (goalId: string) => apiClient.delete(goalPath(goalId)),
    onSuccess: async (_answer, goalId) => {
      const goal = { queryKey: goalKeys.detail(userId, goalId), exact: true };
      // Stopped before the removal, so that no read goes on for a goal that is gone.
      await queryClient.cancelQueries(goal);
      queryClient.removeQueries(goal);
      // With `exact`, so that the list alone is read again and not what is cached under longer
      // keys.
      await queryClient.invalidateQueries({ queryKey: goalKeys.list(userId), exact: true });
    },
  });

export const useDeleteGoal = () => useMutation(deleteGoalMutationOptions(useQueryClient(), useGoalOwnerId()));
