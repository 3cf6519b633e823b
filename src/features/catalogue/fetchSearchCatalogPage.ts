/*
 * Reads one page of a search over five kinds of record through a single request path. The `lists`
 * table gives each kind its endpoint, the name of its text parameter and its order, and
 * `CatalogRecords` ties the kind to the record type that comes back.
 */
import { apiClient } from '@/core/api/client';
import type { SearchCatalogType } from '@/core/navigation/routes';
import type { Album, Artist, Label, Member } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';
import type { ProfileSummary } from '@/domain/records/profiles';
import { limitSearchText, MIN_SEARCH_LENGTH } from './searchText';

const PAGE_SIZE = 30;

/** The record that the list of each kind holds. */
export type CatalogRecords = { ARTIST: Artist; ALBUM: Album; MEMBER: Member; LABEL: Label; USER: ProfileSummary };

/**
 * Profiles differ from the rest: their text goes under `search`, and no sort direction is sent.
 */
const lists = {
  ARTIST: { path: '/artists', textParameter: 'name', order: { sortBy: 'personalized', sortOrder: 'asc' } },
  MEMBER: { path: '/members', textParameter: 'name', order: { sortBy: 'personalized', sortOrder: 'asc' } },
  ALBUM: { path: '/albums', textParameter: 'name', order: { sortBy: 'releaseDate', sortOrder: 'desc' } },
  LABEL: { path: '/labels', textParameter: 'name', order: { sortBy: 'name', sortOrder: 'asc' } },
  USER: { path: '/profiles', textParameter: 'search', order: { sortBy: 'followers' } },
} as const;

interface CatalogPageRequest<Entity> {
  entity: Entity;
  /** A text too short to search for lists the whole kind. */
  query: string;
  page: number;
  includeProposed?: boolean;
}

/** One page of the artists, albums, members, labels or collectors whose name holds a text. */
export async function fetchSearchCatalogPage<Entity extends SearchCatalogType>({
  entity,
  query,
  page,
  includeProposed,
}: CatalogPageRequest<Entity>): Promise<Page<CatalogRecords[Entity]>> {
  const { path, textParameter, order } = lists[entity];
  // An artist search for page 2 gives `page: 2`, `pageSize: 30`, the text under `name`, and
  // `personalized` with `asc`. A text below the minimum length leaves `name` undefined, and a
  // false `includeProposed` becomes undefined as well, so neither is sent as a value.
  const params = {
    page,
    pageSize: PAGE_SIZE,
    [textParameter]: query.length >= MIN_SEARCH_LENGTH ? limitSearchText(query) : undefined,
    ...order,
    includeProposed: includeProposed || undefined,
  };
  const { data } = await apiClient.get<Page<CatalogRecords[Entity]>>(path, { params });
  return data;
}
