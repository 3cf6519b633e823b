/*
 * Reads one page of a collector's activity entries and fills in what the client shows with them.
 * The entries hold ids only, so the users and cards of the whole page are fetched in one call for
 * each kind and then looked up from maps while the entries are built. The order of the page query
 * is kept throughout.
 */
import { sql } from 'kysely';
import type { ActivityEntry, ActivityPhotocard, ActivityUser } from '@/domain/records/feed';
import type { Page } from '@/domain/records/page';
import type { Photocard } from '@/domain/records/photocards';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { avatarAddress } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { readPhotocards } from '../photocards/readPhotocards';

const SHOWN_CARDS = 4;

type Paging = { page: number; pageSize: number };

/** The reader's news, the latest first. */
export function listActivities(database: Database, reader: Reader, paging: Paging): Page<ActivityEntry> {
  const page = database.page(
    query
      .selectFrom('activity')
      .leftJoin('artist', 'artist.id', 'artistId')
      .select(['activity.id', 'type', 'actorId as userId', 'targetUserId', 'photocardIds', 'metadata'])
      .select(['activity.createdAt as latestCreatedAt', 'publicId as artistId', 'name as artistName'])
      .where('recipientId', '=', reader.userId)
      .orderBy('activity.createdAt', 'desc')
      .orderBy(sql`activity.rowid`, 'desc'),
    paging,
  );
  const userIds = page.data.flatMap(({ userId, targetUserId }) => [userId, targetUserId]).filter((id) => id !== null);
  const users = readUsers(database, reader, userIds);
  // Cards past the fourth are never read, however long the entry's list is.
  const cardIds = page.data.flatMap(({ photocardIds }) => photocardIds.slice(0, SHOWN_CARDS));
  const cards = new Map(readPhotocards(database, reader, cardIds).map((card) => [card.id, toPreview(card)]));

  const data = page.data.map(({ photocardIds, artistName, ...entry }) => {
    // A card that readPhotocards doesn't return is left out and no later one takes its place, so
    // fewer than four may be shown.
    const photocards = photocardIds.slice(0, SHOWN_CARDS).flatMap((id) => cards.get(id) ?? []);
    // The count is that of the stored list, not of the previews: five ids give a count of 5 with
    // at most four photocards. The user fields stay undefined where no row was found.
    return {
      ...entry,
      user: users.get(entry.userId),
      targetUser: users.get(entry.targetUserId),
      artist: artistName === null ? null : { name: artistName },
      count: photocardIds.length,
      photocardId: photocards[0]?.id,
      photocards,
    };
  });
  return { ...page, data };
}

/**
 * Ids may repeat in the list, as a map by id needs each user once. Its key type admits null so
 * that an entry without a target can be looked up directly and gives undefined.
 */
function readUsers(database: Database, { origin }: Reader, ids: string[]): Map<string | null, ActivityUser> {
  const users = database.all(
    query.selectFrom('user').select(['id', 'username', 'displayUsername', 'image']).where('id', 'in', ids),
  );
  return new Map(users.map((user) => [user.id, { ...user, image: avatarAddress(origin, user.image) }]));
}

const namesOf = (records: readonly { name: string }[]) => records.map(({ name }) => ({ name }));

const toPreview = ({ id, image, imageVariants, artists, members, albums, versions }: Photocard): ActivityPhotocard => ({
  id,
  image,
  imageVariants,
  artists: namesOf(artists),
  members: namesOf(members),
  albums: namesOf(albums),
  versions,
});
