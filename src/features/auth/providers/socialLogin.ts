import { authClient } from '@/core/session/authClient';
import { type AuthEntryPoint, type SocialProvider, trackAuthFailure, trackAuthMethodSelected } from '../funnel';
import { getAuthCallbackRoutes } from '../onboarding/destinations';
import { forgetNewAccount } from '../onboarding/newAccountReturn';
import { clearPendingSocialAuthAttempt, rememberPendingSocialAuthAttempt } from './pendingSocialAttempt';

/**
 * Signs in with Google or Apple. Its success ends outside the screen: the session arrives, and the signed-in pages take
 * the screen's place. Gives the key of the text for a failure, or null.
 */
export async function signInWithProvider(
  attempt: { entryPoint: AuthEntryPoint; provider: SocialProvider },
  getErrorKey: (error: unknown) => string,
): Promise<string | null> {
  forgetNewAccount();
  trackAuthMethodSelected(attempt);
  rememberPendingSocialAuthAttempt(attempt);
  try {
    const { error } = await authClient.signIn.social({ provider: attempt.provider, ...getAuthCallbackRoutes() });
    if (error) throw error;
    return null;
  } catch (error) {
    clearPendingSocialAuthAttempt();
    trackAuthFailure(attempt, error);
    return getErrorKey(error);
  }
}
