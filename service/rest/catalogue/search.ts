/*
 * Searches the catalogue and the users, and suggests records when there is no text yet, by asking
 * the ordinary list functions for their first page. Each kind pairs a key of the answer with a
 * function that turns the records of one list into hits. findHits runs the wanted kinds one after
 * the other, and its two callers differ in the kinds and the list settings that they pass.
 */
import type { z } from 'zod';
import { SEARCH_LIMIT_DEFAULT, type SearchEntityType } from '@/domain/enums/search';
import { joinNames } from '@/domain/joinNames';
import type { Label } from '@/domain/records/catalogue';
import type { GlobalSearchAnswer, SearchResult, SearchResultsByType } from '@/domain/records/search';
import type { globalSearchSchema } from '@/domain/schemas/search';
import type { Database } from '../../database/Database';
import type { Reader } from '../../http/reader';
import { listProfiles } from '../profiles/listProfiles';
import { listAlbums } from './albums/listAlbums';
import { listArtists } from './artists/listArtists';
import { listLabels } from './labels/listLabels';
import { listMembers } from './members/listMembers';

type List = { page: number; pageSize: number; name?: string; includeProposed?: boolean; sortBy?: 'personalized' };

/**
 * What find returns lacks the type, which findHits adds from the same entry, so a kind states its
 * type just once.
 */
type Kind = {
  key: keyof SearchResultsByType;
  type: SearchEntityType;
  find: (database: Database, reader: Reader, list: List) => Omit<SearchResult, 'type'>[];
};

/**
 * Artists, albums and members fit as well, since they have the fields of a label that are read
 * here. An empty subtitle becomes undefined.
 */
function toHit({ id, publicId, name, image, imageVariants, proposal }: Label, subtitle?: string) {
  return { id, publicId, title: name, subtitle: subtitle || undefined, image, imageVariants, proposal };
}

/** Hits are the heads of the lists, so "See all" finds whatever a search has found. */
const kinds: Kind[] = [
  {
    key: 'artists',
    type: 'ARTIST',
    // The three arguments of find are passed on unchanged, so paging, text and order are left to
    // the list function.
    find: (...request) => listArtists(...request).data.map((artist) => toHit(artist, artist.label?.name)),
  },
  {
    key: 'albums',
    type: 'ALBUM',
    find: (...request) => listAlbums(...request).data.map((album) => toHit(album, joinNames(album.artists))),
  },
  {
    key: 'members',
    type: 'MEMBER',
    find: (...request) => listMembers(...request).data.map((member) => toHit(member, member.mainArtist?.name)),
  },
  {
    key: 'users',
    type: 'USER',
    // Profiles take the text as search rather than name, so it is renamed and the rest of the list
    // passed on. The title falls back to the username when there is no display name.
    find: (database, reader, { name, ...list }) =>
      listProfiles(database, reader, { ...list, search: name }).data.map((user) => ({
        id: user.id,
        title: user.displayUsername ?? user.username ?? '',
        subtitle: `@${user.username}`,
        image: user.image,
        imageVariants: user.imageVariants,
      })),
  },
  { key: 'labels', type: 'LABEL', find: (...request) => listLabels(...request).data.map((label) => toHit(label)) },
];

/**
 * A wanted kind without hits still gets its key, with an empty list; other kinds have no key.
 */
function findHits(database: Database, reader: Reader, wanted: Kind[], list: List): SearchResultsByType {
  return Object.fromEntries(
    wanted.map(({ key, type, find }) => [key, find(database, reader, list).map((hit) => ({ ...hit, type }))]),
  );
}

/** Looks through names, aliases and usernames. Names that begin with the text come first. */
export function searchEverything(
  database: Database,
  reader: Reader,
  { q, limit, type, includeProposed }: z.output<typeof globalSearchSchema>,
): GlobalSearchAnswer {
  // An empty text ends here, before any list is read, and the answer has no keys.
  if (!q) return { byType: {} };
  // Without a type every kind stays; with 'ALBUM' the answer has the key albums alone.
  const wanted = kinds.filter((kind) => !type || kind.type === type);
  return { byType: findHits(database, reader, wanted, { page: 0, pageSize: limit, name: q, includeProposed }) };
}

/** A few records of each kind, starting from the collector's favourites. */
export const suggest = (database: Database, reader: Reader): SearchResultsByType =>
  findHits(database, reader, kinds, { page: 0, pageSize: SEARCH_LIMIT_DEFAULT, sortBy: 'personalized' });
