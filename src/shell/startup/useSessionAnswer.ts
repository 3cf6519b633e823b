import { useState } from 'react';

import { authClient } from '@/core/session/authClient';

type SessionState = ReturnType<typeof authClient.useSession>;
type SessionAnswer = Pick<SessionState, 'data' | 'error'>;

/**
 * The last settled answer to "who is signed in?", undefined until the first one.
 *
 * The session client drops its error and may say "pending" whenever it asks again (on focus, on retry). Taken at its
 * word, a blocking screen would flicker; so an answer stands until the next one is in.
 */
export function useSessionAnswer() {
  const { data, error, isPending, isRefetching, refetch } = authClient.useSession();
  const [answer, setAnswer] = useState<SessionAnswer>();
  const isSettled = !isPending && !isRefetching;

  if (isSettled && (!answer || answer.data !== data || answer.error !== error)) setAnswer({ data, error });
  return { answer, refetch };
}
