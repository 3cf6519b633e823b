import type { Proposal } from '@/domain/enums/proposals';
import type { ArtistDetail } from '@/domain/records/catalogue';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { notFound } from '../../../http/ServiceError';
import { readArtistActions } from '../../proposals/rights';
import { listAlbumsOfArtist } from '../albums/listAlbums';
import { countCardsOfArtist } from '../cardCounts';
import { isReadable, type Visibility, visibleStates } from '../visibility';
import { readLineUps } from './readLineUps';
import { readOrigins } from './readOrigins';

export function readArtist(
  database: Database,
  reader: Reader,
  idOrPublicId: string,
  visibility: Visibility,
): ArtistDetail {
  const row = database.get(
    query
      .selectFrom('artist')
      .select(['id', 'publicId', 'name', 'aliases', 'countries', 'imageKey', 'proposal'])
      .select(['debutDate', 'disbandDate', 'problematic', 'soloist', 'proposalRevision', 'createdById'])
      .where((eb) => eb('id', '=', idOrPublicId).or('publicId', '=', idOrPublicId))
      .where(isReadable(reader, visibility)),
  );
  if (!row) throw notFound('Artist');

  const pictured = withPicture(reader.origin);
  const actionsOf = readArtistActions(database, reader.userId);
  const withActions = <Row extends { proposal: Proposal; createdById: string | null }>({
    createdById,
    ...rest
  }: Row) => ({
    ...rest,
    actions: actionsOf({ proposal: rest.proposal, createdById }),
  });
  const artist = withActions(pictured(row));
  const children = query
    .selectFrom('artistParent')
    .innerJoin('artist', 'id', 'childId')
    .select(['id', 'publicId', 'name', 'imageKey', 'proposal', 'createdById'])
    .where('parentId', '=', artist.id)
    .where('proposal', 'in', visibleStates(visibility))
    .orderBy('debutDate');
  return {
    ...artist,
    ...readOrigins(database, reader, [artist.id], visibility)(artist.id),
    children: database.all(children).map(pictured).map(withActions),
    members: readLineUps(database, reader, [artist.id], visibility)(artist.id),
    albums: listAlbumsOfArtist(database, reader, artist.id, visibility),
    photocardsCount: countCardsOfArtist(database, artist.id),
  };
}
