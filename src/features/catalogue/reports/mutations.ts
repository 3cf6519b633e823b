/*
 * Posts a new entity report and, once the request succeeds, marks the cached `entity-reports`
 * queries stale.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { z } from 'zod';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { captureMobileException } from '@/core/errors/capture';
import type { createEntityReportSchema } from '@/domain/schemas/report';

export function useCreateEntityReport() {
  const queryClient = useQueryClient();
  const { post } = useRetryableClient();
  return useMutation({
    mutationFn: async (report: z.input<typeof createEntityReportSchema>) =>
      (await post('/users/entity-reports', report)).data,
    onSuccess: () => {
      // Not returned, so the mutation succeeds without waiting for the refetch, and a failed
      // refresh is captured rather than failing the report.
      queryClient
        .invalidateQueries({ queryKey: ['entity-reports'] })
        .catch((error: unknown) =>
          captureMobileException(error, { operation: 'use-create-entity-report.queryClient' }),
        );
    },
  });
}
