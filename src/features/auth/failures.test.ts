/*
 * Pins down how one and the same error is read in four places: the login text, the sign-up text,
 * the text for a sign-up through a provider, and the reason sent to analytics.
 */
import { classifyAuthFailure } from './funnel';
import { getLoginErrorKey } from './login/loginErrors';
import { getProviderSignUpErrorKey, getRegistrationErrorKey } from './registration/registrationErrors';

/**
 * What fetch throws in some browsers when no answer comes; it carries no status.
 */
const lostConnection = new TypeError('Failed to fetch');

// A status counts if it is a number: the text '500' is passed over and the 429 beside it wins. A
// string or null has no fields to read and ends at the default.
test.each([
  [lostConnection, 'server'],
  [{ status: 0 }, 'server'],
  [{ status: 429 }, 'tooManyAttempts'],
  [{ status: '500', statusCode: 429 }, 'tooManyAttempts'],
  [{ status: 401 }, 'credentials'],
  [{ response: { status: 400 } }, 'credentials'],
  [{ status: 422 }, 'credentials'],
  [{ status: 500 }, 'default'],
  ['refused', 'default'],
  [null, 'default'],
])('a sign-in that fails with %j says "%s"', (error, text) => {
  expect(getLoginErrorKey(error)).toBe(`auth.login.errors.${text}`);
});

// For a 400 the code decides, in lower or upper case.
test.each([
  [lostConnection, 'network'],
  [{ status: 429 }, 'rateLimited'],
  [{ status: 400, code: 'invalid_email' }, 'invalidEmail'],
  [{ status: 400, code: 'VALIDATION_ERROR' }, 'invalidEmail'],
  [{ status: 400, code: 'USER_ALREADY_EXISTS_USE_ANOTHER_EMAIL' }, 'duplicateEmail'],
  [{ status: 400, code: 'USERNAME_IS_ALREADY_TAKEN' }, 'duplicateEmail'],
  [{ status: 422 }, 'duplicateEmail'],
  [{ status: 400 }, 'default'],
])('a sign-up that fails with %j says "%s"', (error, text) => {
  expect(getRegistrationErrorKey(error)).toBe(`auth.register.errors.${text}`);
});

// The rate limit has no text of its own here, unlike above.
test.each([
  [lostConnection, 'network'],
  [{ status: 429 }, 'default'],
])('a sign-up with Google that fails with %j says "%s"', (error, text) => {
  expect(getProviderSignUpErrorKey(error)).toBe(`auth.register.errors.${text}`);
});

// The same 500 gets a different reason depending on the provider.
test.each([
  [lostConnection, 'google', 'network'],
  [{ status: 429 }, 'email', 'rate_limited'],
  [{ status: 401 }, 'apple', 'invalid_credentials'],
  [{ status: 500 }, 'apple', 'provider_error'],
  [{ status: 500 }, 'email', 'unknown'],
] as const)('%j with %s counts as %s', (error, provider, reason) => {
  expect(classifyAuthFailure(error, provider)).toBe(reason);
});
