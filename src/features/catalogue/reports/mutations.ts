import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { z } from 'zod';
import { apiClient } from '@/core/api/client';
import { captureMobileException } from '@/core/errors/capture';
import type { createEntityReportSchema } from '@/domain/schemas/report';

const createEntityReport = async (report: z.input<typeof createEntityReportSchema>) =>
  (await apiClient.post('/users/entity-reports', report)).data;

export function useCreateEntityReport() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: createEntityReport,
    onSuccess: () => {
      queryClient
        .invalidateQueries({ queryKey: ['entity-reports'] })
        .catch((error: unknown) =>
          captureMobileException(error, { operation: 'use-create-entity-report.queryClient' }),
        );
    },
  });
}
