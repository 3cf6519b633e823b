import { authClient } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';

import { createClientFallbackIdentity } from './fallbackIdentity';
import { rememberNewAccount } from './newAccountReturn';
import { getAuthCallbackRoutes } from './onboarding/destinations';

type EmailRegistrationResult =
  | { status: 'completed' }
  | { status: 'signup_failed'; error: unknown }
  /** The account exists, but this device isn't signed in to it. */
  | { status: 'post_signup_failed'; error: unknown };

interface EmailRegistration {
  email: string;
  password: string;
  /** The account's language: the app follows it from the first session on. */
  language: string;
}

async function signUp({ email, password, language }: EmailRegistration) {
  const { error } = await authClient.signUp.email({
    email: email.trim(),
    password,
    language,
    callbackURL: getAuthCallbackRoutes().newUserCallbackURL,
    ...createClientFallbackIdentity(),
  });
  if (error) throw error;
}

/** Puts the session of a new account into the store, which opens the signed-in pages. */
async function syncSignedUpSession() {
  const { data, error } = await authClient.getSession();
  if (!data) throw error ?? new Error('The new account has no session');
  useAuthStore.getState().setSession(data.session, data.user);
}

/** Creates an account and signs in to it; its username set-up opens by itself. Never fails. */
export async function submitEmailRegistration(registration: EmailRegistration): Promise<EmailRegistrationResult> {
  try {
    await signUp(registration);
  } catch (error) {
    return { status: 'signup_failed', error };
  }
  // Before the session is read: the signed-in pages may open at any moment from now on.
  rememberNewAccount();
  try {
    await syncSignedUpSession();
    return { status: 'completed' };
  } catch (error) {
    return { status: 'post_signup_failed', error };
  }
}
