import type { UseQueryResult } from '@tanstack/react-query';
import { useCallback } from 'react';
import { useInFront } from '@/core/navigation/useInFront';

/**
 * Reads an enabled query again whenever its screen comes to the front, however new its answer is. A read that is under way
 * is left to finish.
 */
export function useRefetchOnFocus({ refetch, isEnabled }: Pick<UseQueryResult, 'refetch' | 'isEnabled'>): void {
  useInFront(
    useCallback(() => {
      if (isEnabled) void refetch({ cancelRefetch: false });
    }, [isEnabled, refetch]),
  );
}
