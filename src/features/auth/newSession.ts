import { authClient } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';

type SessionState = ReturnType<typeof authClient.useSession>;
type SessionAnswers = { listen(listener: (state: SessionState) => void): () => void };

/**
 * To be called as soon as a sign-in or sign-up has succeeded: the session client then reads the new session by itself.
 * Resolves when the app is signed in, which opens the signed-in pages. Fails when the session can't be read: the account
 * is fine then, but nobody is signed in on this device.
 */
export function waitForNewSession(): Promise<void> {
  const answers = authClient.$store.atoms.session as SessionAnswers;
  return new Promise((resolve, reject) => {
    const stopWaiting = useAuthStore.subscribe(({ isAuthenticated }) => {
      if (!isAuthenticated) return;
      stop();
      resolve();
    });
    const stopListening = answers.listen(({ data, error, isPending, isRefetching }) => {
      if (data || isPending || isRefetching) return;
      stop();
      reject(error ?? new Error('The new session is missing'));
    });
    const stop = () => {
      stopWaiting();
      stopListening();
    };
  });
}
