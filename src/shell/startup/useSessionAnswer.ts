import { useState } from 'react';
import { authClient } from '@/core/session/authClient';

type SessionState = ReturnType<typeof authClient.useSession>;
export type SessionAnswer = Pick<SessionState, 'data' | 'error'>;

/** Sessions are small and hold dates, which compare well as text. */
const isSame = (a: SessionAnswer, b: SessionAnswer) =>
  a.error === b.error && (a.data === b.data || JSON.stringify(a.data) === JSON.stringify(b.data));

/**
 * The last settled answer to "who is signed in?", undefined until the first one.
 *
 * The session client drops its error and may say "pending" whenever it asks again (on focus, on retry). Taken at its
 * word, a blocking screen would flicker; so an answer stands until one that says something else is in.
 */
export function useSessionAnswer() {
  const { data, error, isPending, isRefetching, refetch } = authClient.useSession();
  const [answer, setAnswer] = useState<SessionAnswer>();
  const latest = { data, error };

  if (!isPending && !isRefetching && !(answer && isSame(answer, latest))) setAnswer(latest);
  return { answer, refetch };
}
