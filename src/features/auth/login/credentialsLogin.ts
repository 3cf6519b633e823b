/*
 * Signs in with a password and reports each step to analytics. Traces of other ways in are cleared
 * first; then comes the request, and after it the wait for the session.
 */
import { authClient } from '@/core/session/authClient';
import { trackAuthFailure, trackAuthMethodSelected, trackAuthSuccess } from '../funnel';
import { rememberLastLoginMethod } from '../lastLoginMethod';
import { waitForNewSession } from '../newSession';
import { forgetNewAccount } from '../onboarding/newAccountReturn';
import { clearPendingSocialAuthAttempt } from '../providers/pendingSocialAttempt';
import { resolveLoginCredentials } from './credentials';
import { getLoginErrorKey } from './loginErrors';

const funnel = { entryPoint: 'existing_member', provider: 'email' } as const;

/**
 * The client can answer with an error instead of throwing it. Throwing it here gives the caller
 * one path for both.
 */
async function signIn(identifier: string, password: string) {
  const credentials = resolveLoginCredentials(identifier);
  const { error } =
    credentials.type === 'email'
      ? await authClient.signIn.email({ email: credentials.email, password, rememberMe: true })
      : await authClient.signIn.username({ username: credentials.username, password, rememberMe: true });
  if (error) throw error;
}

/** Signs in by e-mail address or username, for long. Gives the key of the text for a failure, or null. */
export async function signInWithCredentials(identifier: string, password: string): Promise<string | null> {
  clearPendingSocialAuthAttempt();
  forgetNewAccount();
  trackAuthMethodSelected(funnel);
  try {
    await signIn(identifier, password);
  } catch (error) {
    trackAuthFailure(funnel, error);
    return getLoginErrorKey(error);
  }
  // Reached only once the service has accepted the password, so a failed try doesn't change the
  // remembered method.
  rememberLastLoginMethod('email');
  trackAuthSuccess(funnel);
  // A failure during this wait also becomes a text key.
  return waitForNewSession().then(() => null, getLoginErrorKey);
}
