/*
 * Sends a user report and, once it is accepted, invalidates the queries under 'user-reports'.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { captureMobileException } from '@/core/errors/capture';
import type { CreateUserReportInput } from './userReport';

export function useCreateUserReport() {
  const queryClient = useQueryClient();
  const { post } = useRetryableClient();
  return useMutation({
    mutationFn: async (report: CreateUserReportInput) => (await post('/users/reports', report)).data,
    // The promise isn't returned, so the mutation doesn't wait for the refetch, and a failure
    // there is captured without failing the report.
    onSuccess: () => {
      queryClient
        .invalidateQueries({ queryKey: ['user-reports'] })
        .catch((error: unknown) => captureMobileException(error, { operation: 'use-create-user-report.queryClient' }));
    },
  });
}
