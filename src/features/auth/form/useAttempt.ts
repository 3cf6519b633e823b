import { useState } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import type { AuthMethod } from '../funnel';

/** Tries to let somebody in. Gives the key of the text that says why it failed, or null when it didn't. */
type Attempt = () => Promise<string | null>;

/** The attempts of one screen: one at a time, whatever the method, with one place for what went wrong. */
export function useAttempt(earlierErrorKey: string | null = null) {
  const [running, setRunning] = useState<AuthMethod | null>(null);
  const [errorKey, setErrorKey] = useState(earlierErrorKey);

  const run = async (method: AuthMethod, attempt: Attempt) => {
    if (running) return;
    setErrorKey(null);
    setRunning(method);
    try {
      setErrorKey(await attempt());
    } finally {
      // Once signed in, the form stays busy: in a moment the signed-in pages take its place.
      if (!useAuthStore.getState().isAuthenticated) setRunning(null);
    }
  };

  return { running, errorKey, run };
}
