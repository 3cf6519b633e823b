/*
 * Checks the built paths as plain text, then resolves some of them as a browser would, with ids
 * chosen to break out of their segment. The last test covers the choice of page by entity type.
 */
import { getCatalogEntityRoute, routes } from './routes';

// An empty query or a missing option leaves no "?" behind. Spaces differ by builder: "%20" where a
// value is encoded by hand, "+" where URLSearchParams writes the query.
test.each<[path: string, expected: string]>([
  [routes.register({ authEntryTracked: false }), '/register'],
  [routes.searchCatalog('USER', 'blue moon'), '/search-catalog/profiles?query=blue%20moon'],
  [routes.searchCatalog('USER', ''), '/search-catalog/profiles'],
  [routes.chat(), '/chat'],
  [routes.chat('c1'), '/chat/c1'],
  [routes.profileCollection('u1', 'trading'), '/profiles/u1/collection?status=trading'],
  [routes.scanPropose('file:///a b.jpg'), '/scan/propose?sourceUri=file%3A%2F%2F%2Fa%20b.jpg'],
  [routes.scanPropose('u', 'i', '{}'), '/scan/propose?sourceUri=u&itemId=i&imageDraft=%7B%7D'],
  [routes.scanCatalogueProposal(), '/scan/catalogue-proposal'],
  [
    routes.scanCatalogueProposal('label', { search: 'new label', relatedArtistIds: [] }),
    '/scan/catalogue-proposal?resource=label&entry=selector&query=new+label',
  ],
  [
    routes.scanCatalogueProposal('member', { search: 'Mi', relatedArtistIds: ['a1'] }, 'e1'),
    '/scan/catalogue-proposal?resource=member&editId=e1&entry=selector&query=Mi&relatedArtistIds=%5B%22a1%22%5D',
  ],
  [routes.scanCatalogueProposal('album', { id: 'a1' }), '/scan/catalogue-proposal?resource=album&artistId=a1'],
])('%s', (path, expected) => {
  expect(path).toBe(expected);
});

/** Ids come from links and push messages. */
test.each(['', '.', '..', '../settings', '//evil.example', 'a/b', 'a?b=c', 'a#b', '%2e%2e', '100%', '\uD800'])(
  'the id %j stays within its segment',
  (id) => {
    for (const path of [routes.goalWant(id), routes.goalMatches(id), routes.photocardEditProposal(id)]) {
      // Parsing with a base shows what the path really means: a raw ".." in "/goals/../want" would
      // collapse to "/want", and a raw "?" or "#" would end up in search or hash.
      const { host, pathname, search, hash } = new URL(path, 'https://app.example');
      expect([host, search, hash]).toEqual(['app.example', '', '']);
      // Exactly one segment that isn't empty must stand in the middle, so even the empty id has to
      // yield some text.
      expect(pathname).toMatch(/^\/(goals|photocards)\/[^/]+\/(want|matches|edit-proposal)$/);
    }
  },
);

test('the page of a catalogue entity', () => {
  expect(getCatalogEntityRoute('artist', 'starlight-club_1')).toBe('/artists/starlight-club_1');
  // The id plays no part for this type: it leads to the list of proposals.
  expect(getCatalogEntityRoute('pob', 'p1')).toBe('/scan/proposals');
  expect(getCatalogEntityRoute('user', 'u1')).toBeNull();
});
