/*
 * Copies a photocard for a message and later describes that copy to a reader. takeSnapshot reads
 * the names and the picture's key once; describeAttachment works from the stored copy and asks the
 * database only whether the card is still available. A message therefore keeps showing the card as
 * it was when copied, even if the card is changed or deleted afterwards.
 */
import type { PhotocardAttachment } from '@/domain/records/chat';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { describePicture } from '../../http/pictures';
import { visibleStates } from '../catalogue/visibility';

/** It keeps the picture's key: the address depends on who reads the message. */
export type StoredAttachment = {
  photocardId: string;
  imageKey: string;
  memberNames: string[];
  artistNames: string[];
  albumNames: string[];
};

/**
 * Kysely's builders are immutable: where returns a new query, so these three can be shared by all
 * calls without gathering conditions.
 */
const members = query.selectFrom('photocardMember').innerJoin('member', 'id', 'memberId').select('name');
const artists = query.selectFrom('photocardArtist').innerJoin('artist', 'id', 'artistId').select('name');
const albums = query.selectFrom('photocardAlbum').innerJoin('album', 'id', 'albumId').select('name');

const toNames = (rows: { name: string }[]) => rows.map(({ name }) => name);

/** The card as it is now, or undefined if there is none of that id. */
export function takeSnapshot(database: Database, photocardId: string): StoredAttachment | undefined {
  // Looked up without regard to its proposal state, so a caller that cares has to ask
  // isPhotocardAvailable.
  const card = database.get(query.selectFrom('photocard').select('imageKey').where('id', '=', photocardId));
  if (!card) return undefined;
  return {
    photocardId,
    imageKey: card.imageKey,
    memberNames: toNames(database.all(members.where('photocardId', '=', photocardId))),
    artistNames: toNames(database.all(artists.where('photocardId', '=', photocardId))),
    albumNames: toNames(database.all(albums.where('photocardId', '=', photocardId))),
  };
}

/**
 * A card that is still proposed counts as available; one that is rejected, withdrawn or deleted
 * doesn't.
 */
export const isPhotocardAvailable = (database: Database, photocardId: string): boolean =>
  database.get(
    query
      .selectFrom('photocard')
      .select('id')
      .where('id', '=', photocardId)
      .where('proposal', 'in', visibleStates({ includeProposed: true })),
  ) !== undefined;

export function describeAttachment(
  database: Database,
  origin: string,
  { photocardId, imageKey, ...names }: StoredAttachment,
  note: string,
): PhotocardAttachment {
  const available = isPhotocardAvailable(database, photocardId);
  // The id is given out only while the card is available, and an empty note becomes null.
  return {
    kind: 'photocard',
    photocardId: available ? photocardId : null,
    available,
    note: note || null,
    snapshot: { ...names, ...describePicture(origin, imageKey) },
  };
}
