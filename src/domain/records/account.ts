/** Whether the account signs in with a password. */
export type CredentialCheck = { hasCredential: boolean };
