import type { Database } from '../../database/Database';
import { query } from '../../database/query';

/** The lists behind these counts hold approved cards only. */
const listedCards = query
  .selectFrom('photocard')
  .select(({ fn }) => fn.countAll<number>().as('count'))
  .where('proposal', '=', 'approved');

export function countCardsOfArtist(database: Database, artistId: string): number {
  const cards = listedCards.innerJoin('photocardArtist', 'photocardId', 'id').where('artistId', '=', artistId);
  return database.get(cards)?.count ?? 0;
}

export function countCardsOfAlbum(database: Database, albumId: string): number {
  const cards = listedCards.innerJoin('photocardAlbum', 'photocardId', 'id').where('albumId', '=', albumId);
  return database.get(cards)?.count ?? 0;
}

export function countCardsOfMemberByAlbum(database: Database, memberId: string): Map<string, number> {
  const counts = listedCards
    .innerJoin('photocardMember', 'photocardMember.photocardId', 'id')
    .innerJoin('photocardAlbum', 'photocardAlbum.photocardId', 'id')
    .select('albumId')
    .where('memberId', '=', memberId)
    .groupBy('albumId');
  return new Map(database.all(counts).map(({ albumId, count }) => [albumId, count]));
}
