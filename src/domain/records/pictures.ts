export type ImageVariantName = 'thumbnail' | 'medium' | 'large' | 'original' | 'download' | 'watermarked';

/** The addresses of one picture by size or purpose; the service may leave any of them out. */
export type ImageVariants = Partial<Record<ImageVariantName, string | null>>;

export type Pictured = { image?: string | null; imageVariants?: ImageVariants | null };
