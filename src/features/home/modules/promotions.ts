import { routes } from '@/core/navigation/routes';
import type { CatalogueLink } from '@/domain/records/catalogue';
import type { Promotion } from '@/domain/records/feed';
import { resolveImageForSurface } from '@/ui/image/imageVariants';

const getHeroImage = (record: CatalogueLink | null | undefined) =>
  resolveImageForSurface('hero', record?.imageVariants, record?.image);

export const getPromotionImage = ({ imageUrl, artist, album }: Promotion) =>
  imageUrl || getHeroImage(artist) || getHeroImage(album);

/** Its own words, else the name of what it promotes. */
export const getPromotionLabel = ({ label, title, artist, album }: Promotion) =>
  label || title || artist?.name || album?.name || '';

/** With a `path`, a page of the app; without, `id` is an address outside it. */
type PromotionTarget = { id: string; path?: string };

export function getPromotionTarget({ type, artist, album, targetUrl }: Promotion): PromotionTarget | undefined {
  if (type === 'artist' && artist) return { id: artist.publicId, path: routes.artist(artist.publicId) };
  if (type === 'album' && album) return { id: album.publicId, path: routes.album(album.publicId) };
  return targetUrl ? { id: targetUrl } : undefined;
}
