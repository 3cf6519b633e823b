import { useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { captureMobileException } from '@/core/errors/capture';
import type { CreateUserReportInput } from './userReport';

const createUserReport = async (report: CreateUserReportInput) => (await apiClient.post('/users/reports', report)).data;

export function useCreateUserReport() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: createUserReport,
    onSuccess: () => {
      queryClient
        .invalidateQueries({ queryKey: ['user-reports'] })
        .catch((error: unknown) => captureMobileException(error, { operation: 'use-create-user-report.queryClient' }));
    },
  });
}
