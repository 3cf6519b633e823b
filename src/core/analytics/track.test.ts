import { useAuthStore } from '@/core/session/authStore';
import type { SessionRecord, SessionUser } from '@/core/session/types';
import { analyticsService } from '@/platform/analytics';
import { crashReporter } from '@/platform/crash-reporter';
import { type AnalyticsEvent, track, trackEvent } from './track';

jest.mock('@/platform/analytics', () => ({
  analyticsService: { init: jest.fn(), capture: jest.fn(), identify: jest.fn(), reset: jest.fn() },
}));
jest.mock('@/platform/crash-reporter', () => ({
  crashReporter: {
    init: jest.fn(),
    setTag: jest.fn(),
    setContext: jest.fn(),
    addBreadcrumb: jest.fn(),
    captureException: jest.fn(),
  },
}));

const service = jest.mocked(analyticsService);

beforeEach(() => jest.clearAllMocks());

test.each<[event: AnalyticsEvent, name: string, params: Record<string, unknown>]>([
  [
    { type: 'custom_event', event_name: 'Card Saved', properties: '{"cardCount":2,"pathname":"/x","referrer":"r"}' },
    'card_saved',
    { card_count: 2, pathname: '/' },
  ],
  [{ type: 'custom_event', event_name: 'a', properties: 'not json', pathname: '/b/' }, 'a', { pathname: '/b' }],
  [
    { type: 'error', properties: '{"error_type":"TypeError"}' },
    'app_error',
    { error_type: 'app_error', pathname: '/' },
  ],
  [{ type: 'outbound', hostname: 'example.com' }, 'outbound_click', { hostname: 'example.com', pathname: '/' }],
  [{ type: 'performance', lcp: 1.5 }, 'performance_metrics', { lcp: 1.5, pathname: '/' }],
  [
    { type: 'pageview', pathname: '/settings/', querystring: 'a=1' },
    'screen_view',
    { screen_class: 'settings', screen_name: 'Settings' },
  ],
])('%j', async (event, name, params) => {
  await track(event);
  expect(service.capture.mock.calls).toEqual([[name, params]]);
});

test('events go out under the signed-in user, also when the service refused the user at first', async () => {
  const event = { type: 'custom_event', event_name: 'tap' } as const;
  useAuthStore.getState().setSession({ id: 's1' } as SessionRecord, { id: 'u1' } as SessionUser);
  service.identify.mockRejectedValueOnce(new Error('Busy'));
  await track(event);
  await track(event);
  await track(event);
  expect(service.identify.mock.calls).toEqual([['u1'], ['u1']]);
  expect(service.capture).toHaveBeenCalledTimes(3);

  useAuthStore.getState().removeSession();
  await track(event);
  expect(service.reset).toHaveBeenCalledTimes(1);
});

test('a failing service is reported for screens only', async () => {
  service.capture.mockRejectedValue(new Error('Down'));
  await track({ type: 'custom_event', event_name: 'tap' });
  expect(crashReporter.captureException).not.toHaveBeenCalled();

  await trackEvent('goals/g1', { screen_name: ' My goal ' });
  expect(crashReporter.setTag).toHaveBeenCalledWith('current_screen', 'goal_detail');
  expect(crashReporter.captureException).toHaveBeenCalledWith(new Error('Down'), {
    tags: { area: 'analytics', event: 'screen_view' },
    extra: expect.objectContaining({ pathname: '/goals/g1', screenName: 'My goal', screen_class: 'goal_detail' }),
  });
});

test('a development build records nothing', async () => {
  jest.resetModules();
  jest.doMock('@/core/config', () => ({ IS_LOCAL: true }));
  jest.doMock('@/platform/analytics', () => ({ analyticsService: service }));
  jest.doMock('@/platform/crash-reporter', () => ({ crashReporter }));
  const local = jest.requireActual<typeof import('./track')>('./track');
  await local.trackEvent('/goals');
  await local.track({ type: 'custom_event', event_name: 'tap' });
  expect(service.capture).not.toHaveBeenCalled();
  expect(crashReporter.setTag).not.toHaveBeenCalled();
});
