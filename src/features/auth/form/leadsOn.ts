/** For a text field whose Enter key leads to the next one: the keyboard says so, and stays up on the way. */
export const leadsOn = { enterKeyHint: 'next', submitBehavior: 'submit' } as const;
