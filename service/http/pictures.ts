import type { Pictured } from '@/domain/records/pictures';

/** Widths in pixels of the sizes in which every picture is offered. */
export const pictureWidths = { thumbnail: 200, medium: 400, large: 800, original: 1000, download: 1000 } as const;

export type PictureVariant = keyof typeof pictureWidths;

export const isPictureVariant = (name: string): name is PictureVariant => Object.hasOwn(pictureWidths, name);

/** Downloads are JPEG, which every gallery app opens. */
export const pictureExtension = (variant: PictureVariant) => (variant === 'download' ? 'jpg' : 'webp');

/** The fields by which records show the picture with this key. */
export function describePicture(origin: string, imageKey: string | null): Pictured {
  if (!imageKey) return { image: null };
  const address = (variant: PictureVariant) => pictureAddress(origin, imageKey, variant);
  return {
    image: address('medium'),
    imageVariants: {
      thumbnail: address('thumbnail'),
      medium: address('medium'),
      large: address('large'),
      original: address('original'),
      download: address('download'),
    },
  };
}

/** For `map`: turns a row's picture key into the addresses that its record carries. */
export const withPicture =
  (origin: string) =>
  <Row extends { imageKey: string | null }>({ imageKey, ...row }: Row) => ({
    ...row,
    ...describePicture(origin, imageKey),
  });

export const avatarAddress = (origin: string, image: string | null | undefined) =>
  image ? pictureAddress(origin, image, 'thumbnail') : null;

export const pictureAddress = (origin: string, imageKey: string, variant: PictureVariant) =>
  `${origin}/pictures/${imageKey}/${variant}.${pictureExtension(variant)}`;
