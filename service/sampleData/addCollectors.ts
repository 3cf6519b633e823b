/*
 * Writes a user, an account and a profile for each collector in the shared list. Users go in
 * first, as the other two kinds of row refer to them by id.
 */
import { hashPassword } from 'better-auth/crypto';
import type { DatabaseSync } from 'node:sqlite';
import { type CollectorPlan, SAMPLE_PASSWORD, collectors } from './collectors';
import { insertRows } from './insertRows';
import { stableId } from './stableId';

const DAY = 24 * 60 * 60 * 1000;

/**
 * `collectors.ts` has a function of the same name; both must use the same text, or their ids would
 * name different users.
 */
export const userIdOf = (username: string) => stableId(`user:${username}`);

/** The invented collectors with their passwords and profiles. The first ones joined first. */
export async function addCollectors(database: DatabaseSync, now: Date): Promise<void> {
  // One hash for all of them: it takes longer than all of the rows.
  const password = await hashPassword(SAMPLE_PASSWORD);
  const joined = (index: number) => new Date(now.getTime() - (900 - index * 40) * DAY).toISOString();

  insertRows(
    database,
    'user',
    collectors.map((plan, index) => userRow(plan, joined(index))),
  );
  // Better Auth keeps the password hash of a `credential` login here rather than on the user, with
  // the user's own id as `accountId`.
  insertRows(
    database,
    'account',
    collectors.map(({ username }, index) => ({
      id: stableId(`account:${username}`),
      accountId: userIdOf(username),
      providerId: 'credential',
      userId: userIdOf(username),
      password,
      createdAt: joined(index),
      updatedAt: joined(index),
    })),
  );
  // Even a collector who tells nothing about themselves gets a row.
  insertRows(
    database,
    'profile',
    collectors.map(({ username, bio, instagram, country }) => ({
      userId: userIdOf(username),
      bio,
      instagram,
      country,
    })),
  );
}

/**
 * `cat/peach` becomes the image `avatar/cat/peach`; without an avatar the image stays undefined.
 */
function userRow({ username, name, role = 'user', language = 'en', avatar }: CollectorPlan, joinedAt: string) {
  return {
    id: userIdOf(username),
    name,
    email: `${username}@vellumtrove.test`,
    emailVerified: true,
    image: avatar && `avatar/${avatar}`,
    createdAt: joinedAt,
    updatedAt: joinedAt,
    username,
    displayUsername: name,
    language,
    role,
  };
}
