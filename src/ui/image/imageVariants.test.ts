import { buildVersionedAvatarUrl } from './avatarUrl';
import { type ImageSurface, type ImageVariants, resolveImageForSurface } from './imageVariants';
import { getInitial } from './initial';
import { resolveAppImageRecyclingKey } from './recyclingKey';

test.each<[ImageSurface, ImageVariants | undefined, boolean | undefined, string | undefined]>([
  ['grid', { thumbnail: 't', medium: 'm' }, undefined, 'm'],
  ['list', { thumbnail: 't', medium: 'm' }, undefined, 't'],
  ['avatar', { thumbnail: '', large: 'l' }, undefined, 'l'],
  ['hero', { watermarked: 'w', large: 'l' }, undefined, 'w'],
  ['hero', { watermarked: 'w', large: 'l' }, false, 'l'],
  ['share', { original: 'o', download: 'd' }, undefined, 'd'],
  ['carousel', { watermarked: 'w' }, false, 'fallback'],
  ['list', undefined, undefined, 'fallback'],
])('%s of %j, watermark allowed: %s, is %s', (surface, variants, allowWatermarked, expected) => {
  expect(resolveImageForSurface(surface, variants, 'fallback', allowWatermarked)).toBe(expected);
});

test.each([
  ['https://x/a.jpg', 3, 'https://x/a.jpg?v=3'],
  ['https://x/a.jpg?w=64', 'b &c', 'https://x/a.jpg?w=64&v=b%20%26c'],
  ['https://x/a.jpg', 0, 'https://x/a.jpg'],
  ['', 3, undefined],
])('the avatar %s in version %s has the address %s', (url, version, expected) => {
  expect(buildVersionedAvatarUrl(url, version)).toBe(expected);
});

test.each([
  ['mina', 'M'],
  ['éloïse', 'É'],
  ['👩🏽‍🎤 fox', '👩🏽‍🎤'],
  ['🇰🇷🇫🇷', '🇰🇷'],
  ['❤️ cards', '❤️'],
  ['지민', '지'],
  ['', ''],
])('the initial of %j is %j', (name, expected) => {
  expect(getInitial(name)).toBe(expected);
});

test('a reused image view knows its picture by the first address that there is', () => {
  expect(resolveAppImageRecyclingKey({ uri: 'u', source: [{ uri: '' }, { uri: 's' }] })).toBe('s');
  expect(resolveAppImageRecyclingKey({ uri: 'u', source: { uri: '' } })).toBe('u');
  expect(resolveAppImageRecyclingKey({ uri: '' })).toBeUndefined();
});
