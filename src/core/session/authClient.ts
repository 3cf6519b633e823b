import { expoClient } from '@better-auth/expo/client';
import { inferAdditionalFields, oneTimeTokenClient, usernameClient } from 'better-auth/client/plugins';
import { createAuthClient } from 'better-auth/react';
import { API_URL, BASE_PATH } from '@/core/config';
import { captureExpectedMobileDiagnostic } from '@/core/errors/startup';
import { secureStore } from '@/platform/secure-store';
import { windows } from '@/platform/windows';
import { getSignedInUserId, useAuthStore } from './authStore';
import { endChange, identifyChange } from './changeIds';
import { checkSessionAnswer } from './checkSessionAnswer';
import { createResilientAuthStorage } from './resilientStorage';
import { bindToSession } from './sessionRequests';

const storage = createResilientAuthStorage(secureStore, (operation, error) =>
  captureExpectedMobileDiagnostic('secure_store_unavailable', {
    operation,
    errorType: error instanceof Error ? error.name : typeof error,
  }),
);

/**
 * The one client of the session service, and the owner of the session. `useSession` follows every sign-in and sign-out by
 * itself. An operation's failure stands in its answer's `error`; `signOut` and lost connections may also throw.
 */
export const authClient = createAuthClient({
  baseURL: API_URL && new URL(API_URL).origin,
  basePath: BASE_PATH,
  fetchOptions: {
    async onRequest(context) {
      const bound = bindToSession(context);
      await identifyChange(bound);
      return bound;
    },
    onSuccess(context) {
      endChange(context);
      checkSessionAnswer(context);
    },
    // A wrong password is refused with 401 too, but under a code of its own.
    onError: ({ error }) => {
      if (error.code === 'UNAUTHORIZED') void rereadSession();
    },
  },
  plugins: [
    expoClient({ scheme: 'vellumtrove', storagePrefix: 'vellumtrove', storage }),
    usernameClient(),
    oneTimeTokenClient(),
    inferAdditionalFields({
      user: {
        language: { type: 'string', required: true, defaultValue: 'en' },
        imageKey: { type: 'string', required: false, returned: false },
        role: { type: 'string', required: false, input: false },
      },
    }),
  ],
});

let rereading: Promise<void> | undefined;

/**
 * For when the service refuses a request because nobody is signed in: the session may have been ended on another device.
 * Reads it again, and if so the guest screens take over. Refusals that come together cause one reading. Never fails;
 * gives whether the session has ended.
 */
export async function rereadSession(): Promise<boolean> {
  const { session } = authClient.$store.atoms;
  if (useAuthStore.getState().isAuthenticated) {
    rereading ??= session?.get().refetch() as Promise<void>;
    await rereading;
    rereading = undefined;
  }
  const { data, error } = session?.get() ?? {};
  return !data && !error;
}

// The windows of a browser share one cookie, but the client tells the others of sign-outs only.
windows.onStoredElsewhere(async (key) => {
  const { name, storage } = useAuthStore.persist.getOptions();
  if (key !== name) return;
  const stored = await storage?.getItem(name);
  if (stored?.state.user?.id !== getSignedInUserId()) authClient.$store.notify('$sessionSignal');
});
