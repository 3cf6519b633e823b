/** What an account may hold; the order is the one in which the service lists them. */
export const Role = {
  User: 'user',
  Moderator: 'moderator',
  Maintainer: 'maintainer',
  Finance: 'finance',
  Admin: 'admin',
} as const;
export type Role = (typeof Role)[keyof typeof Role];

export const ROLES = Object.values(Role);

/** The roles of an account: one comma-separated text (the form of the session) or a list. */
export type RoleText = string | readonly string[] | null | undefined;

export function roleToRoles(role: RoleText): string[] {
  if (!role) return [];
  const parts = typeof role === 'string' ? role.split(',') : role;
  return parts.map((part) => part.trim()).filter(Boolean);
}

export function hasRole(role: RoleText, wanted: Role): boolean {
  return roleToRoles(role).includes(wanted);
}
