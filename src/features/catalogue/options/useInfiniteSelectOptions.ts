import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { getNextPageParam } from '@/core/query/getNextPageParam';
import { uniqueById } from '@/core/query/uniqueById';
import type { Page } from '@/domain/records/page';
import type { SelectOption } from '@/ui/forms/multi-select/selectOption';
import type { SelectOptionsState } from './selectOptions';

/** With `dedupeById`, a record that comes twice keeps its first place. */
function flattenSelectOptions<Item, Option extends SelectOption>(
  pages: readonly Pick<Page<Item>, 'data'>[],
  toOption: (item: Item) => Option,
  dedupeById = false,
): Option[] {
  const options = pages.flatMap(({ data }) => data.map((item) => toOption(item)));
  return dedupeById ? uniqueById(options) : options;
}

interface OptionsSource<Item, Option> {
  queryKey: QueryKey;
  fetchPage: (page: number, signal: AbortSignal) => Promise<Page<Item>>;
  /** The options are built anew whenever this function changes. */
  toOption: (item: Item) => Option;
  enabled?: boolean;
  dedupeById?: boolean;
}

/** The options of a catalogue list, which loads page by page as the select asks. */
export function useInfiniteSelectOptions<Item, Option extends SelectOption>({
  queryKey,
  fetchPage,
  toOption,
  enabled = true,
  dedupeById = false,
}: OptionsSource<Item, Option>): Required<SelectOptionsState<Option>> {
  const list = useInfiniteQuery({
    queryKey,
    queryFn: ({ pageParam, signal }) => fetchPage(pageParam, signal),
    initialPageParam: 0,
    getNextPageParam: (lastPage) => getNextPageParam(lastPage),
    enabled,
  });
  const pages = list.data?.pages;
  const options = useMemo(() => flattenSelectOptions(pages ?? [], toOption, dedupeById), [pages, toOption, dedupeById]);

  return {
    options,
    isLoading: list.isLoading,
    isError: list.isError,
    isPaused: list.isPaused,
    isFetching: list.isFetching,
    hasNextPage: list.hasNextPage,
    isFetchingNextPage: list.isFetchingNextPage,
    isFetchNextPageError: list.isFetchNextPageError,
    async fetchNextPage() {
      await list.fetchNextPage();
    },
    async retry() {
      await (list.isFetchNextPageError ? list.fetchNextPage() : list.refetch());
    },
  };
}
