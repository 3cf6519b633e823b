import { mutationOptions, type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import type { z } from 'zod';
import { apiClient } from '@/core/api/client';
import type { CollectionGoal } from '@/domain/records/goals';
import type { updateCollectionGoalSchema } from '@/domain/schemas/collectionGoal';
import { goalKeys, goalPath, useGoalOwnerId } from './queries';

/** Without an id, a new goal. */
type GoalSave = { id?: string; input: z.output<typeof updateCollectionGoalSchema> };

/** Has succeeded once the goals on screen were read again. */
export function useSaveGoal() {
  const queryClient = useQueryClient();
  const userId = useGoalOwnerId();
  return useMutation({
    mutationFn: async ({ id, input }: GoalSave) => {
      const { data } = await (id
        ? apiClient.put<CollectionGoal>(goalPath(id), input)
        : apiClient.post<CollectionGoal>('/collection-goals', input));
      return data;
    },
    onSuccess: () => queryClient.invalidateQueries({ queryKey: goalKeys.list(userId) }),
  });
}

const deleteGoalMutationOptions = (queryClient: QueryClient, userId: string) =>
  mutationOptions({
    mutationFn: (goalId: string) => apiClient.delete(goalPath(goalId)),
    onSuccess: async (_answer, goalId) => {
      const goal = { queryKey: goalKeys.detail(userId, goalId), exact: true };
      await queryClient.cancelQueries(goal);
      queryClient.removeQueries(goal);
      await queryClient.invalidateQueries({ queryKey: goalKeys.list(userId), exact: true });
    },
  });

export const useDeleteGoal = () => useMutation(deleteGoalMutationOptions(useQueryClient(), useGoalOwnerId()));
