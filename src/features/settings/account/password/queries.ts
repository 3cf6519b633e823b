import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import type { CredentialCheck } from '@/domain/records/account';

const checkPasswordAvailability = async (signal: AbortSignal) =>
  (await apiClient.get<CredentialCheck>('/auth/has-credential', { signal })).data;

/** Whether the account has a password, asked whenever a screen opens. A failed check claims neither. */
export function useCanChangePassword() {
  const query = useQuery({
    queryKey: ['has-credential'],
    queryFn: ({ signal }) => checkPasswordAvailability(signal),
    refetchOnMount: 'always',
    // Somebody is waiting in front of locked fields: better a failure with Retry than a long wait.
    retry: false,
  });
  const canChangePassword = query.data?.hasCredential === true;

  return {
    canChangePassword,
    isUnavailable: query.data !== undefined && !canChangePassword,
    isLoading: query.isLoading,
    query,
  };
}
