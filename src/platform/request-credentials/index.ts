/** The app sends the session cookie itself, as a header. The system's own cookie store would add or replace it. */
export const requestCredentials: RequestCredentials = 'omit';
