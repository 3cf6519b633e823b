import { authClient } from '@/core/session/authClient';
import { trackAuthFailure, trackAuthMethodSelected, trackAuthSuccess } from '../funnel';
import { waitForNewSession } from '../newSession';
import { getAuthCallbackRoutes } from '../onboarding/destinations';
import { rememberNewAccount } from '../onboarding/newAccountReturn';
import { clearPendingSocialAuthAttempt } from '../providers/pendingSocialAttempt';
import type { createClientFallbackIdentity } from './fallbackIdentity';
import { getRegistrationErrorKey } from './registrationErrors';

const funnel = { entryPoint: 'new_account', provider: 'email' } as const;

interface EmailRegistration {
  email: string;
  password: string;
  /** The account's language: the app follows it from the first session on. */
  language: string;
  /** The same for every try with an address, so that the service recognises one whose answer was lost. */
  identity: ReturnType<typeof createClientFallbackIdentity>;
}

async function signUp({ email, password, language, identity }: EmailRegistration) {
  const { error } = await authClient.signUp.email({
    email: email.trim(),
    password,
    language,
    callbackURL: getAuthCallbackRoutes().newUserCallbackURL,
    ...identity,
  });
  if (error) throw error;
}

/**
 * Creates an account and signs in to it; its username set-up opens by itself. Gives the key of the text for a failure,
 * or null.
 */
export async function submitEmailRegistration(registration: EmailRegistration): Promise<string | null> {
  clearPendingSocialAuthAttempt();
  trackAuthMethodSelected(funnel);
  try {
    await signUp(registration);
  } catch (error) {
    trackAuthFailure(funnel, error);
    return getRegistrationErrorKey(error);
  }
  trackAuthSuccess(funnel);
  // Before the session is read: the signed-in pages may open at any moment from now on.
  rememberNewAccount();
  try {
    await waitForNewSession();
    return null;
  } catch {
    // The account is there; signing in is what remains to be done.
    return 'auth.register.errors.duplicateEmail';
  }
}
