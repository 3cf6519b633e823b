import { useCallback } from 'react';
import { goBackOr } from '@/core/navigation/goBack';
import { routes } from '@/core/navigation/routes';
import { useAuthStore } from '@/core/session/authStore';

/** Leaves the screen: one step back, or, with nothing behind, to the first page that this visitor can see. */
export function useGoBack(): () => void {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  return useCallback(() => goBackOr(isAuthenticated ? routes.home() : routes.authEntry()), [isAuthenticated]);
}
