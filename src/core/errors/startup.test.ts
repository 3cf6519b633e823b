/*
 * Loads the start-up module anew for the settings a test needs, with the configuration and the
 * reporter replaced by mocks. Loading already sets the reporter up, so the settings must be in
 * place before. The tests then look at the options, call the filter that runs before sending, and
 * check which start-up reports become events and which only log lines.
 */
import type { ErrorEvent } from '@/platform/crash-reporter';
import type * as Startup from './startup';

/**
 * Both imports above are of types only and load nothing, so the mocks are first asked for in
 * loadStartup, when these constants exist.
 */
const mockConfig: Record<string, unknown> = {};
jest.mock('@/core/config', () => mockConfig);
const mockReporter = {
  init: jest.fn(),
  captureException: jest.fn(),
  captureMessage: jest.fn(),
  logInfo: jest.fn(),
};
jest.mock('@/platform/crash-reporter', () => ({ crashReporter: mockReporter }));

/** The module as a build with these settings has it. */
function loadStartup(config: Record<string, unknown> = {}): typeof Startup {
  // The two undefined values wipe what an earlier test set, as the same object serves all tests.
  Object.assign(mockConfig, { CRASH_REPORTER_ADDRESS: undefined, APP_ENV: undefined, ...config });
  let startup: typeof Startup | undefined;
  // A separate module registry gives a fresh copy whose "initialized" flag is false again;
  // otherwise a second load would return the first copy and its settings.
  jest.isolateModules(() => {
    startup = require('./startup') as typeof Startup;
  });
  return startup!;
}
beforeEach(() => jest.clearAllMocks());

// Loading makes the one call to init; the explicit call after it finds the flag set and returns.
test('the reporter is set up once, when the module is loaded', () => {
  const { initializeStartupObservability } = loadStartup({ CRASH_REPORTER_ADDRESS: 'https://key@reports.test/1' });
  initializeStartupObservability();
  expect(mockReporter.init.mock.calls).toEqual([
    [expect.objectContaining({ enabled: true, dsn: 'https://key@reports.test/1' })],
  ]);
});

// The name is compared exactly, so "Production" with a capital counts as no store build and
// records a tenth. With no address configured the reporter stays disabled in these cases.
test.each([
  ['production', 0],
  ['Production', 0.1],
  [undefined, 0.1],
])('a build for %p records screens at the rate %p', (APP_ENV, rate) => {
  expect(loadStartup({ APP_ENV }).getStartupReporterOptions()).toMatchObject({
    enabled: false,
    replaysOnErrorSampleRate: rate,
    replaysSessionSampleRate: rate,
    isScreenReplayInstalled: rate > 0,
  });
});

/**
 * Calls the filter directly, as the options hand it to the reporter. Null means that the event is
 * dropped.
 */
const filter = (event: Omit<ErrorEvent, 'type'>) =>
  loadStartup()
    .getStartupReporterOptions()
    .beforeSend?.({ ...event, type: undefined }, {});

describe('the filter before sending', () => {
  test('drops what phones do every day, and notes it in the log', () => {
    const exception = { values: [{ type: 'TypeError', value: 'Failed to fetch' }] };
    expect(filter({ exception, release: '1.0.0', tags: { current_screen: 'home' } })).toBeNull();
    expect(mockReporter.logInfo).toHaveBeenCalledWith('Expected mobile event suppressed', {
      reason: 'connectivity',
      release: '1.0.0',
      screen: 'home',
    });
  });

  // Whole fields go by their key, such as cookies, query_string and "http.query"; other texts lose
  // only what follows "?" or "#" in a path. "failed? Yes" stays because no slash leads up to its
  // question mark, and the JSON text stays whole because a match ends at the quote.
  test('lets no cookie, no authorization and no query of an address through', () => {
    const event = {
      message: 'opened vellumtrove://reset-password?token=SECRET and failed? Yes',
      request: {
        url: 'https://api.test/reset?token=SECRET#SECRET',
        query_string: 'token=SECRET',
        cookies: { session: 'SECRET' },
        headers: { Cookie: 'SECRET', Authorization: 'SECRET', Referer: 'https://api.test/a?b=SECRET', Accept: '*/*' },
      },
      breadcrumbs: [
        { category: 'navigation', data: { from: '/login', to: '/reset-password?token=SECRET' } },
        {
          category: 'fetch',
          data: { url: 'https://api.test/cards?a=SECRET', 'http.query': 'a=SECRET', status_code: 200 },
        },
      ],
      extra: { response: '{"url":"/a?b=SECRET","id":7}' },
    };
    const sent = filter(event);
    // Searches the whole event, since the partial comparison below ignores fields that it doesn't
    // list.
    expect(JSON.stringify(sent)).not.toContain('SECRET');
    expect(sent).toMatchObject({
      message: 'opened vellumtrove://reset-password and failed? Yes',
      request: { url: 'https://api.test/reset', headers: { Accept: '*/*' } },
      breadcrumbs: [{ data: { to: '/reset-password' } }, { data: { status_code: 200 } }],
      extra: { response: '{"url":"/a","id":7}' },
    });
  });
});

// The record { code: 1 } is neither an error nor a text, so a general message stands in for it.
// For messages the phase decides, not the wording: "startup.timeout" is only logged, while "other"
// is sent.
test('start-up failures go out as they are, a slow start only into the log', () => {
  const { captureStartupException, captureStartupMessage } = loadStartup();
  captureStartupException({ code: 1 }, 'splash.hide', { isPending: true });
  expect(mockReporter.captureException).toHaveBeenCalledWith(new Error('Unknown startup error'), {
    tags: { area: 'startup', phase: 'splash.hide' },
    extra: { isPending: true },
  });
  captureStartupMessage('slow', 'startup.timeout');
  expect(mockReporter.captureMessage).not.toHaveBeenCalled();
  captureStartupMessage('odd', 'other');
  expect(mockReporter.captureMessage).toHaveBeenCalledTimes(1);
});
