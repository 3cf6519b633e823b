import {
  hashKey,
  type InfiniteData,
  onlineManager,
  type Query,
  QueryCache,
  type QueryClient,
  type QueryKey,
  type QueryObserverOptions,
} from '@tanstack/react-query';

type PagedOptions = QueryObserverOptions & { initialPageParam: unknown };

/** Whether a query is about to be read by a screen, for which it has pages from an earlier one. */
function isReopened(query: Query, options: object): options is PagedOptions {
  return 'initialPageParam' in options && query.getObserversCount() === 0 && query.state.data !== undefined;
}

const resolve = <Value>(option: Value | ((query: Query) => Value), query: Query): Value =>
  typeof option === 'function' ? (option as (query: Query) => Value)(query) : option;

/**
 * Lets go of the pages with which a list must not open: all but the first once they are old, since the first alone is
 * soon read again; and all of them when the first has made room for later ones.
 */
function startAnew(query: Query, options: PagedOptions): void {
  // Pages that can't be read again are better than none.
  if (!onlineManager.isOnline() || resolve(options.enabled, query) === false) return;

  const { pages, pageParams } = query.state.data as InfiniteData<unknown>;
  const start = hashKey([options.initialPageParam]);
  const first = pageParams.findIndex((param) => hashKey([param]) === start);
  if (first < 0) query.reset();
  else if (pages.length > 1 && query.isStaleByTime(resolve(options.staleTime, query))) {
    query.setState({ data: { pages: [pages[first]], pageParams: [pageParams[first]] } });
  }
}

/**
 * A query cache whose lists open at their beginning. What another screen still shows stays as it is, and so does
 * everything without a connection.
 */
export function createQueryCache(): QueryCache {
  const cache = new QueryCache();
  const build = cache.build.bind(cache) as (...args: unknown[]) => Query;
  // The one moment before a screen draws what the cache holds.
  const buildOpened = (client: QueryClient, options: object, state?: object): Query => {
    const query = build(client, options, state);
    if (isReopened(query, options)) startAnew(query, options);
    return query;
  };
  return Object.assign(cache, { build: buildOpened });
}

/**
 * For a list on screen that stands at its top: it lets go of all but the page that is seen there, so that the next read
 * begins with the first entries, and takes one request. What is seen stays until that has been answered.
 */
export function rewindList(queryClient: QueryClient, queryKey: QueryKey): void {
  const query = queryClient.getQueryCache().find<InfiniteData<unknown>>({ queryKey, exact: true });
  if (!query?.state.data || !onlineManager.isOnline()) return;
  const { initialPageParam } = query.options as PagedOptions;
  query.setState({ data: { pages: query.state.data.pages.slice(0, 1), pageParams: [initialPageParam] } });
}
