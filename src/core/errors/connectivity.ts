const EXPECTED_PHRASES = [
  'failed to fetch',
  'network request failed',
  'unknownhostexception',
  'unable to resolve host',
  'no address associated with hostname',
  'server with the specified hostname could not be found',
  'could not connect to the server',
  'the network connection was lost',
  'the request timed out',
  'unexpectedexception: cancelled',
  'network is unreachable',
  'java.net.connectexception: failed to connect',
  'java.net.socketexception: software caused connection abort',
];

const LIKELY_PHRASES = [
  ...EXPECTED_PHRASES,
  'fetch failed',
  'network error',
  'internet',
  'connection',
  'load failed',
  'socket',
  'timed out',
  'timeout',
];

const containsPhrase = (message: string, phrases: string[]) => phrases.some((phrase) => message.includes(phrase));

/** Whether a message names one of the ways in which a phone loses its connection. */
export const namesExpectedConnectivityFailure = (message: string): boolean =>
  containsPhrase(message.toLowerCase(), EXPECTED_PHRASES);

function isConnectivityError(error: unknown, phrases: string[]): boolean {
  if (typeof error === 'string') return containsPhrase(error.toLowerCase(), phrases);
  if (typeof error !== 'object' || error === null) return false;
  const { status, message, cause } = error as { status?: unknown; message?: unknown; cause?: { message?: unknown } };
  const messages = [message, cause?.message].filter((text) => typeof text === 'string');
  return status === 0 || containsPhrase(messages.join(' ').toLowerCase(), phrases);
}

/** The wide test, for what to show: whether a failure looks like a lost connection. */
export const isLikelyNetworkError = (error: unknown): boolean => isConnectivityError(error, LIKELY_PHRASES);

/** The narrow test, for what not to report: whether a failure is certainly a lost connection. */
export const isExpectedMobileConnectivityError = (error: unknown): boolean =>
  isConnectivityError(error, EXPECTED_PHRASES);
