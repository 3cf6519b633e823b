export const AUTH_PASSWORD_MIN_LENGTH = 8;

/** The name of an account made by e-mail, until its owner chooses one. */
export const AUTH_SIGNUP_FALLBACK_NAME = 'Vellumtrove collector';

/** Starts the username generated at sign-up; the generated part follows directly. */
export const AUTH_SIGNUP_USERNAME_PREFIX = 'collector-';
