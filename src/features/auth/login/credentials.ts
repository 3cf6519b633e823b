type LoginCredentials = { type: 'email'; email: string } | { type: 'username'; username: string };

/** Whether a text is meant as an e-mail address. It tells it from a username, and leaves the rest to the service. */
export function isEmailIdentifier(text: string): boolean {
  const [name, domain, ...rest] = text.split('@');
  if (!name || domain === undefined || rest.length > 0 || /\s/.test(text)) return false;
  // At least one character stands before the dot, and one after it.
  const dot = domain.indexOf('.', 1);
  return dot !== -1 && dot !== domain.length - 1;
}

/** People write their username with and without "@". */
export function resolveLoginCredentials(identifier: string): LoginCredentials {
  const text = identifier.trim();
  return isEmailIdentifier(text)
    ? { type: 'email', email: text }
    : { type: 'username', username: text.replace(/^@+/, '') };
}
