/*
 * Drives the two functions of capture.ts against a crash reporter whose methods are replaced by
 * spies, so nothing is really sent. The first group checks what is left of messages, stacks, tags
 * and extra values once they are cleaned; the second counts calls to learn which repeats are held
 * back. The memory of sent failures lives in a module and outlasts a single test, which is why the
 * clock is faked and moved on between tests.
 */
import { crashReporter } from '@/platform/crash-reporter';
import { addMobileBreadcrumb, captureMobileException } from './capture';

const captureException = jest.spyOn(crashReporter, 'captureException').mockReturnValue();
const addBreadcrumb = jest.spyOn(crashReporter, 'addBreadcrumb').mockReturnValue();

/** Every test starts hours after the one before, so that nothing counts as sent already. */
let now = Date.UTC(2026, 0, 1);
// The three cases of thrown values below share one fingerprint, so without the jump in time the
// second and third would be held back and find no report.
beforeEach(() => {
  now += 3_600_000;
  jest.useFakeTimers({ now });
  captureException.mockClear();
});
afterEach(() => jest.useRealTimers());

/**
 * Gives back the report as the reporter got it. If this call was held back, the last call is still
 * that of an earlier send in the same test, so tests of repeats count calls instead.
 */
const send = (error: unknown, options: Partial<Parameters<typeof captureMobileException>[1]> = {}) => {
  captureMobileException(error, { operation: 'test.step', ...options });
  const [report, context] = captureException.mock.lastCall ?? [];
  return { message: report?.message, name: report?.name, ...context };
};

describe('what leaves the device', () => {
  // A match ends before a closing bracket, comma or semicolon where its pattern excludes them, so
  // the text around it survives. Spaces and colons after a secret's name become a plain "=".
  test.each([
    ['GET https://api.test/users/7?token=x failed', 'GET [URL] failed'],
    ['(see http://api.test/a) now', '(see [URL]) now'],
    ['open content://media/7 and file:///sdcard/a.png', 'open [PATH] and [PATH]'],
    ['no such file /Users/mina/cards.db', 'no such file [PATH]'],
    ['sent Bearer abc.def-1, twice', 'sent Bearer [REDACTED], twice'],
    ['unknown collector mina.k+1@example.co.uk!', 'unknown collector [EMAIL]!'],
    ['Password: hunter2; Token =abc, cookie=a', 'Password=[REDACTED]; Token=[REDACTED], cookie=[REDACTED]'],
    ['x'.repeat(500), 'x'.repeat(300)],
  ])('%s', (message, expected) => {
    expect(send(new Error(message)).message).toBe(expected);
  });

  test('the stack is cleaned too, and the given error stays as it is', () => {
    const error = new RangeError('mina@example.com');
    error.stack = 'RangeError: mina@example.com\n at /home/mina/app.js';
    expect(send(error).name).toBe('RangeError');
    expect(captureException.mock.lastCall?.[0].stack).toBe('RangeError: [EMAIL]\n at [PATH]');
    expect(error.message).toBe('mina@example.com');
  });

  // A key drops out for its wording (userId, authToken) or for its form (the space in "x header"),
  // a value for being an object or not finite. Null is a plain value and stays.
  test('of the extra values, only plain ones whose keys suggest nothing personal', () => {
    const extra = {
      userId: 'u1',
      user_id: 'u1',
      authToken: 't',
      'x header': 1,
      request_id: 'req-1',
      client_submission_id: 's-1',
      item_count: 3,
      is_new: false,
      nothing: null,
      details: { a: 1 },
      ratio: Number.NaN,
    };
    expect(send('broken', { extra }).extra).toEqual({
      request_id: 'req-1',
      client_submission_id: 's-1',
      item_count: 3,
      is_new: false,
      nothing: null,
    });
  });

  // The number 503 is no text and goes, while "scan" replaces the default area because the
  // caller's tags are spread last.
  test('tags that are texts; they may replace the two that every report has', () => {
    const tags = { status: 503, method: 'GET', area: 'scan' };
    expect(send('broken', { tags }).tags).toEqual({ area: 'scan', operation: 'test.step', method: 'GET' });
  });

  // Only errors and strings supply a message; that of a plain record isn't read.
  test.each([[undefined], [{ message: 'a record' }], [42]])('thrown values without a message (%p)', (thrown) => {
    expect(send(thrown).message).toBe('Unknown mobile error');
  });

  test('breadcrumbs without personal data', () => {
    addMobileBreadcrumb('api.request_failed', { method: 'GET', email: 'mina@example.com' });
    expect(addBreadcrumb).toHaveBeenCalledWith({
      category: 'mobile.api.request_failed',
      data: { method: 'GET' },
      level: 'info',
      message: 'api.request_failed',
      type: 'default',
    });
  });
});

const count = () => captureException.mock.calls.length;

describe('how often', () => {
  // The attempt after 59,999 ms doesn't renew the time of the first report, so one more
  // millisecond completes the minute and the third goes out.
  test('the same failure once a minute', () => {
    send(new Error('same'));
    jest.advanceTimersByTime(59_999);
    send(new Error('same'));
    expect(count()).toBe(1);
    jest.advanceTimersByTime(1);
    send(new Error('same'));
    expect(count()).toBe(2);
  });

  // The id is looked up in tags and extra values together, and once found it alone makes the
  // fingerprint, whatever the message says.
  test('failures of one request once, of two requests twice', () => {
    send(new Error('first'), { extra: { request_id: 'a' } });
    send(new Error('second'), { tags: { request_id: 'a' } });
    expect(count()).toBe(1);
    send(new Error('first'), { extra: { request_id: 'b' } });
    expect(count()).toBe(2);
  });

  // The route takes the place of the operation in the fingerprint: both failures of "/artists"
  // become "/artists:Error:down".
  test('failures without an id by route, whatever operation they come from', () => {
    send(new Error('down'), { operation: 'a', extra: { route_template: '/artists' } });
    send(new Error('down'), { operation: 'b', extra: { route_template: '/artists' } });
    send(new Error('down'), { operation: 'a', extra: { route_template: '/albums' } });
    expect(count()).toBe(2);
  });

  // The memory holds 100 entries, so after 150 failures those from 50 to 149 remain: 149 is held
  // back, while 0 is forgotten and goes out again.
  test('a flood of different failures passes, and pushes the oldest out of the memory', () => {
    for (let index = 0; index < 150; index++) send(new Error(`failure ${index}`));
    expect(count()).toBe(150);
    send(new Error('failure 149'));
    expect(count()).toBe(150);
    send(new Error('failure 0'));
    expect(count()).toBe(151);
  });
});
