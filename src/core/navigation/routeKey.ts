/** The path without its final "/", unless that is all of it. */
export function trimTrailingSlash(path: string | null | undefined): string {
  if (!path) return '/';
  return path.length > 1 && path.endsWith('/') ? path.slice(0, -1) : path;
}

/** The path of a route text, without its query. */
export function normalizePathname(route: string): string {
  return trimTrailingSlash(route.split('?', 1)[0]?.trim());
}

/** Form-encodes the pairs in a fixed order. */
export function encodeSortedParams(pairs: Iterable<[name: string, value: string]>): string {
  return Array.from(pairs, (pair) => new URLSearchParams([pair]).toString())
    .sort()
    .join('&');
}

/** The path with its query in a fixed order: two texts that name the same destination give the same key. */
export function normalizeRouteKey(route: string): string {
  const query = encodeSortedParams(new URLSearchParams(route.split('?')[1]));
  return query ? `${normalizePathname(route)}?${query}` : normalizePathname(route);
}
