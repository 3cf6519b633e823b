import type { ImageVariantName, ImageVariants } from '@/domain/records/pictures';

export type { ImageVariants };

const small = ['thumbnail', 'medium', 'large', 'original'] as const;
const large = ['watermarked', 'large', 'medium', 'original', 'thumbnail'] as const;
const outgoing = ['watermarked', 'download', 'original', 'large', 'medium', 'thumbnail'] as const;

/** Small surfaces load small files, large ones sharp files. First choice first. */
const preferences = {
  avatar: small,
  list: small,
  grid: ['medium', 'thumbnail', 'large', 'original'],
  hero: large,
  carousel: large,
  download: outgoing,
  share: outgoing,
} as const satisfies Record<string, readonly ImageVariantName[]>;

export type ImageSurface = keyof typeof preferences;

/** The address to draw on a surface: the best variant there is, else `fallback`. */
export function resolveImageForSurface(
  surface: ImageSurface,
  variants: ImageVariants | null | undefined,
  fallback?: string | null,
  allowWatermarked = true,
): string | undefined {
  const names: readonly ImageVariantName[] = preferences[surface];
  const name = names.find((name) => variants?.[name] && (allowWatermarked || name !== 'watermarked'));
  return (name && variants?.[name]) || fallback || undefined;
}
