import type { Photocard } from '@/domain/records/photocards';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { describePicture, withPicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';

const link = ['photocardId as ownerId', 'id', 'publicId', 'name', 'imageKey'] as const;

const cards = query
  .selectFrom('photocard')
  .leftJoin('verso', 'verso.id', 'versoId')
  .select(['photocard.id', 'type', 'proposal', 'createdAt', 'imageWidth', 'imageHeight'])
  .select(['photocard.imageKey', 'verso.imageKey as versoKey']);
const artists = query.selectFrom('photocardArtist').innerJoin('artist', 'id', 'artistId').select(link);
const members = query.selectFrom('photocardMember').innerJoin('member', 'id', 'memberId').select(link);
const albums = query
  .selectFrom('photocardAlbum')
  .innerJoin('album', 'id', 'albumId')
  .select(link)
  .select(['releaseDate', 'type', 'isCompleted']);
const albumArtists = query
  .selectFrom('albumArtist')
  .innerJoin('artist', 'id', 'artistId')
  .select(['albumId as ownerId', 'name'])
  .orderBy('rank');
const versions = query
  .selectFrom('photocardVersion')
  .innerJoin('albumVersion', 'id', 'albumVersionId')
  .select(['photocardId as ownerId', 'id', 'version']);
const pobs = query
  .selectFrom('photocardPob')
  .innerJoin('pob', 'id', 'pobId')
  .select(['photocardId as ownerId', 'id', 'name']);

/**
 * The cards with these ids, in no set order; unknown ids are left out, as are the rejected cards of others. Whatever
 * shows cards (a list, a binder, a trade, a message) finds their ids and leaves the rest to this.
 */
export function readPhotocards(database: Database, { origin, userId }: Reader, ids: readonly string[]): Photocard[] {
  const artistsOf = database.groups(artists.where('photocardId', 'in', ids));
  const membersOf = database.groups(members.where('photocardId', 'in', ids));
  const albumsOf = database.groups(albums.where('photocardId', 'in', ids));
  const versionsOf = database.groups(versions.where('photocardId', 'in', ids));
  const pobsOf = database.groups(pobs.where('photocardId', 'in', ids));
  const albumIds = query.selectFrom('photocardAlbum').select('albumId').where('photocardId', 'in', ids);
  const artistsOfAlbum = database.groups(albumArtists.where('albumId', 'in', albumIds));

  const readable = cards.where((eb) => eb('proposal', '!=', 'rejected').or('createdById', '=', userId));

  return database.all(readable.where('photocard.id', 'in', ids)).map(({ imageKey, versoKey, ...card }) => {
    const back = describePicture(origin, versoKey);
    return {
      ...card,
      ...describePicture(origin, imageKey),
      imageVerso: back.image,
      imageVersoVariants: back.imageVariants,
      artists: artistsOf(card.id).map(withPicture(origin)),
      members: membersOf(card.id).map(withPicture(origin)),
      albums: albumsOf(card.id)
        .map(withPicture(origin))
        .map((album) => ({ ...album, artists: artistsOfAlbum(album.id) })),
      versions: versionsOf(card.id),
      pobs: pobsOf(card.id),
    };
  });
}

export function readPhotocard(database: Database, reader: Reader, id: string): Photocard {
  const [photocard] = readPhotocards(database, reader, [id]);
  if (!photocard) throw notFound('Photocard');
  return photocard;
}

/** What a grid needs of a card: all but its type, size and back. */
export function reducePhotocard(card: Photocard): Photocard {
  const { id, proposal, createdAt, image, imageVariants } = card;
  const links = { artists: card.artists, members: card.members, albums: card.albums };
  return { id, proposal, createdAt, image, imageVariants, ...links, versions: card.versions, pobs: card.pobs };
}
