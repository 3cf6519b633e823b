/*
 * Drives the navigation guard with a mocked router and fake timers. A test navigates, then reports
 * the arrival through `updateNavigationIntentLocation`, since the guard learns which screen is
 * showing only from that call. The guard keeps its location, flight and chain in module variables,
 * so they must be reset before each test.
 */
import { renderHook } from '@testing-library/react-native';
import { trackCustomEvent } from '@/core/analytics/track';
import {
  type NavigateIntent,
  releaseNavigationIntentTransition,
  updateNavigationIntentLocation,
  useNavigateIntent,
} from './navigateIntent';

const mockRouter = { push: jest.fn(), replace: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));
jest.mock('@/core/analytics/track', () => ({ trackCustomEvent: jest.fn() }));

let navigate: NavigateIntent;

const getBlockedReasons = () => jest.mocked(trackCustomEvent).mock.calls.map(([, properties]) => properties?.reason);

/** Opens a page and arrives there. Tells how the router was asked to go. */
const visit = (path: string, options?: Parameters<NavigateIntent>[1]) => {
  // Mock calls add up over a test, so the counts before and after are compared.
  const pushes = mockRouter.push.mock.calls.length;
  navigate(path, options);
  updateNavigationIntentLocation(path, {});
  return mockRouter.push.mock.calls.length > pushes ? 'push' : 'replace';
};

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  releaseNavigationIntentTransition();
  // `/` is no catalogue page, so arriving there also empties the chain.
  updateNavigationIntentLocation('/', {});
  navigate = (await renderHook(useNavigateIntent)).result.current;
});

afterEach(() => jest.useRealTimers());

test('a double tap opens a screen once; when it never opens, the next tap counts again', () => {
  navigate('/search?b=2&a=1');
  jest.advanceTimersByTime(100);
  navigate('/search?a=1&b=2');
  expect(mockRouter.push).toHaveBeenCalledTimes(1);
  expect(getBlockedReasons()).toEqual(['single_flight']);

  // 700 ms after the first tap its timer ends the flight; the location is still `/`, so nothing
  // blocks the push.
  jest.advanceTimersByTime(600);
  navigate('/search?a=1&b=2');
  expect(mockRouter.push).toHaveBeenCalledTimes(2);
});

test('a push to another screen takes over, and the earlier timer no longer counts', () => {
  navigate('/chat');
  jest.advanceTimersByTime(500);
  navigate('/activity');
  // Now 800 ms in: had the second push not cleared the `/chat` timer, it would have ended the
  // `/activity` flight at 700.
  jest.advanceTimersByTime(300);
  navigate('/activity');
  expect(mockRouter.push.mock.calls).toEqual([['/chat'], ['/activity']]);
});

test('the screen that is showing is not pushed again, but may be replaced', () => {
  // `publicId` repeats a path segment and `missing` is undefined, so the key becomes
  // `/artists/abc?section=cards`.
  updateNavigationIntentLocation('/artists/abc', { publicId: 'abc', section: 'cards', missing: undefined });
  const onAlreadyOpen = jest.fn();
  navigate('/artists/abc?section=cards', { source: 'tab', onAlreadyOpen });
  expect(mockRouter.push).not.toHaveBeenCalled();
  expect(onAlreadyOpen).toHaveBeenCalledTimes(1);
  expect(getBlockedReasons()).toEqual(['same_destination']);

  navigate('/artists/abc?section=cards', { method: 'replace' });
  expect(mockRouter.replace).toHaveBeenCalledTimes(1);
  releaseNavigationIntentTransition();
  navigate('/artists/abc');
  expect(mockRouter.push).toHaveBeenCalledTimes(1);
});

test('an id is the same, encoded or not', () => {
  updateNavigationIntentLocation('/profiles/jürgen', { userId: 'jürgen', tab: 'a b' });
  navigate('/profiles/j%C3%BCrgen?tab=a%20b');
  expect(getBlockedReasons()).toEqual(['same_destination']);
});

describe('after a walk through five catalogue pages', () => {
  const walk = ['/artists/a', '/albums/b', '/members/c', '/photocards/d', '/artists/e'];
  beforeEach(() => {
    for (const path of walk) visit(path);
  });

  test('the next one takes the place of the last, and Back leads on from there', () => {
    expect(visit('/albums/f')).toBe('replace');
    expect(visit('/albums/g')).toBe('replace');
    navigate('/albums/g'); // the second half of a double tap
    expect(mockRouter.replace).toHaveBeenCalledTimes(2);

    updateNavigationIntentLocation('/photocards/d', {}); // one step back
    // The step back cut the chain to four, below the limit of five, so one push fits before pages
    // are replaced again.
    expect(visit('/albums/h')).toBe('push');
    expect(visit('/albums/i')).toBe('replace');
  });

  test('a push stays one where the caller asks for it, and towards other pages', () => {
    expect(visit('/albums/f', { preserveBackStack: true })).toBe('push');
    // `/library` is no catalogue page: arriving there empties the chain, so the page after it is
    // pushed too.
    expect(visit('/library')).toBe('push');
    expect(visit('/albums/g')).toBe('push');
  });
});

test('going to and fro between two catalogue pages does not fill the stack either', () => {
  const methods = Array.from({ length: 10 }, (_, step) => visit(step % 2 ? '/albums/b' : '/artists/a'));
  // Five pushes fill the chain; the five later visits each overwrite its last path.
  expect(methods.filter((method) => method === 'push')).toHaveLength(5);

  // The chain ends in a, b, a, b, b. Going back drops both last entries and leaves three, so a
  // push fits again.
  updateNavigationIntentLocation('/artists/a', {}); // back, past a second "/albums/b"
  expect(visit('/albums/b')).toBe('push');
});
