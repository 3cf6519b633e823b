import type { Binder } from '@/domain/records/binders';
import type { Photocard } from '@/domain/records/photocards';

/** As much of a card as says which pictures it has. */
export type PicturedCard = Pick<Photocard, 'id' | 'imageVariants' | 'versoId' | 'imageVerso' | 'imageVersoVariants'>;

export type OfflineImageVariant = 'grid' | 'verso' | 'grid-hd' | 'verso-hd';

export type OfflineImageRequest = { cacheKey: string; sourceUrl: string };

type MissingImageRequirement = { photocardId: string; variant: OfflineImageVariant };

export const toCacheKey = (photocardId: string, variant: OfflineImageVariant) => `photocard:${photocardId}:${variant}`;

export function parseCacheKey(cacheKey: string): { entityId: string; variant: string } {
  const [, entityId = '', variant = ''] = cacheKey.split(':');
  return { entityId, variant };
}

export function getSourceUrl(card: PicturedCard, variant: OfflineImageVariant): string | undefined {
  const side = variant === 'grid' || variant === 'grid-hd' ? card.imageVariants : card.imageVersoVariants;
  return (variant === 'grid' || variant === 'verso' ? side?.thumbnail : side?.large) || undefined;
}

/** Each card once, those of the binders first. Of a card in both, the collection's record counts. */
export function toUniquePhotocards(binders: readonly Binder[], entries: readonly { photocard: Photocard }[]) {
  const cards = new Map<string, Photocard>();
  for (const { photocard } of binders.flatMap(({ pages }) => pages.flatMap(({ slots }) => slots))) {
    if (photocard && !cards.has(photocard.id)) cards.set(photocard.id, photocard);
  }
  for (const { photocard } of entries) cards.set(photocard.id, photocard);
  return [...cards.values()];
}

function buildImageRequestsForVariants(cards: readonly PicturedCard[], variants: OfflineImageVariant[]) {
  const requests = new Map<string, OfflineImageRequest>();
  for (const card of cards) {
    for (const variant of variants) {
      const cacheKey = toCacheKey(card.id, variant);
      const sourceUrl = getSourceUrl(card, variant);
      if (sourceUrl) requests.set(cacheKey, { cacheKey, sourceUrl });
    }
  }
  return [...requests.values()];
}

/** The thumbnails of fronts and backs, one request for each cache key. */
export const buildCollectionImageRequests = (cards: readonly PicturedCard[]) =>
  buildImageRequestsForVariants(cards, ['grid', 'verso']);

export const buildCollectionHdImageRequests = (cards: readonly PicturedCard[]) =>
  buildImageRequestsForVariants(cards, ['grid-hd', 'verso-hd']);

/** The thumbnails that these different cards need and have no address for. */
export function getMissingCollectionImageRequirements(cards: readonly PicturedCard[]): MissingImageRequirement[] {
  return cards.flatMap((card) => {
    const hasBack = card.versoId || card.imageVerso || card.imageVersoVariants;
    const needed: OfflineImageVariant[] = hasBack ? ['grid', 'verso'] : ['grid'];
    return needed
      .filter((variant) => !getSourceUrl(card, variant))
      .map((variant) => ({ photocardId: card.id, variant }));
  });
}

/** Gives a test for whether a picture is among these, under the same key and from the same address. */
export function createImageMatcher(images: readonly OfflineImageRequest[]): (image: OfflineImageRequest) => boolean {
  const urlsByKey = new Map(images.map(({ cacheKey, sourceUrl }) => [cacheKey, sourceUrl]));
  return ({ cacheKey, sourceUrl }) => urlsByKey.get(cacheKey) === sourceUrl;
}
