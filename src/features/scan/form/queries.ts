/*
 * Loads the lists from which the scan form's selects and its picker of existing backs are filled.
 * Artists, members' and albums' searches, and pobs, are paged through a shared hook, while
 * versions arrive in one request and are filtered on the device. Each query key carries the inputs
 * that shape its request, so a changed selection gets its own cache entry. Albums and members wait
 * for an artist; versions and existing backs wait for an album.
 */
import { infiniteQueryOptions, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import type { TFunction } from 'i18next';
import { useCallback, useMemo } from 'react';
import { apiClient } from '@/core/api/client';
import type { ApiParams } from '@/core/api/requestUrl';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Album, AlbumVersion, MemberDetail, PobDetail, VersoPage } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';
import { getAlbumTypeLabel } from '@/features/catalogue/albumTypeLabel';
import {
  type CatalogueSelectOption,
  type SelectOptionsState,
  toCatalogueSelectOption,
  withGroupsInSubtitle,
} from '@/features/catalogue/options/selectOptions';
import { useInfiniteSelectOptions } from '@/features/catalogue/options/useInfiniteSelectOptions';
import { limitSearchText } from '@/features/catalogue/searchText';
import type { AlbumSortField } from './formState';

const ALBUM_OPTIONS_PAGE_SIZE = 30;
const MEMBER_OPTIONS_PAGE_SIZE = 30;
const POB_OPTIONS_PAGE_SIZE = 50;
const VERSOS_PAGE_SIZE = 24;

type Chosen = readonly { id: string }[];
type AlbumSort = { field: AlbumSortField; order: 'asc' | 'desc' };

const idsOf = (chosen: Chosen) => chosen.map(({ id }) => id);

/**
 * Passing the query's signal on lets the request be aborted when the query is cancelled. A failed
 * request rejects, which is how the query learns of the error.
 */
async function fetchList<List>(path: string, params: ApiParams, signal: AbortSignal): Promise<List> {
  return (await apiClient.get<List>(path, { params, signal })).data;
}

/**
 * Artist ids travel as one comma-separated value, such as `a1,a2`. An empty name becomes
 * undefined, so no blank filter is set. Pages count from zero.
 */
const buildAlbumOptionsQueryParams = (artists: Chosen, name: string, sort: AlbumSort, page = 0) => ({
  fromArtistIds: idsOf(artists).join(','),
  name: name || undefined,
  page,
  pageSize: ALBUM_OPTIONS_PAGE_SIZE,
  includeProposed: true,
  sortBy: sort.field,
  sortOrder: sort.order,
});

function toAlbumOption(
  album: Pick<Album, 'id' | 'name' | 'image' | 'proposal'> & Partial<Pick<Album, 'type' | 'isCompleted'>>,
  t: TFunction,
): CatalogueSelectOption {
  const option = toCatalogueSelectOption(album, t('search.pendingProposal'));
  // The `disabled` flag set here is what `hasCompletedAlbum` looks for in the selection, so
  // dropping it would let a completed album pass that check. A subtitle the option already has
  // takes precedence over the completeness text.
  if (album.isCompleted)
    return { ...option, subtitle: option.subtitle ?? t('album.catalogueComplete'), disabled: true };
  return { ...option, subtitle: option.subtitle ?? (album.type ? getAlbumTypeLabel(t, album.type) : undefined) };
}

export function useAlbumOptions(artists: Chosen, search: string, sort: AlbumSort = { field: 'name', order: 'asc' }) {
  const { t } = useAppTranslation();
  // The limited text goes into both the key and the request. Using the raw search in just one of
  // them would let the cache entry and the results it holds disagree.
  const name = limitSearchText(search);
  return useInfiniteSelectOptions({
    queryKey: [
      'albums',
      'scan-options',
      { artistIds: idsOf(artists), name, pageSize: ALBUM_OPTIONS_PAGE_SIZE, sort, includeProposed: true },
    ],
    fetchPage: (page, signal) =>
      fetchList<Page<Album>>('/albums', buildAlbumOptionsQueryParams(artists, name, sort, page), signal),
    toOption: useCallback((album: Album) => toAlbumOption(album, t), [t]),
    enabled: artists.length > 0,
  });
}

const buildMemberOptionsQueryParams = (artists: Chosen, name: string, page = 0) => ({
  fromArtistIds: idsOf(artists).join(','),
  name: name || undefined,
  page,
  pageSize: MEMBER_OPTIONS_PAGE_SIZE,
  includeProposed: true,
  // The members of one group come in the group's own order.
  sortBy: artists.length === 1 ? undefined : 'name',
  sortOrder: 'asc',
});

/**
 * Mirrors the album list, but the sort order is absent from the key because it follows from the
 * number of artists, which the key already contains through their ids.
 */
export function useMemberOptions(artists: Chosen, search: string) {
  const { t } = useAppTranslation();
  const name = limitSearchText(search);
  return useInfiniteSelectOptions({
    queryKey: [
      'members',
      'scan-options',
      { artistIds: idsOf(artists), name, pageSize: MEMBER_OPTIONS_PAGE_SIZE, includeProposed: true },
    ],
    fetchPage: (page, signal) =>
      fetchList<Page<MemberDetail>>('/members', buildMemberOptionsQueryParams(artists, name, page), signal),
    toOption: useCallback(
      (member: MemberDetail) =>
        withGroupsInSubtitle(
          toCatalogueSelectOption(member, t('search.pendingProposal')),
          member.artists.map(({ artist }) => artist.name),
        ),
      [t],
    ),
    enabled: artists.length > 0,
    dedupeById: true,
  });
}

/**
 * Takes no artists or albums, unlike the other lists here, so the search text alone narrows it.
 */
export function usePobOptions(search: string) {
  const { t } = useAppTranslation();
  const name = limitSearchText(search);
  // Shared by the key and the request so that the two can't drift apart.
  const list = { includeProposed: true, pageSize: POB_OPTIONS_PAGE_SIZE };
  return useInfiniteSelectOptions({
    queryKey: ['pobs', 'scan-options', { search: name, ...list }],
    fetchPage: (page, signal) => fetchList<Page<PobDetail>>('/pobs', { name, page, ...list }, signal),
    toOption: useCallback((pob: PobDetail) => toCatalogueSelectOption(pob, t('search.pendingProposal')), [t]),
  });
}

/** Albums have few versions: all come at once, and the search only filters them. */
export function useVersionOptions(albums: Chosen, search: string): SelectOptionsState {
  const albumIds = idsOf(albums);
  // The search is not part of the key, so typing filters the loaded versions without a new
  // request.
  const { data, isLoading, isError, isPaused, isFetching, refetch } = useQuery({
    queryKey: ['albumVersions', { albumIds }],
    queryFn: ({ signal }) => fetchList<AlbumVersion[]>('/albums/versions', { ids: albumIds.join(',') }, signal),
    enabled: albumIds.length > 0,
  });
  // Matching ignores case and surrounding spaces: ` HOLO ` finds `Holo B`. An empty search matches
  // every version, and the list is empty until data arrives.
  const options = useMemo(
    () =>
      (data ?? [])
        .filter(({ version }) => version.toLowerCase().includes(search.trim().toLowerCase()))
        .map(({ id, version }) => ({ id, name: version })),
    [data, search],
  );
  async function retry() {
    await refetch();
  }
  return { options, isLoading, isError, isPaused, isFetching, retry };
}

function existingVersosQueryOptions(albums: Chosen, enabled: boolean) {
  // Sorting makes the key independent of the order of picking: `b` then `a` gives `a,b` either
  // way. `idsOf` returns a new array, so the in-place sort leaves the selection untouched.
  const albumIds = idsOf(albums).sort().join(',');
  return infiniteQueryOptions({
    queryKey: ['photocards', 'existing-versos', albumIds],
    queryFn: ({ pageParam, signal }) =>
      fetchList<VersoPage>('/versos', { albumIds, page: pageParam, pageSize: VERSOS_PAGE_SIZE }, signal),
    initialPageParam: 0,
    // Since pages count from zero, the number of loaded pages is the index of the next. With a
    // total of 50 and 24 per page, 24 loaded asks for page 1, 48 asks for page 2, and 50 ends the
    // list.
    getNextPageParam: ({ total }, pages) =>
      pages.reduce((loaded, { items }) => loaded + items.length, 0) < total ? pages.length : undefined,
    enabled: enabled && albums.length > 0,
  });
}

/** The backs that cards of these albums already have. */
export const useExistingVersos = (albums: Chosen, enabled: boolean) =>
  useInfiniteQuery(existingVersosQueryOptions(albums, enabled));
