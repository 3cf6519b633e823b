import { useQueryClient } from '@tanstack/react-query';
import { type ReactNode, useEffect, useEffectEvent, useReducer, useState } from 'react';
import { isLikelyNetworkError } from '@/core/errors/connectivity';
import { captureStartupException, captureStartupMessage } from '@/core/errors/startup';
import { useAuthStore } from '@/core/session/authStore';
import { AuthStartupReadyContext } from '@/core/startup/ready';
import { startServiceWorker } from '@/platform/service-worker';
import { releaseSplash } from '@/platform/splash';
import { Concealed } from './Concealed';
import {
  createStartupCoordinatorState,
  isSessionSettled,
  selectStartupCoordinatorView,
  startupCoordinatorReducer,
} from './coordinator';
import { MaintenanceScreen } from './MaintenanceScreen';
import { RouteGateContext } from './routeGate';
import { StartupRecoveryScreen } from './StartupRecoveryScreen';
import { useLanguageBootstrap } from './useLanguageBootstrap';
import { useSessionAnswer } from './useSessionAnswer';
import { useSessionBootstrap } from './useSessionBootstrap';

const STARTUP_TIMEOUT_MS = 8000;

type AuthSessionBoundaryProps = {
  children: ReactNode;
  fontsLoaded: boolean;
  networkOnline: boolean | null;
};

/**
 * Decides what stands on screen while the app starts, and keeps the session store in step with the session client for
 * as long as the app runs: whatever signs in or out, does so through here.
 */
export function AuthSessionBoundary({ children, fontsLoaded, networkOnline }: AuthSessionBoundaryProps) {
  const { answer, refetch } = useSessionAnswer();
  const queryClient = useQueryClient();
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  const [state, dispatch] = useReducer(startupCoordinatorReducer, undefined, createStartupCoordinatorState);

  const isSettled = isSessionSettled(state, answer?.error);
  const { isReady, blockingReason } = selectStartupCoordinatorView(state, {
    fontsLoaded,
    error: answer?.error,
    hasSession: Boolean(answer?.data),
    networkOnline,
    isNetworkError: isLikelyNetworkError(answer?.error),
  });
  const diagnostics = {
    fontsLoaded,
    isAuthSynced: isSettled,
    isLanguageSynced: state.isLanguageSynced,
    isPending: !answer,
  };

  const languageRun = useLanguageBootstrap(answer?.data?.user.language, () => dispatch({ type: 'language-synced' }));
  useSessionBootstrap(answer, languageRun, () => dispatch({ type: 'auth-bootstrapped' }));

  const uncover = useEffectEvent((phase: string) => {
    releaseSplash().catch((error: unknown) => captureStartupException(error, phase, diagnostics));
  });
  const giveUpWaiting = useEffectEvent(() => {
    dispatch({ type: 'timed-out' });
    captureStartupMessage(
      'App startup timed out before splash screen could be dismissed',
      'startup.timeout',
      diagnostics,
    );
    uncover('splash.hide-after-timeout');
    // Without any answer the app goes on with the session it remembers. A failure is an answer, and stays on screen.
    if (state.isLanguageSynced && !isSettled) dispatch({ type: 'auth-bootstrapped' });
  });
  useEffect(() => {
    if (isReady) {
      dispatch({ type: 'ready' });
      uncover('splash.hide');
    }
    if (isReady || state.timedOut) return;
    const timer = setTimeout(giveUpWaiting, STARTUP_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isReady, state.timedOut]);

  // Not before: keeping the build for a start without a connection would slow this start down.
  useEffect(() => {
    if (isReady) startServiceWorker().catch((error: unknown) => captureStartupException(error, 'service-worker.start'));
  }, [isReady]);

  // A guard that says "guest" too early throws away the page that was asked for. Once open, the routes stay.
  const [areRoutesOpen, setRoutesOpen] = useState(false);
  const isKnownGuest = blockingReason !== 'maintenance' && (isSettled || state.timedOut);
  if (!areRoutesOpen && (isSignedIn || isKnownGuest)) setRoutesOpen(true);

  const retry = async () => {
    dispatch({ type: 'retry' });
    // Texts that didn't come in time won't be waited for again: the app goes on in the language that it has.
    if (blockingReason === 'timeout') dispatch({ type: 'language-synced' });
    await refetch();
    // What lies below has failed with the service.
    void queryClient.refetchQueries({ type: 'active', predicate: ({ state: { status } }) => status === 'error' });
  };

  return (
    <AuthStartupReadyContext value={isReady}>
      <RouteGateContext value={areRoutesOpen}>
        {blockingReason === 'maintenance' && <MaintenanceScreen onRetry={retry} />}
        {blockingReason === 'timeout' && <StartupRecoveryScreen onRetry={retry} />}
        <Concealed when={blockingReason !== null}>{children}</Concealed>
      </RouteGateContext>
    </AuthStartupReadyContext>
  );
}
