/*
 * Keeps six search texts in one reducer and feeds five of them, with the choices made so far, to
 * the hooks that load the options. Artist, album and POB texts pass through a debounce first;
 * member and version texts go on as typed. The lists, the handlers that set the texts and a
 * flattened view of the paged existing backs come back in one object.
 */
import { useReducer } from 'react';
import { useArtistOptions } from '@/features/catalogue/options/useArtistOptions';
import { useProfile } from '@/features/collectors/queries';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';
import type { ScanMetadataFormState } from './formState';
import { useAlbumOptions, useExistingVersos, useMemberOptions, usePobOptions, useVersionOptions } from './queries';
import type { VersoMode } from './verso/versoState';

const SEARCH_DELAY_MS = 300;

const initialScanMetadataSearchState = {
  albumSearch: '',
  artistSearch: '',
  memberSearch: '',
  photocardTypeSearch: '',
  pobSearch: '',
  versionSearch: '',
};

type ScanMetadataSearchState = typeof initialScanMetadataSearchState;

/**
 * `field` names the one text to replace; the other five stay, so typing in one field leaves the
 * rest alone.
 */
const scanMetadataSearchReducer = (
  state: ScanMetadataSearchState,
  { field, value }: { field: keyof ScanMetadataSearchState; value: string },
): ScanMetadataSearchState => ({ ...state, [field]: value });

type Choices = Pick<ScanMetadataFormState, 'selectedArtists' | 'selectedAlbums' | 'albumSortField'> & {
  versoMode: VersoMode;
};

/** Holds the search texts of the metadata form, and loads what its fields offer for the choices made so far. */
export function useScanMetadataOptions({ selectedArtists, selectedAlbums, albumSortField, versoMode }: Choices) {
  const [search, dispatch] = useReducer(scanMetadataSearchReducer, initialScanMetadataSearchState);
  const searchIn = (field: keyof ScanMetadataSearchState) => (value: string) => dispatch({ field, value });

  // Undefined until the profile has loaded, so useArtistOptions has to work without it at first.
  const stannedArtistIds = useProfile().data?.stans.map(({ artistId }) => artistId);
  // Names sort upwards, while the other sort fields start from the greatest value: 'releaseDate'
  // gives the newest albums first.
  const options = {
    artists: useArtistOptions(useDebouncedValue(search.artistSearch, SEARCH_DELAY_MS), stannedArtistIds),
    members: useMemberOptions(selectedArtists, search.memberSearch),
    albums: useAlbumOptions(selectedArtists, useDebouncedValue(search.albumSearch, SEARCH_DELAY_MS), {
      field: albumSortField,
      order: albumSortField === 'name' ? 'asc' : 'desc',
    }),
    versions: useVersionOptions(selectedAlbums, search.versionSearch),
    pobs: usePobOptions(useDebouncedValue(search.pobSearch, SEARCH_DELAY_MS)),
  };
  const versos = useExistingVersos(selectedAlbums, versoMode === 'select');

  // isLoadingError covers a failed first load only, so a failed further page leaves the backs
  // already loaded in view. A query paused offline is neither loading nor failed, hence the
  // separate check for missing data.
  return {
    search,
    searchHandlers: {
      album: searchIn('albumSearch'),
      artist: searchIn('artistSearch'),
      member: searchIn('memberSearch'),
      photocardType: searchIn('photocardTypeSearch'),
      pob: searchIn('pobSearch'),
      version: searchIn('versionSearch'),
    },
    options,
    existingVersosData: versos.data?.pages.flatMap(({ items }) => items) ?? [],
    isLoadingExistingVersos: versos.isLoading,
    existingVersosHasMore: versos.hasNextPage,
    existingVersosFetchingMore: versos.isFetchingNextPage,
    // A list that waits for the network must not look empty.
    existingVersosError: versos.isLoadingError || (versos.isPaused && !versos.data),
    loadMoreExistingVersos: () => void versos.fetchNextPage(),
    // The promise is handed back so that the caller can wait for the retry.
    retryExistingVersos: () => versos.refetch(),
  };
}

export type ScanMetadataOptions = ReturnType<typeof useScanMetadataOptions>;
