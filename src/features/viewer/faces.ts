import type { Photocard } from '@/domain/records/photocards';
import { resolveImageForSurface } from '@/ui/image/imageVariants';

export type PhotocardFace = 'front' | 'back';

export const getOtherFace = (face: PhotocardFace): PhotocardFace => (face === 'front' ? 'back' : 'front');

export const isRenderableImageUri = (uri: string) => /^(?:https?:\/\/|file:\/\/|data:image\/)/i.test(uri.trim());

/** The sharp picture of each face, never the watermarked one. Empty where there is none; a broken back is none. */
export function getFaceUris(photocard: Photocard): Record<PhotocardFace, string> {
  const front = resolveImageForSurface('carousel', photocard.imageVariants, photocard.image, false) ?? '';
  const back = resolveImageForSurface('carousel', photocard.imageVersoVariants, photocard.imageVerso, false) ?? '';
  return { front, back: isRenderableImageUri(back) ? back : '' };
}
