/*
 * Checks which addresses a card shows once local pictures are laid over it, and that entries
 * without a matching picture keep their identity.
 */
import { card, collected } from '../device.testing';
import { overlayLocalImageUrls, withCachedCollectionImages } from './cachedCollectionImages';

const remote = card('a', { image: 'a.webp' });
const small = { entityId: 'a', variant: 'grid', sourceUrl: 'a-small.webp', absolutePath: '/small' };
const large = { entityId: 'a', variant: 'grid-hd', sourceUrl: 'a-large.webp', absolutePath: 'file:///large' };
const [SMALL, LARGE] = ['file:///small', 'file:///large'];

// Expected order: image, thumbnail, medium, large. Medium prefers the small file and takes the
// large one only when that is missing.
test.each([
  ['a thumbnail, online', [small], false, ['a.webp', SMALL, SMALL, 'a-large.webp']],
  ['a thumbnail, offline', [small], true, [SMALL, SMALL, SMALL, SMALL]],
  ['both pictures', [small, large], false, [LARGE, SMALL, SMALL, LARGE]],
  ['the large one alone', [large], false, [LARGE, 'a-small.webp', LARGE, LARGE]],
])('the overlay of %s', (_, images, isOffline, expected) => {
  const { image, imageVariants } = overlayLocalImageUrls(remote, images, { isOffline });
  expect([image, imageVariants?.thumbnail, imageVariants?.medium, imageVariants?.large]).toEqual(expected);
});

test('an entry whose stored picture is an older one stays the very same', async () => {
  const entry = collected(remote);
  const [result] = await withCachedCollectionImages([entry], async () => [{ ...small, sourceUrl: 'older.webp' }]);
  expect(result).toBe(entry);
});
