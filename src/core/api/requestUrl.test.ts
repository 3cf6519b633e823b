/*
 * Checks how request addresses are put together, what they refuse and how reports name them.
 * `pathSegment` encodes a single id, `buildUrl` resolves the whole path against the API's address,
 * and `buildRouteTemplate` goes the other way, from a URL to a name without ids. All the tests
 * share one mutable `config`, so an address that one of them sets stays for those after it.
 */
import { pathSegment } from './pathSegment';
import { buildUrl } from './requestUrl';
import { buildRouteTemplate } from './routeTemplate';

const config = { API_URL: 'https://api.test/api' };
// The getter looks the address up at each access, so a test can change it after the modules are
// loaded.
jest.mock('@/core/config', () => ({
  get API_URL() {
    return config.API_URL;
  },
}));

test.each(['https://api.test/api', 'https://api.test/api/'])('paths follow %s', (apiUrl) => {
  config.API_URL = apiUrl;
  expect(buildUrl('binders').href).toBe('https://api.test/api/binders');
  expect(buildUrl('/binders?a=1', { b: 2 }).href).toBe('https://api.test/api/binders?a=1&b=2');
});

// Zero and false count as values; null, undefined and "" are dropped, inside lists too, and an
// empty list gives no parameter.
test.each<[Record<string, unknown>, string]>([
  [{ a: '', b: null, c: 0, d: false, e: undefined }, 'c=0&d=false'],
  [{ ids: [1, null, 2, ''], none: [] }, 'ids=1&ids=2'],
  [{ since: new Date(Date.UTC(2024, 4, 1, 9, 30)) }, 'since=2024-05-01T09%3A30%3A00.000Z'],
  [{ filter: { a: 'b c' } }, 'filter=%7B%22a%22%3A%22b+c%22%7D'],
])('parameters %p', (params, query) => {
  expect(buildUrl('cards', params).search.slice(1)).toBe(query);
});

describe('ids from links and messages', () => {
  // "%2e%2e" must become "%252e%252e", as the URL parser reads the bare form as "..". Backslashes
  // need encoding because it takes them for slashes.
  test.each(['../x', '//evil.test/x', 'a?admin=1', 'a#b', '\\..\\x', '%2e%2e', 'ünï'])('%s stays one segment', (id) => {
    const { origin, pathname, search } = buildUrl(`/albums/${pathSegment(id)}/cards`);
    expect([origin, search]).toEqual(['https://api.test', '']);
    expect(pathname).toMatch(/^\/api\/albums\/[^/]+\/cards$/);
    expect(decodeURIComponent(pathname.split('/')[3] ?? '')).toBe(id);
  });

  test('usual ids come out unchanged', () => {
    expect(pathSegment('cm5x-7_Ab.9')).toBe('cm5x-7_Ab.9');
    expect(pathSegment(42)).toBe('42');
  });

  // Encoding leaves dots as they are, and `encodeURIComponent` throws its own error for half a
  // surrogate pair, so these are refused beforehand.
  test.each(['', '.', '..', 'a\uD800'])('%p names no record', (id) => {
    expect(() => pathSegment(id)).toThrow(expect.objectContaining({ name: 'ApiError', status: 404 }));
  });
});

// One leading slash is cut off first: "//evil.test/x" becomes "/evil.test/x", which keeps the
// origin but lies outside "/api/". The last two paths fail by their origin.
test.each([
  '../auth/sign-out',
  'albums/../../x',
  '/%2e%2e/x',
  '//evil.test/x',
  'https://evil.test/api/x',
  '\\\\evil.test/api/x',
])('the path %s is refused, since it leaves the API', (path) => {
  expect(() => buildUrl(path)).toThrow(expect.objectContaining({ name: 'ApiError', status: 404 }));
});

// "/apis/binders" shows that the prefix must end at a slash, and "/binders" that a path without
// the prefix is still looked up.
test.each([
  ['/api/artists', '/artists'],
  ['/api/artists/abc', '/artists/:id'],
  ['/api/artists/abc/members', '/:unknown'],
  ['/api/user-photocards/users/u1', '/user-photocards/users/:id'],
  ['/api/user-photocards/users/u1/albums', '/user-photocards/users/:id/albums'],
  ['/api/binders/', '/:unknown'],
  ['/api', '/:unknown'],
  ['/binders', '/binders'],
  ['/apis/binders', '/:unknown'],
])('the report of %s names it %s', (path, template) => {
  expect(buildRouteTemplate(new URL(`https://api.test${path}?secret=1`))).toBe(template);
});
