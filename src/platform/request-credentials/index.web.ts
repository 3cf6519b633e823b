/** The browser keeps the session cookie and lets no script set it, so it has to send it too. */
export const requestCredentials: RequestCredentials = 'include';
