/*
 * Checks which view start-up shows for a given past and given inputs, without rendering anything.
 * Each row replays events through the real reducer, pairs the resulting state with inputs and
 * names the one word that should come out.
 */
import {
  createStartupCoordinatorState,
  selectStartupCoordinatorView,
  type StartupCoordinatorEvent,
  type StartupCoordinatorInputs,
  startupCoordinatorReducer,
} from './coordinator';

/**
 * Applies the events from left to right to a fresh state, so their order counts: 'timed-out' then
 * 'ready' ends with `timedOut` false, the other way round with true.
 */
const after = (...types: StartupCoordinatorEvent['type'][]) =>
  types.reduce((state, type) => startupCoordinatorReducer(state, { type }), createStartupCoordinatorState());

const answered: StartupCoordinatorInputs = {
  fontsLoaded: true,
  error: null,
  hasSession: false,
  networkOnline: true,
  isNetworkError: false,
};
/**
 * Counts as the service's own failure only together with the values above: online, no session, not
 * a network error. Rows that change one of these expect 'ready' instead.
 */
const failing = { ...answered, error: { status: 500 } };

// Some rows pin the order of the checks. With only the language synced, `failing` also completes
// the start, since an error settles the session, yet 'maintenance' wins because it is looked at
// first. A late start is 'ready' although `timedOut` is still true, because completeness comes
// before the time-out.
test.each([
  ['waits for the session', after('language-synced'), answered, 'starting'],
  ['waits for the language', after('auth-bootstrapped'), answered, 'starting'],
  [
    'waits for the fonts',
    after('auth-bootstrapped', 'language-synced'),
    { ...answered, fontsLoaded: false },
    'starting',
  ],
  ['is ready with all three', after('auth-bootstrapped', 'language-synced'), answered, 'ready'],
  [
    'runs on the remembered session when the connection fails',
    after('language-synced'),
    { ...failing, isNetworkError: true },
    'ready',
  ],
  [
    'runs on the remembered session while offline',
    after('language-synced'),
    { ...failing, networkOnline: false },
    'ready',
  ],
  [
    'runs on the remembered session while the network is unknown',
    after('language-synced'),
    { ...failing, networkOnline: null },
    'ready',
  ],
  ['stops when the service itself fails', after('language-synced'), failing, 'maintenance'],
  ['keeps a session that could not be read again', after('language-synced'), { ...failing, hasSession: true }, 'ready'],
  ['stays ready when the service fails later on', after('auth-bootstrapped', 'language-synced'), failing, 'ready'],
  [
    'stays ready when the service fails after a start without connection',
    after('language-synced', 'ready'),
    failing,
    'ready',
  ],
  ['offers a way on after the time-out', after('auth-bootstrapped', 'timed-out'), answered, 'timeout'],
  ['shows the app again on retry', after('auth-bootstrapped', 'timed-out', 'retry'), answered, 'starting'],
  ['is ready, however late', after('timed-out', 'auth-bootstrapped', 'language-synced'), answered, 'ready'],
])('%s', (_, state, inputs, expected) => {
  const view = selectStartupCoordinatorView(state, inputs);
  // The reason is null unless the view is blocked, so one word covers both fields.
  expect(view.blockingReason ?? view.status).toBe(expected);
  expect(view.isReady).toBe(expected === 'ready');
});
