/*
 * Pins that spellings of one destination share a key: pairs sorted, final slash and outer spaces
 * gone, an empty path "/".
 */
import { normalizePathname, normalizeRouteKey } from './routeKey';

test.each([
  ['/search/?b=2&a=1', '/search?a=1&b=2', '/search'],
  ['/search?a=2&a=1', '/search?a=1&a=2', '/search'],
  ['/search?', '/search', '/search'],
  [' /x/ ', '/x', '/x'],
  ['?a=1', '/?a=1', '/'],
])('%j is the destination %s', (route, key, path) => {
  expect(normalizeRouteKey(route)).toBe(key);
  expect(normalizePathname(route)).toBe(path);
});
