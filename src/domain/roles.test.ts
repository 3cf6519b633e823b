import { hasRole, Role, roleToRoles, type RoleText } from './roles';

test.each<[RoleText, string[]]>([
  ['user, admin', ['user', 'admin']],
  ['user,,moderator ', ['user', 'moderator']],
  [['moderator ', ''], ['moderator']],
  [' , ', []],
  ['', []],
  [null, []],
  [undefined, []],
])('%j holds the roles %j', (text, roles) => {
  expect(roleToRoles(text)).toEqual(roles);
});

test('a role is held only under its exact name', () => {
  expect(hasRole('user, admin', Role.Admin)).toBe(true);
  expect(hasRole('Admin,administrator', Role.Admin)).toBe(false);
});
