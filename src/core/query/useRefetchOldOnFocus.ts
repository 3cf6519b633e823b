import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';

/**
 * For a tab, which stays built and so never opens again: whenever it comes to the front, those of its records that have
 * grown old are read again. `queryKeys` must be the same object at every draw.
 */
export function useRefetchOldOnFocus(queryKeys: readonly QueryKey[]): void {
  const queryClient = useQueryClient();
  useFocusEffect(
    useCallback(() => {
      for (const queryKey of queryKeys) {
        void queryClient.refetchQueries({ queryKey, type: 'active', stale: true }, { cancelRefetch: false });
      }
    }, [queryClient, queryKeys]),
  );
}
