import { isExpectedMobileConnectivityError } from '@/core/errors/connectivity';

/**
 * On the phone `fetch` fails in the system's own words ("fetch failed: Failed to connect to /10.0.2.2:8080"), which the
 * app could not tell from a fault. Other errors, and those that already name a lost connection, come out unchanged.
 */
export function normalizeTransportError(error: unknown): unknown {
  const isFetchFailure = error instanceof Error && error.message.startsWith('fetch failed');
  if (!isFetchFailure || isExpectedMobileConnectivityError(error)) return error;
  return new TypeError('Network request failed', { cause: error });
}
