import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { z } from 'zod';
import { apiClient } from '@/core/api/client';
import { captureMobileException } from '@/core/errors/capture';
import type { createPhotocardReportSchema } from '@/domain/schemas/report';

export function useCreatePhotocardReport() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: async (report: z.input<typeof createPhotocardReportSchema>) =>
      (await apiClient.post('/users/photocard-reports', report)).data,
    onSuccess: () => {
      queryClient
        .invalidateQueries({ queryKey: ['photocard-reports'] })
        .catch((error: unknown) => captureMobileException(error, { operation: 'use-photocard-report.queryClient' }));
    },
  });
}
