import type { UseQueryResult } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';

/** Reads an enabled query again whenever its screen comes to the front. A read that is under way is left to finish. */
export function useRefetchOnFocus({ refetch, isEnabled }: Pick<UseQueryResult, 'refetch' | 'isEnabled'>): void {
  useFocusEffect(
    useCallback(() => {
      if (isEnabled) void refetch({ cancelRefetch: false });
    }, [isEnabled, refetch]),
  );
}
