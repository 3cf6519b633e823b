import { useQuery } from '@tanstack/react-query';
import { useCallback, useMemo } from 'react';
import { apiClient } from '@/core/api/client';
import type { ApiParams } from '@/core/api/requestUrl';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Artist } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';
import { limitSearchText } from '../searchText';
import {
  type CatalogueSelectOption,
  type SelectOptionsState,
  toCatalogueSelectOption,
  withGroupsInSubtitle,
} from './selectOptions';
import { useInfiniteSelectOptions } from './useInfiniteSelectOptions';

export interface ArtistSelectOption extends CatalogueSelectOption {
  /** Whether the signed-in user may edit the artist. */
  canUpdate?: boolean;
}

const LIST = { pageSize: 30, includeProposed: true };
const MAX_FIRST_ARTISTS = 20;

function mergeStannedArtistsFirst<Item extends { id: string }>(first: Item[], rest: Item[]): Item[] {
  const firstIds = new Set(first.map(({ id }) => id));
  return [...first, ...rest.filter(({ id }) => !firstIds.has(id))];
}

async function fetchArtists(params: ApiParams, signal: AbortSignal): Promise<Page<Artist>> {
  const byName = { sortBy: 'name', sortOrder: 'asc', ...params };
  return (await apiClient.get<Page<Artist>>('/artists', { params: byName, signal })).data;
}

/** In the order of the ids, without those that the service doesn't know. */
async function fetchArtistsByIds(ids: string[], signal: AbortSignal): Promise<Artist[]> {
  const { data } = await fetchArtists({ ids, page: 0, pageSize: ids.length }, signal);
  return ids.flatMap((id) => data.find((artist) => artist.id === id) ?? []);
}

/** The catalogue's artists by name, proposed ones included. Without a search, those of `firstArtistIds` come first. */
export function useArtistOptions(
  search: string,
  firstArtistIds: readonly string[] = [],
): Required<SelectOptionsState<ArtistSelectOption>> {
  const { t } = useAppTranslation();
  const toOption = useCallback(
    (artist: Artist): ArtistSelectOption => ({
      ...withGroupsInSubtitle(
        toCatalogueSelectOption(artist, t('search.pendingProposal')),
        artist.parents?.map(({ name }) => name) ?? [],
      ),
      canUpdate: artist.actions?.update,
    }),
    [t],
  );

  const name = limitSearchText(search);
  const list = useInfiniteSelectOptions({
    queryKey: name ? ['artists', 'scan-search', { name, ...LIST }] : ['artists', 'scan-options', LIST],
    fetchPage: (page, signal) => fetchArtists({ page, ...LIST, name }, signal),
    toOption,
  });

  const ids = firstArtistIds.slice(0, MAX_FIRST_ARTISTS);
  const showsFirst = ids.length > 0 && !name;
  const lookup = useQuery({
    queryKey: ['artists', 'stanned', ids],
    queryFn: ({ signal }) => fetchArtistsByIds(ids, signal),
    enabled: showsFirst,
  });
  const first = showsFirst ? lookup : undefined;

  const firstArtists = first?.data;
  const options = useMemo(
    () => (firstArtists ? mergeStannedArtistsFirst(firstArtists.map(toOption), list.options) : list.options),
    [firstArtists, list.options, toOption],
  );
  const either = (flag: 'isLoading' | 'isError' | 'isPaused' | 'isFetching') => list[flag] || Boolean(first?.[flag]);

  return {
    ...list,
    options,
    isLoading: either('isLoading'),
    isError: either('isError'),
    isPaused: either('isPaused'),
    isFetching: either('isFetching'),
    async retry() {
      await Promise.allSettled([list.isError ? list.retry() : undefined, first?.isError ? first.refetch() : undefined]);
    },
  };
}
