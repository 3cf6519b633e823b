import type { ArtistModerator } from '@/domain/records/catalogue';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { avatarAddress } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { notFound } from '../../../http/ServiceError';

/** Who looks after an artist's pages: each collector once, with all of their roles. */
export function listModerators(database: Database, { origin }: Reader, artistId: string): ArtistModerator[] {
  if (!database.get(query.selectFrom('artist').select('id').where('id', '=', artistId))) throw notFound('Artist');

  const appointments = query.selectFrom('artistModerator').where('artistId', '=', artistId);
  const rolesOf = database.groups(appointments.select(['userId as ownerId', 'role']).orderBy('role', 'desc'));
  const users = query
    .selectFrom('user')
    .select(['id', 'username', 'displayUsername', 'image'])
    .where('id', 'in', appointments.select('userId'))
    .orderBy('username');
  return database.all(users).map((user) => ({
    ...user,
    image: avatarAddress(origin, user.image),
    roles: rolesOf(user.id).map(({ role }) => role),
  }));
}
