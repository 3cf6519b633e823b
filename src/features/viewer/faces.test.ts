/*
 * Checks which picture each face resolves to, and which URIs count as a usable back, whatever the
 * case of the scheme.
 */
import type { Photocard } from '@/domain/records/photocards';
import { getFaceUris } from './faces';

/**
 * Offers both pictures for a face, so a wrong choice shows up as a `-marked` address.
 */
const variants = (face: string) => ({ watermarked: `https://x/${face}-marked`, medium: `https://x/${face}` });

test('neither face is the watermarked picture', () => {
  const photocard = { imageVariants: variants('front'), imageVersoVariants: variants('back') } as Photocard;
  expect(getFaceUris(photocard)).toEqual({ front: 'https://x/front', back: 'https://x/back' });
});

test.each([
  ['HTTPS://x/back.png', true],
  ['file:///back.png', true],
  ['data:image/png;base64,AA', true],
  ['versos/back.png', false],
  ['data:text/html,back', false],
])('%s as the back: %s', (imageVerso, hasBack) => {
  expect(getFaceUris({ imageVerso } as Photocard).back).toBe(hasBack ? imageVerso : '');
});
