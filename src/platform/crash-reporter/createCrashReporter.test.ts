import { createCrashReporter } from './createCrashReporter';
import type { CrashReporterOptions, Sentry } from './types';

const sentry = { init: jest.fn(), captureException: jest.fn(), mobileReplayIntegration: jest.fn((options) => options) };
const load = jest.fn(() => (action: (library: Sentry) => void) => action(sentry as unknown as Sentry));
beforeEach(() => jest.clearAllMocks());

const options: CrashReporterOptions = {
  dsn: 'https://key@reports.test/1',
  enabled: true,
  isScreenReplayInstalled: true,
};

test.each([
  { ...options, enabled: false },
  { ...options, dsn: '' },
])('switched off, the library is never loaded', (switchedOff) => {
  const reporter = createCrashReporter(load);
  reporter.init(switchedOff);
  reporter.captureException(new Error('unseen'));
  expect(load).not.toHaveBeenCalled();
});

test('switched on, it reports, and masks what it records of the screen', () => {
  const reporter = createCrashReporter(load);
  reporter.init(options);
  reporter.captureException(new Error('seen'));
  expect(load).toHaveBeenCalledTimes(1);
  expect(sentry.captureException).toHaveBeenCalledTimes(1);
  expect(sentry.init.mock.lastCall[0].integrations).toEqual([
    { maskAllText: true, maskAllImages: true, maskAllVectors: true },
  ]);
});
