/*
 * Posts a report on a card and then marks the cached `photocard-reports` queries as stale.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { z } from 'zod';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { captureMobileException } from '@/core/errors/capture';
import type { createPhotocardReportSchema } from '@/domain/schemas/report';

export function useCreatePhotocardReport() {
  const queryClient = useQueryClient();
  const { post } = useRetryableClient();
  return useMutation({
    mutationFn: async (report: z.input<typeof createPhotocardReportSchema>) =>
      (await post('/users/photocard-reports', report)).data,
    // The invalidation isn't returned, so the mutation doesn't wait for it. If it fails, the error
    // is captured and the report still counts as sent.
    onSuccess: () => {
      queryClient
        .invalidateQueries({ queryKey: ['photocard-reports'] })
        .catch((error: unknown) => captureMobileException(error, { operation: 'use-photocard-report.queryClient' }));
    },
  });
}
