import { Hono } from 'hono';
import { updateProfileBiasesSchema, updateProfileSchema, updateProfileStansSchema } from '@/domain/schemas/profile';
import type { Database } from '../database/Database';
import { avatarAddress } from '../http/pictures';
import { ServiceError, notFound } from '../http/ServiceError';
import { currentUser, type SignedIn } from '../http/session';
import { readBody, readChanges } from '../http/validate';

type ProfileRow = {
  id: string;
  username: string;
  displayUsername: string;
  image: string | null;
  createdAt: string;
  bio: string | null;
  twitter: string | null;
  instagram: string | null;
  discord: string | null;
  country: string | null;
  isFollowing: number;
  isFollowedBy: number;
  isNotifying: number;
};

const favourites = {
  stan: { column: 'artistId', catalogue: 'artist' },
  bias: { column: 'memberId', catalogue: 'member' },
} as const;

export const profileRoutes = (database: Database) => {
  const getFavourites = (table: keyof typeof favourites, userId: string) =>
    database.all(
      `select userId, ${favourites[table].column}, rank, createdAt from ${table} where userId = ? order by rank`,
      userId,
    );

  /** The list replaces the stored one; a place in it is the rank. */
  const replaceFavourites = (table: keyof typeof favourites, userId: string, ids: readonly string[]) => {
    const { column, catalogue } = favourites[table];
    const kept = new Map(
      database
        .all<{ id: string; createdAt: string }>(
          `select ${column} as id, createdAt from ${table} where userId = ?`,
          userId,
        )
        .map((favourite) => [favourite.id, favourite.createdAt]),
    );
    const now = new Date().toISOString();
    database.run(`delete from ${table} where userId = ?`, userId);
    [...new Set(ids)].forEach((id, rank) => {
      if (!database.get(`select 1 from ${catalogue} where id = ?`, id)) {
        throw new ServiceError(422, `${column}s: ${id} is unknown`, { field: `${column}s` });
      }
      const createdAt = kept.get(id) ?? now;
      database.run(
        `insert into ${table} (userId, ${column}, rank, createdAt) values (?, ?, ?, ?)`,
        userId,
        id,
        rank,
        createdAt,
      );
    });
  };

  return new Hono<SignedIn>()
    .post('/profiles/stans', async (c) => {
      const { artistIds } = await readBody(c, updateProfileStansSchema);
      await database.write(() => replaceFavourites('stan', currentUser(c).id, artistIds));
      return c.body(null, 204);
    })
    .post('/profiles/biases', async (c) => {
      const { memberIds } = await readBody(c, updateProfileBiasesSchema);
      await database.write(() => replaceFavourites('bias', currentUser(c).id, memberIds));
      return c.body(null, 204);
    })
    .get('/profiles/:user', (c) => {
      const reader = currentUser(c).id;
      const user = c.req.param('user');
      const profile = database.get<ProfileRow>(
        `select user.id, username, displayUsername, image, user.createdAt, bio, twitter, instagram, discord, country,
           following.followerId is not null as isFollowing, followed.followerId is not null as isFollowedBy,
           coalesce(following.notify, 0) as isNotifying
         from user
         left join profile on profile.userId = user.id
         left join follow following on following.followerId = ? and following.followedId = user.id
         left join follow followed on followed.followerId = user.id and followed.followedId = ?
         where user.id = ? or username = ?`,
        reader,
        reader,
        user,
        user.toLowerCase(),
      );
      if (!profile) throw notFound('Profile');
      return c.json({
        ...profile,
        image: avatarAddress(c, profile.image),
        isFollowing: Boolean(profile.isFollowing),
        isFollowedBy: Boolean(profile.isFollowedBy),
        isNotifying: Boolean(profile.isNotifying),
        stans: getFavourites('stan', profile.id),
        biases: getFavourites('bias', profile.id),
      });
    })
    .patch('/profiles/:userId', async (c) => {
      const { id } = currentUser(c);
      if (c.req.param('userId') !== id) throw new ServiceError(403, 'Only its owner can change a profile');
      const { stans, ...texts } = await readChanges(c, updateProfileSchema);
      await database.write(() => {
        database.run('insert or ignore into profile (userId) values (?)', id);
        // The schema knows these columns only, so their names are safe to write into the statement.
        for (const [column, text] of Object.entries(texts)) {
          database.run(`update profile set ${column} = ? where userId = ?`, text || null, id);
        }
        if (stans) replaceFavourites('stan', id, stans);
      });
      return c.body(null, 204);
    });
};
