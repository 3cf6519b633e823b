/*
 * Builds viewer links and parses route parameters, to pin down that a context survives the round
 * trip and that unusable parts are dropped without an error.
 */
import { buildPhotocardViewerHref } from './photocardViewerLink';
import { parsePhotocardViewerRoute } from './photocardViewerRoute';

const id = '3f0c1c52-8f5e-4b7a-9d55-0a1b2c3d4e5f';
/**
 * `%`, `&`, `+` and the space have a meaning in a query string, so they show whether the text is
 * escaped.
 */
const album = { type: 'album', albumId: id, query: '100% a&b+c' } as const;
const collection = { type: 'collection', userId: id };

test('a link without a list is the bare path', () => {
  expect(buildPhotocardViewerHref({ photocardId: 'p' })).toBe('/photocards/p');
  expect(buildPhotocardViewerHref({ photocardId: 'p', source: 'binder' })).toBe('/photocards/p?source=binder');
});

test('a link is read back as it was built', () => {
  const href = buildPhotocardViewerHref({ photocardId: 'p', context: album, initialMemberId: 'k', source: 'binder' });
  // Only the query is parsed here; the card's id is in the path and is therefore added by hand
  // below.
  const params = Object.fromEntries(new URLSearchParams(href.split('?')[1]));
  expect(parsePhotocardViewerRoute({ ...params, initialPhotocardId: 'p' })).toEqual({
    initialPhotocardId: 'p',
    initialMemberId: 'k',
    providedContext: { ...album, initialMemberId: 'k' },
    source: 'binder',
  });
});

// Broken JSON, JSON that is no plain object, and objects with a field missing or of the wrong
// type.
test.each(['{broken', '', 'null', '[]', '"album"', '{}', '{"type":"album"}', '{"type":"single","photocardId":5}'])(
  'the context %j is no context',
  (context) => {
    expect(parsePhotocardViewerRoute({ initialPhotocardId: 'p', context, source: 'elsewhere' })).toEqual({
      initialPhotocardId: 'p',
      source: 'direct',
    });
  },
);

// Unknown fields go, and a sort that the context's type doesn't take is dropped while the rest
// stays.
test.each([
  [
    { ...collection, sort: 'album_date_desc', extra: 1 },
    { ...collection, sort: 'album_date_desc' },
  ],
  [{ ...collection, sort: 'sideways' }, collection],
  [{ ...album, sort: 'album_date_desc' }, album],
  [
    { type: 'single', photocardId: 'q', extra: 1 },
    { type: 'single', photocardId: 'q' },
  ],
])('of %j, %j is kept', (given, kept) => {
  expect(parsePhotocardViewerRoute({ context: JSON.stringify(given) }).providedContext).toEqual(kept);
});

// A blank member gives way to the one in the context; both are trimmed.
test.each([
  ['  ', 'k'],
  [' l ', 'l'],
])('the member %j beside a context that names k gives %s', (initialMemberId, expected) => {
  const context = JSON.stringify({ ...album, initialMemberId: ' k ' });
  expect(parsePhotocardViewerRoute({ context, initialMemberId }).initialMemberId).toBe(expected);
});
