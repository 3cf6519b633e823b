import { useNavigation } from 'expo-router';
import { useCallback } from 'react';
import { getSignedInUserId, useSignedInUserId } from '@/core/session/authStore';

/**
 * Tells after an `await` whether its answer may still open, close or replace anything: the screen that asked is in front,
 * and the collector who asked is signed in. Keep the function from before the `await`.
 */
export function useStillHere(): () => boolean {
  const navigation = useNavigation();
  const userId = useSignedInUserId();
  return useCallback(() => navigation.isFocused() && getSignedInUserId() === userId, [navigation, userId]);
}
