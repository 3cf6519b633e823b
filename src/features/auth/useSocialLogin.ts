/*
 * Runs a Google or Apple sign-in for a screen and tells it which provider is loading. The screen
 * learns of the start and of failures through its callbacks, while success is not reported to it.
 */
import { useState } from 'react';

import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { authClient } from '@/core/session/authClient';

import { type AuthEntryPoint, trackAuthFailure, trackAuthMethodSelected, type SocialProvider } from './funnel';
import { getAuthCallbackRoutes } from './onboarding/destinations';
import { clearPendingSocialAuthAttempt, rememberPendingSocialAuthAttempt } from './pendingSocialAttempt';

interface SocialLoginOptions {
  entryPoint: AuthEntryPoint;
  /** Names the action in error reports. */
  operation: string;
  onStart: () => void;
  onFailure: (error: unknown) => void;
}

/**
 * Signs in with Google or Apple. Its success ends outside the screen: the session arrives, and the signed-in pages
 * take the screen's place.
 */
export function useSocialLogin({ entryPoint, operation, onStart, onFailure }: SocialLoginOptions) {
  const [loadingProvider, setLoadingProvider] = useState<SocialProvider | null>(null);

  const signIn = async (provider: SocialProvider) => {
    onStart();
    setLoadingProvider(provider);
    const attempt = { entryPoint, provider };
    trackAuthMethodSelected(attempt);
    // Stored before the request, because the sign-in may finish outside this screen.
    rememberPendingSocialAuthAttempt(attempt);
    try {
      const { error } = await authClient.signIn.social({ provider, ...getAuthCallbackRoutes() });
      // The client returns its errors as values; throwing sends them down the same path as a
      // rejected call.
      if (error) throw error;
    } catch (error) {
      clearPendingSocialAuthAttempt();
      trackAuthFailure(attempt, error);
      onFailure(error);
    } finally {
      // Runs after success as well, so loading ends with the request, not with the arrival of the
      // session.
      setLoadingProvider(null);
    }
  };

  return { loadingProvider, startSocialLogin: handleAsyncAction(signIn, operation) };
}
