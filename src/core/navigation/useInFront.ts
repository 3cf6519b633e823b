import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { onForeground } from '@/core/network/onForeground';

/** Calls back whenever the screen comes to the front, and when the app does with it. The callback must be a stable one. */
export function useInFront(callback: () => void): void {
  useFocusEffect(
    useCallback(() => {
      callback();
      return onForeground(callback);
    }, [callback]),
  );
}
