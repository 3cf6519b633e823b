/*
 * Compares the whole description of sample agents, which also tests the order of the patterns: the
 * Edge and Opera rows contain Chrome and Safari too, and the Android row contains Linux.
 */
import { describeUserAgent } from './userAgent';

const CHROME = 'AppleWebKit/537.36 Chrome/140.0.0.0 Safari/537.36';

test.each([
  [`(Windows NT 10.0) ${CHROME}`, 'Chrome', 'Windows', 'laptop'],
  [`(Windows NT 10.0) ${CHROME} Edg/140.0`, 'Edge', 'Windows', 'laptop'],
  [`(X11; Linux x86_64) ${CHROME} OPR/120.0`, 'Opera', 'Linux', 'laptop'],
  [`(Linux; Android 15; K) ${CHROME} Mobile`, 'Chrome', 'Android', 'phone'],
  ['(iPhone; CPU iPhone OS 18_0 like Mac OS X) Mobile/15E148 Safari/604.1', 'Safari', 'iPhone', 'phone'],
  ['(iPad; CPU OS 18_0 like Mac OS X) Mobile/15E148 Safari/604.1', 'Safari', 'iPad', 'tablet'],
  ['(Macintosh; Intel Mac OS X 14.7) Gecko/20100101 Firefox/142.0', 'Firefox', 'Mac', 'laptop'],
  [null, undefined, undefined, 'laptop'],
])('%s is %s on %s', (userAgent, browser, device, shape) => {
  // toEqual treats an undefined field like a missing one, which matters for the null row.
  expect(describeUserAgent(userAgent)).toEqual({ browser, device, shape });
});
