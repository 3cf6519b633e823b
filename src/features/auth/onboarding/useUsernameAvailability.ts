import { useQuery } from '@tanstack/react-query';
import { authClient } from '@/core/session/authClient';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';
import { isOnboardingUsernameValid } from './usernameRules';

const TYPING_PAUSE_MS = 500;

async function fetchUsernameAvailability(username: string): Promise<boolean> {
  const { data, error } = await authClient.isUsernameAvailable({ username });
  if (!data) throw error ?? new Error('The service did not answer');
  return data.available;
}

/**
 * Asks the service for a new username once typing pauses. Whatever is typed next makes an answer that is still on its
 * way meaningless; it is never shown.
 */
export function useUsernameAvailability(candidate: string, current: string) {
  const debouncedCandidate = useDebouncedValue(candidate, TYPING_PAUSE_MS);
  const isWorthAsking =
    candidate === debouncedCandidate && candidate !== current && isOnboardingUsernameValid(candidate);

  const query = useQuery({
    queryKey: ['username-availability', candidate],
    queryFn: () => fetchUsernameAvailability(candidate),
    enabled: isWorthAsking,
    // Somebody else may take the name at any time, and a collector who waits wants to know what is wrong.
    staleTime: 0,
    gcTime: 0,
    retry: false,
  });

  const { data, isFetching, isError, isPaused } = query;

  return {
    /** Undefined while nobody knows. */
    isAvailable: isWorthAsking && !isFetching && !isError ? data : undefined,
    isChecking: isFetching,
    /** Tells why nobody can know, and asks again. */
    failure: isPaused || (isError && !isFetching) ? query : undefined,
  };
}
