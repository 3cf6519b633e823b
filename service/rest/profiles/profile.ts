import type { Profile } from '@/domain/records/profiles';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { avatarAddress } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { findFollow } from './relations';

export function readProfile(database: Database, reader: Reader, idOrUsername: string): Profile {
  const profile = database.get(
    query
      .selectFrom('user')
      .leftJoin('profile', 'profile.userId', 'user.id')
      .select(['id', 'username', 'displayUsername', 'image', 'createdAt'])
      .select(['bio', 'twitter', 'instagram', 'discord', 'country'])
      .where((eb) => eb('id', '=', idOrUsername).or('username', '=', idOrUsername.toLowerCase())),
  );
  if (!profile) throw notFound('Profile');

  const following = findFollow(database, reader.userId, profile.id);
  return {
    ...profile,
    image: avatarAddress(reader.origin, profile.image),
    isFollowing: following !== undefined,
    isFollowedBy: findFollow(database, profile.id, reader.userId) !== undefined,
    isNotifying: following?.notify ?? false,
    stans: database.all(query.selectFrom('stan').selectAll().where('userId', '=', profile.id).orderBy('rank')),
    biases: database.all(query.selectFrom('bias').selectAll().where('userId', '=', profile.id).orderBy('rank')),
  };
}

type ProfileTexts = Partial<Pick<Profile, 'bio' | 'twitter' | 'instagram' | 'discord' | 'country'>>;

/** Absent texts stay as they are; an empty one is cleared. */
export function updateProfileTexts(database: Database, userId: string, texts: ProfileTexts): void {
  const row = { ...Object.fromEntries(Object.entries(texts).map(([column, text]) => [column, text || null])), userId };
  database.run(
    query
      .insertInto('profile')
      .values(row)
      .onConflict((conflict) => conflict.doUpdateSet(row)),
  );
}
