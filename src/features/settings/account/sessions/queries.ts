import { queryOptions } from '@tanstack/react-query';
import { authClient } from '@/core/session/authClient';

async function loadSessionData() {
  const { data, error } = await authClient.listSessions();
  if (error) throw error;
  return data ?? [];
}

/** Where the user is signed in. The entries hold tokens, so they are forgotten with the screen. */
export const sessionsQueryOptions = queryOptions({ queryKey: ['sessions'], queryFn: loadSessionData, gcTime: 0 });
