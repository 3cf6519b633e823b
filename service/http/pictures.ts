import type { Context } from 'hono';

/** Widths in pixels of the sizes in which every picture is offered. */
export const pictureWidths = { thumbnail: 200, medium: 400, large: 800, original: 1000, download: 1000 } as const;

export type PictureVariant = keyof typeof pictureWidths;

export const isPictureVariant = (name: string): name is PictureVariant => Object.hasOwn(pictureWidths, name);

/** Downloads are JPEG, which every gallery app opens. */
export const pictureExtension = (variant: PictureVariant) => (variant === 'download' ? 'jpg' : 'webp');

type PictureFields = { image: string; imageVariants: Record<PictureVariant, string> } | { image: null };

/** The fields by which records show the picture with this key. */
export function describePicture(c: Context, imageKey: string | null): PictureFields {
  if (!imageKey) return { image: null };
  const address = (variant: PictureVariant) => pictureAddress(c, imageKey, variant);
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

/** Leads to the host name under which the client reached the service: a phone may know it by another one. */
export function pictureAddress(c: Context, imageKey: string, variant: PictureVariant): string {
  return `${new URL(c.req.url).origin}/pictures/${imageKey}/${variant}.${pictureExtension(variant)}`;
}

export const avatarAddress = (c: Context, image: string | null | undefined) =>
  image ? pictureAddress(c, image, 'thumbnail') : null;
