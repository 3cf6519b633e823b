import { keepPreviousData, queryOptions, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { fillAbsent } from '@/core/api/fillAbsent';
import { pathSegment } from '@/core/api/pathSegment';
import type { AlbumDetail, Artist, ArtistDetail, MemberDetail } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';

interface ArtistsOptions {
  limit?: number;
  /** A field and a direction, as in "name:asc". */
  sort?: string;
  search?: string;
  enabled?: boolean;
}

/** The catalogue's artists, page by page. */
export function useArtists({ limit = 50, sort = 'name:asc', search, enabled = true }: ArtistsOptions = {}) {
  const [sortBy = 'name', sortOrder = 'asc'] = sort.split(':');
  return useInfiniteQuery({
    queryKey: ['artists', { limit, sort, search }],
    queryFn: async ({ pageParam, signal }) => {
      const params = { page: pageParam, pageSize: limit, sortBy, sortOrder, name: search };
      const { data } = await apiClient.get<Page<Artist>>('/artists', { params, signal });
      return data;
    },
    initialPageParam: 0,
    getNextPageParam: ({ page, totalPages }, pages) => (page + 1 < totalPages ? pages.length : undefined),
    // While a new search runs, the last answer stays on screen.
    placeholderData: keepPreviousData,
    enabled,
  });
}

interface RecordRequest<Detail> {
  path: string;
  publicId: string;
  includeProposed: boolean;
  /** What the service may leave out. */
  defaults: Partial<Detail>;
}

async function fetchRecord<Detail extends object>({
  path,
  publicId,
  includeProposed,
  defaults,
}: RecordRequest<Detail>): Promise<Detail> {
  if (!publicId) throw new Error('Public ID is required');
  const params = { includeProposed: includeProposed || undefined };
  const { data } = await apiClient.get<Detail>(`${path}/${pathSegment(publicId)}`, { params });
  return fillAbsent(data, defaults);
}

const artistDefaults: Partial<ArtistDetail> = {
  aliases: [],
  countries: [],
  children: [],
  members: [],
  albums: [],
  photocardsCount: 0,
};
const albumDefaults: Partial<AlbumDetail> = { artists: [], versions: [], photocardCount: 0 };
const memberDefaults: Partial<MemberDetail> = { aliases: [], artists: [] };

/** Pages ask with `includeProposed`, and so find what `useDetailPrefetchIntent` has fetched for them. */
export const artistQueryOptions = (publicId: string, includeProposed = false) =>
  queryOptions({
    queryKey: ['artist', publicId, includeProposed],
    queryFn: () => fetchRecord({ path: '/artists', publicId, includeProposed, defaults: artistDefaults }),
    enabled: Boolean(publicId),
  });

export const useArtist = (publicId: string, includeProposed = false) =>
  useQuery(artistQueryOptions(publicId, includeProposed));

/** An album comes with its reader's own copies, so its entries are kept apart by user. */
export const albumKeys = {
  /** The prefix of the entries with and without `includeProposed`. */
  details: (publicId: string, userId: string | undefined) => ['album', publicId, userId ?? 'anonymous'] as const,
  detail: (publicId: string, userId: string | undefined, includeProposed = false) =>
    [...albumKeys.details(publicId, userId), includeProposed] as const,
};

export const albumQueryOptions = (publicId: string, userId: string | undefined, includeProposed = false) =>
  queryOptions({
    queryKey: albumKeys.detail(publicId, userId, includeProposed),
    queryFn: () => fetchRecord({ path: '/albums', publicId, includeProposed, defaults: albumDefaults }),
    enabled: Boolean(publicId),
  });

export const useAlbum = (publicId: string, userId: string | undefined, includeProposed = false) =>
  useQuery(albumQueryOptions(publicId, userId, includeProposed));

export const memberQueryOptions = (publicId: string, includeProposed = false) =>
  queryOptions({
    queryKey: ['member', publicId, includeProposed],
    queryFn: () => fetchRecord({ path: '/members', publicId, includeProposed, defaults: memberDefaults }),
    enabled: Boolean(publicId),
  });

export const useMember = (publicId: string, includeProposed = false) =>
  useQuery(memberQueryOptions(publicId, includeProposed));
