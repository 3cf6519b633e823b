/** What start-up has got through so far. Steps never go back: the coordinator lives as long as the app. */
type StartupCoordinatorState = {
  /** A session answer has been applied at least once, or start-up stopped waiting for it. */
  isAuthBootstrapped: boolean;
  isLanguageSynced: boolean;
  timedOut: boolean;
};

export type StartupCoordinatorEvent = {
  type: 'auth-bootstrapped' | 'language-synced' | 'timed-out' | 'ready' | 'retry';
};

export type StartupCoordinatorInputs = {
  fontsLoaded: boolean;
  error: unknown;
  hasSession: boolean;
  networkOnline: boolean | null;
  isNetworkError: boolean;
};

type StartupCoordinatorView = {
  status: 'starting' | 'ready' | 'blocked';
  isReady: boolean;
  blockingReason: 'maintenance' | 'timeout' | null;
};

export const createStartupCoordinatorState = (): StartupCoordinatorState => ({
  isAuthBootstrapped: false,
  isLanguageSynced: false,
  timedOut: false,
});

export function startupCoordinatorReducer(
  state: StartupCoordinatorState,
  event: StartupCoordinatorEvent,
): StartupCoordinatorState {
  switch (event.type) {
    case 'auth-bootstrapped':
      return { ...state, isAuthBootstrapped: true };
    case 'language-synced':
      return { ...state, isLanguageSynced: true };
    case 'timed-out':
      return { ...state, timedOut: true };
    case 'ready':
      // The start is over, also one that never got an answer: offline, it runs on the remembered session.
      return { ...state, isAuthBootstrapped: true, timedOut: false };
    case 'retry':
      return { ...state, timedOut: false };
    default:
      return state;
  }
}

/** A failed session request settles the question too: the app then runs on the session it remembers. */
export const isSessionSettled = (state: StartupCoordinatorState, error: unknown) =>
  state.isAuthBootstrapped || Boolean(error);

export function selectStartupCoordinatorView(
  state: StartupCoordinatorState,
  inputs: StartupCoordinatorInputs,
): StartupCoordinatorView {
  const isComplete = inputs.fontsLoaded && state.isLanguageSynced && isSessionSettled(state, inputs.error);
  // Only a start can fail. Once the app is in use, a session request that fails changes nothing.
  const isServiceFailing =
    !state.isAuthBootstrapped &&
    Boolean(inputs.error) &&
    !inputs.isNetworkError &&
    !inputs.hasSession &&
    inputs.networkOnline === true;

  if (isServiceFailing) return { status: 'blocked', isReady: false, blockingReason: 'maintenance' };
  if (isComplete) return { status: 'ready', isReady: true, blockingReason: null };
  if (state.timedOut) return { status: 'blocked', isReady: false, blockingReason: 'timeout' };
  return { status: 'starting', isReady: false, blockingReason: null };
}
