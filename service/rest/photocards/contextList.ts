import { sql } from 'kysely';
import type { PhotocardContext } from '@/domain/schemas/photocardContext';
import type { Database } from '../../database/Database';
import { contains, query } from '../../database/query';
import { SortedList } from '../../database/SortedList';
import { selectHoldings } from '../collection/holdings';
import { selectAlbumItems } from './albumItems';
import { cardsOfAlbums, cardsOfArtists, cardsOfMembers, latestReleaseOf } from './cardsOf';

export type ContextRow = {
  photocardId: string;
  sortKey: string;
  /** 0 or 1. */
  isPob: number;
  memberId: string | null;
  memberName: string | null;
};

type Context<Type> = Extract<PhotocardContext, { type: Type }>;

/** Only an album's list tells members and POBs apart. */
const plainItem = [
  sql<number>`0`.as('isPob'),
  sql<null>`null`.as('memberId'),
  sql<null>`null`.as('memberName'),
] as const;

/** All that a context lists, in its order. */
export function getContextList(database: Database, readerId: string, context: PhotocardContext) {
  if (context.type === 'album') return new SortedList<ContextRow>(database, selectAlbumItems(context), 'asc');
  const rows = context.type === 'collection' ? selectHeldCards(context) : selectCatalogueCards(readerId, context);
  return new SortedList<ContextRow>(database, rows, 'desc');
}

/** A card in several statuses stands where it first came in, so that one more status doesn't move it. */
const selectHeldCards = ({ userId, ...filters }: Context<'collection'>) =>
  selectHoldings(userId, filters)
    .select(['photocardId', sql<string>`min(createdAt) || photocardId`.as('sortKey')])
    .select(plainItem)
    .groupBy('photocardId');

function selectCatalogueCards(readerId: string, context: Context<'artist' | 'member' | 'home' | 'search'>) {
  const isByRelease = 'sort' in context && context.sort === 'albumReleaseDate';
  const release = isByRelease ? sql`coalesce(${latestReleaseOf(sql.ref('photocard.id'))}, '-')` : sql`''`;
  let cards = query
    .selectFrom('photocard')
    .select(['id as photocardId', sql<string>`${release} || createdAt || id`.as('sortKey')])
    .select(plainItem)
    .where('proposal', '=', 'approved');

  switch (context.type) {
    case 'artist':
      return cards.where('id', 'in', cardsOfArtists([context.artistId]));
    case 'member':
      if (context.artistId) cards = cards.where('id', 'in', cardsOfArtists([context.artistId]));
      if (context.albumIds?.length) cards = cards.where('id', 'in', cardsOfAlbums(context.albumIds));
      return cards.where('id', 'in', cardsOfMembers([context.memberId]));
    case 'home': {
      const stans = query.selectFrom('stan').select('artistId as id').where('userId', '=', readerId);
      return context.followedOnly ? cards.where('id', 'in', cardsOfArtists(stans)) : cards;
    }
    case 'search':
      // "iden soft landing" names a member and an album of theirs.
      return context.query.split(/\s+/).reduce((found, word) => found.where('id', 'in', selectCardsNamed(word)), cards);
  }
}

/** By the artist, a member or an album. */
function selectCardsNamed(text: string) {
  const named = (table: 'artist' | 'member' | 'album') =>
    query
      .selectFrom(table)
      .select('id')
      .where(contains(sql.ref('name'), text));
  return cardsOfArtists(named('artist'))
    .unionAll(cardsOfMembers(named('member')))
    .unionAll(cardsOfAlbums(named('album')));
}
