import { APIError } from 'better-auth/api';

const fields = ['callbackURL', 'newUserCallbackURL', 'errorCallbackURL', 'redirectTo'];

/**
 * Refuses return addresses that turn into another host on the way: "/.//example.test" lies on this origin, which is all
 * that the session library checks, but becomes "//example.test" when it adds its parameters.
 */
export function checkReturnAddresses(request: Record<string, unknown>): void {
  for (const field of fields) {
    const address = request[field];
    if (typeof address !== 'string') continue;
    if (URL.parse(address, 'http://localhost')?.pathname.startsWith('//')) {
      throw new APIError('FORBIDDEN', { message: `Invalid ${field}`, code: 'INVALID_CALLBACK_URL' });
    }
  }
}
